using System.Collections;
using Engine.Core;
using Nerith.CloudSaves.UserAuthentication;
using QvNet;
using QvNet.Models;
using static Nerith.CloudExtensions;

namespace Nerith;

/// <summary>An upload: fetch the copy, wait for the disk, send the save, delete what it no longer has.</summary>
/// <remarks>The results of the steps stay: after one failure this kind of save does nothing more until the game rests or ends.</remarks>
public abstract class CloudSaveResponseBase(CloudContext context, IFileSerializer serializer, IUserLoginService userLoginService) : CloudBehaviour(context)
{
    protected CloudRetrieverResult retrieverResult;
    protected CloudSaveResult saveResult;
    protected CloudDeleteResult deleteResult;

    Routine? _saveResponseCoroutine;
    bool _hasSuccessfullySavedOnce;
    List<UserPref> _userPrefsToDelete = [];
    /// <summary>The preferences that belong to the files on the disk. Those in memory may be a frame ahead.</summary>
    (List<UserPref> Prefs, CloudSyncState.Moment Moment) saved;

    public bool SaveCoroutineActive { get; private set; }
    public bool IsFirstSave => !_hasSuccessfullySavedOnce;

    /// <summary>The last upload was turned away, or none will be tried any more.</summary>
    public virtual bool IsStalled => CloudSaveResponseFailed || saveResult == CloudSaveResult.SaveInProgress || !userLoginService.IsDeviceAuthenticated();

    protected bool CloudSaveResponseFailed => IsFailure(retrieverResult) || IsFailure(saveResult) || IsFailure(deleteResult);

    static bool HasConnection => Utils.NetworkConnection.HasQvNetConnection && NerithQvNetManager.QvNetInitialised && QvNetAPI.User is not null;
    bool ShouldStartResponse => HasConnection && CloudSyncState.MayWriteToCloud && !SaveCoroutineActive && userLoginService.IsDeviceAuthenticated();
    bool ShouldAttemptDelete => _userPrefsToDelete.Count > 0;

    public override void Initialize() => _hasSuccessfullySavedOnce = false;

    public override void Cleanup()
    {
        _saveResponseCoroutine?.Stop();
        _saveResponseCoroutine = null;
        base.Cleanup();
        CompleteSave();
    }

    public void AttemptSave()
    {
        Context.MaxSaveTimer.IsSaveOwed = true;
        if (!ShouldStartResponse) return;
        if (!userLoginService.IsDeviceAuthenticatedWithSavedUserID())
        {
            Context.Disabler.DisableSavesForSession(DisableCloudSaveReason.UserIdMismatch);
            return;
        }
        if (CloudSyncState.IsUserUnlinked)
        {
            Context.Disabler.DisableSavesForSession(DisableCloudSaveReason.NotFound);
            return;
        }
        SaveCoroutineActive = true;
        _saveResponseCoroutine = LastWords.Await(CoroutineHelper.Instance!.StartRoutine(CloudSaveResponse_IE())!);
    }

    protected abstract bool SaveConditionsValid();
    protected abstract IEnumerator PreConditionsChecked_IE();

    IEnumerator CloudSaveResponse_IE()
    {
        try
        {
            yield return PreConditionsChecked_IE();
            if (SaveConditionsValid()) yield return ValidCloudSaveResponse_IE();
            if (saveResult == CloudSaveResult.ConflictError || deleteResult == CloudDeleteResult.ConflictError)
                Context.Disabler.DisableSavesForSession(DisableCloudSaveReason.MoreThanOneDevice);
        }
        finally
        {
            CompleteSave();
        }
    }

    void CompleteSave() => SaveCoroutineActive = false;

    protected void ForgetFailures()
    {
        retrieverResult = default;
        saveResult = default;
        deleteResult = default;
    }

