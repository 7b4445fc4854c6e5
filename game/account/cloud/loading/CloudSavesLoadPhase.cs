/*
 * Runs as one step of the game's start, between Load and a single closing Complete. Load leaves at
 * once when cloud saves are off or there is no connection; otherwise a coroutine logs in, fetches
 * the copy's preferences and perhaps runs the loader. The steps share LoadPhaseFailed: once it is
 * set, the later ones do nothing and the routine still reaches Complete. Normal loads weigh the
 * copy against local progress first, while forced ones go straight to the loader's step.
 */
using System.Collections;
using Engine.Core;
using Nerith.CloudSaves.UserAuthentication;

namespace Nerith;

/// <summary>Puts the cloud copy in the place of the local save when it is the newer one, or was chosen. Whatever fails, the start goes on.</summary>
public class CloudSavesLoadPhase : ILoadPhase
{
    /// <summary>
    /// Each stage is one step that reports progress. A forced load has the login, the full
    /// preferences and the loader; a normal one also fetches the last save's identifier.
    /// </summary>
    const int ForceCloudLoadStages = 3, CloudLoadStages = 4;
    /// <summary>Seconds of real time.</summary>
    const double AuthenticationPatience = 15;

    ICloudSaveService _cloudSaveService;
    IUserLoginService _userLoginService;
    ISerializer _serializer;
    Routine? _loadCoroutine;
    int _cloudLoadStageIndex, _targetCloudLoadStageIndex;
    Action<IAsyncLoadable, float>? _onProgress;
    Action<IAsyncLoadable>? _onComplete;

    bool LoadPhaseFailed { get; set; }
    CloudUserPrefRetriever Retriever => _cloudSaveService.Retriever!;
    CloudDisabler Disabler => _cloudSaveService.Disabler!;

    static bool QvNetConnectedAndInitialized => Utils.NetworkConnection.HasQvNetConnection && NerithQvNetManager.QvNetInitialised;

    public void Inject(IResolver resolver)
    {
        _cloudSaveService = resolver.Resolve<ICloudSaveService>();
        _userLoginService = resolver.Resolve<IUserLoginService>();
        _serializer = resolver.Resolve<ISerializer>();
    }

    /// <summary>
    /// The callbacks are stored first because Complete may call them before this method returns.
    /// The link is checked even when cloud saves are off.
    /// </summary>
    public void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        _onProgress = onProgress;
        _onComplete = onComplete;
        CloudSyncState.CheckLink();
        if (!Utils.CloudSaves.Enabled || _cloudSaveService.Disabler is null) Complete();
        else if (QvNetConnectedAndInitialized) _loadCoroutine = CoroutineHelper.Instance!.StartRoutine(Load_IE());
        else
        {
            Disabler.DisableSavesForSession(DisableCloudSaveReason.NoInternetConnection);
            Complete();
        }
    }

    /// <summary>
    /// Stopping the routine also keeps it from reaching its own Complete call.
    /// </summary>
    public void CancelLoad()
    {
        _loadCoroutine?.Stop();
        _loadCoroutine = null;
    }

    public void Cleanup()
    {
        _onProgress = null;
        _onComplete = null;
    }

    void Complete()
    {
        _onProgress?.Invoke(this, 1);
        _onComplete?.Invoke(this);
    }

    IEnumerator Load_IE()
    {
        yield return Utils.CloudSaves.ShouldForceCloudLoad ? ForceLoadCloudSave_IE() : LoadCloudSave_IE();
        Complete();
    }

    IEnumerator LoadCloudSave_IE()
    {
        SetupLoadCloudSave(forced: false);
        // A failed login is not tested here: the steps below skip themselves, and the check after
        // them ends the routine.
        yield return LoginProviderAuthenticationResponse_IE();
        // This must come before the conditions are asked, since they compare this identifier with
        // the installation's own.
        yield return CloudResponse_IE(Retriever.LastSaveIdentifier);
        // The copy is looked at even where this installation has made it: somebody may have put back an older save.
        if (!_cloudSaveService.ValidCloudLoadConditions && Retriever.LastSaveIdentifier.UserPref is null) yield break;
        // If this installation made the last save, the conditions say no, but the identifier is
        // there and the copy is still fetched. Only a missing identifier together with a no ends
        // the load early.
        yield return CloudResponse_IE(Retriever.FullRetriever);
        if (LoadPhaseFailed) yield break;
        var copy = Retriever.FullRetriever.UserPrefs;
        // Another computer's copy that was taken or turned down before is older than what was played here since.
        if (CloudFileWriter.IsSwapUnfinished || CloudSyncState.IsNews(copy)) yield return CloudLoadResponse_IE();
        else if (CloudSyncState.IsOlderThan(copy, _serializer)) CloudSyncState.LetThePlayerChoose();
    }

    /// <summary>The loader clears the flag together with the swap; after a failure the next start tries again.</summary>
    IEnumerator ForceLoadCloudSave_IE()
    {
        SetupLoadCloudSave(forced: true);
        yield return LoginProviderAuthenticationResponse_IE();
        yield return CloudResponse_IE(Retriever.FullRetriever);
        yield return CloudLoadResponse_IE();
    }

    void SetupLoadCloudSave(bool forced)
    {
        _cloudLoadStageIndex = 0;
        _targetCloudLoadStageIndex = forced ? ForceCloudLoadStages : CloudLoadStages;
        LoadPhaseFailed = false;
    }

    IEnumerator LoginProviderAuthenticationResponse_IE()
    {
        bool? isAuthenticated = null;
        void OnAnswer(bool success) => isAuthenticated = success;

        // The listener is added before the attempt, so an answer given during that call is not
        // lost.
        _userLoginService.SubscribeOnAuthenticationComplete(OnAnswer);
        try
        {
            var end = Clock.RealNow + AuthenticationPatience;
            _userLoginService.AttemptDeviceAuthentication();
            while (isAuthenticated is null && Clock.RealNow < end) yield return null;
        }
        finally
        {
            _userLoginService.UnsubscribeOnAuthenticationComplete(OnAnswer);
        }
        // No answer within 15 seconds leaves null, which counts as a failure just like false.
        LoadPhaseFailed = isAuthenticated != true;
        if (LoadPhaseFailed) Disabler.DisableSavesForSession(DisableCloudSaveReason.AuthenticationFailed);
        InvokeOnProgress();
    }

    IEnumerator CloudLoadResponse_IE()
    {
        if (LoadPhaseFailed) yield break;
        // Unsent progress in an existing player record would be lost under the copy, so the player
        // decides. This holds for a forced load too.
        if (CloudSyncState.HasUnsentProgress && CloudSyncState.HasPlayerRecord(_serializer)) CloudSyncState.LetThePlayerChoose();
        else yield return CloudResponse_IE(_cloudSaveService.Loader!);
    }

    /// <summary>
    /// A step that fails still counts as progress, while one skipped after a failure does not.
    /// Complete reports 1 in either case.
    /// </summary>
    IEnumerator CloudResponse_IE<T>(IResponseProvided<T> step) where T : struct, Enum
    {
        if (LoadPhaseFailed) yield break;
        yield return step.Await(HandleFailure);
        InvokeOnProgress();
    }

    void HandleFailure<T>(T result) where T : struct, Enum
    {
        LoadPhaseFailed = CloudExtensions.IsFailure(result);
        CloudExtensions.HandleFailedResult(result, Disabler);
    }

    void InvokeOnProgress()
    {
        _cloudLoadStageIndex++;
        _onProgress?.Invoke(this, GetCalculatedProgress());
    }

    /// <summary>
    /// After two of four stages this gives 0.5. Without the cast, whole-number division would give
    /// 0 until the last stage.
    /// </summary>
    float GetCalculatedProgress() => Math.Min(1, (float)_cloudLoadStageIndex / _targetCloudLoadStageIndex);
}