    IEnumerator ValidCloudSaveResponse_IE()
    {
        if (CloudSaveResponseFailed) yield break;
        yield return UserPrefsRetrievalResponse_IE();
        if (CloudSaveResponseFailed) yield break;
        var copy = Context.Retriever.FullRetriever.UserPrefs;
        if (CloudSyncState.IsNews(copy))
        {
            Context.Disabler.DisableSavesForSession(DisableCloudSaveReason.MoreThanOneDevice);
            yield break;
        }

        CloudSyncState.NoteUpload(serializer, copy);
        yield return PostSerializationResponse_IE();
        // After a pass that failed the files may be of two ages.
        if (!JsonFolderHelper.Attempt(serializer.WaitForWrites) || serializer is not { isClosed: false, failedPasses: 0 }) yield break;
        if (!CloudSyncState.MayWriteToCloud) yield break;

        SetUserPrefsToDelete(copy);
        // The same request empties the stale entries, so they are no part of the copy even if their deletion never arrives.
        Context.Saver.SetNextPrefs([.. saved.Prefs, .. _userPrefsToDelete.Select(stale => new UserPref { Key = stale.Key })]);
        Context.Saver.SeenVersion = Context.Deleter.SeenVersion = CloudSyncState.VersionOf(copy);
        yield return SaverResponse_IE();
        // A busy backend has stored nothing, and the old copy still needs all its entries.
        if (saveResult != CloudSaveResult.SaveComplete) yield break;
        CloudSyncState.Settle(saved.Moment);
        // A player whose game is killed now has nothing to be asked about.
        Preferences.Flush();
        if (ShouldAttemptDelete) yield return DeleterResponse_IE();
        PostValidSaveResponse();
    }

    protected virtual IEnumerator UserPrefsRetrievalResponse_IE() => Context.Retriever.FullRetriever.Await(result => retrieverResult = result);
    protected virtual IEnumerator SaverResponse_IE() => Context.Saver.Await(result => saveResult = result);

    protected virtual IEnumerator DeleterResponse_IE()
    {
        Context.Deleter.SetDeletionPrefs(_userPrefsToDelete);
        return Context.Deleter.Await(result => deleteResult = result);
    }

    /// <summary>Ends when the files hold one whole pass. Only the saving service knows when one may be made.</summary>
    IEnumerator PostSerializationResponse_IE()
    {
        var responder = Context.SerializationResponder;
        var isTaken = false;
        void Take()
        {
            saved = (CloudSaver.GetPlayerPrefUserPrefs(), CloudSyncState.Now);
            Context.MaxSaveTimer.IsSaveOwed = false;
            isTaken = true;
        }

        if (serializer.hasDirtyData) Preferences.Keeper?.SaveSoon();
        else Take();
        responder.PostSerialization += Take;
        try
        {
            while (!isTaken || serializer.isWriting) yield return null;
        }
        finally
        {
            responder.PostSerialization -= Take;
        }
    }

    /// <summary>Where the folder can't be listed, nothing is to be deleted.</summary>
    void SetUserPrefsToDelete(List<UserPref>? copy)
    {
        _userPrefsToDelete = [];
        JsonFolderHelper.Attempt(() =>
        {
            HashSet<string?> kept = [.. GetUserPrefKeysToSave(), .. CloudPlayerPrefs.GetQvNetMetadataUserPrefKeys()];
            _userPrefsToDelete = copy?.FindAll(entry => !kept.Contains(entry.Key)) ?? [];
        });
    }

    /// <summary>Includes the keys of damaged files, which are not sent: their cloud entries may be the last good ones.</summary>
    IEnumerable<string?> GetUserPrefKeysToSave() =>
        saved.Prefs.Select(pref => pref.Key).Concat(JsonFolderHelper.GetSaveFileNames().Select(name => Utils.CloudSaves.CloudSaveVantorPrefix + name));

    void PostValidSaveResponse() => _hasSuccessfullySavedOnce |= !CloudSaveResponseFailed;
}
