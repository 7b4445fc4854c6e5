using System.Collections;
using AssetBundles;
using Engine.Core;
using Platform;
using QvNet;

namespace Nerith;

/// <summary>Takes the player from the splash to the downloader, past all that may stop a start: a deleted account, the consent, an old version.</summary>
public class LoadingSequenceManager : Component
{
    /// <summary>Seconds of real time.</summary>
    const float splashTime = 2;

    [Data] SceneObject splash;
    /// <summary>The version that the backend is told in place of the program's own.</summary>
    [Data] TextAsset? versionSource;

    /// <summary>From the bundles, and the larger part of what the world's load reads of them.</summary>
    [Data] List<DataAssetAssetReference> neededSoon = [];
    /// <summary>The list of what each chapter tells, in their order. Those of the player's chapter are needed soon, too.</summary>
    [Data] DataAssetAssetReference storiesOfChapters = new();

    Routine? changeSceneRoutine;

    static LoadingScreenManager LoadingScreen => LoadingScreenManager.Instance!;
    static PanelManager Panels => PanelManager.Instance!;

    protected override void HandleFirstFrame()
    {
        App.KeepScreenOn = true;
        LoadingScreen.HoldsPrompts = LoadingScreen.IsSplashShown = true;
        StartRoutine(WaitForSplashScreen());
        StartRoutine(BuildWorldAhead());
    }

    /// <summary>The splash's seconds run anyway. Reading the scene, the longest single step of a start, falls into its dark beginning.</summary>
    IEnumerator BuildWorldAhead()
    {
        // The window's first picture goes first.
        yield return null;
        yield return null;
        Workers.Run(NotificationCentre.WarmUp);
        Workers.Run(EventSchedulerService.WarmUp);
        Scenes.BuildAhead(Utils.Constants.SCENE_OVERWORLD);
        while (AssetLoadingController.Instance is not { Initialised: true }) yield return null;
        // Other bundles may still come for those who lack some.
        if (!AssetLoadingController.Instance.HasDownloadedAssetsPreviously) yield break;
        foreach (var reference in neededSoon) yield return Read(reference);
        DataAsset? found = null;
        yield return Read(storiesOfChapters, asset => found = asset);
        if ((found as SequenceDatabasesAsset)?.SequenceDatabaseAssetReferenceDictionary.Values.ElementAtOrDefault(QvPlayerPrefs.GetInt(Utils.Prefs.LevelCompletedKey)) is { } stories)
            yield return Read(stories);
    }

    static IEnumerator Read(DataAssetAssetReference reference, Action<DataAsset?>? onRead = null)
    {
        var isRead = false;
        reference.LoadAsset(asset =>
        {
            isRead = true;
            onRead?.Invoke(asset);
        });
        while (!isRead) yield return null;
    }

    IEnumerator WaitForSplashScreen()
    {
        yield return Wait.RealSeconds(splashTime);
        splash.SetActive(false);
        LoadingScreen.IsSplashShown = false;
        CheckCloudAccountDeletion();
    }

    void CheckCloudAccountDeletion()
    {
        // Another of the player's computers may have asked for the deletion.
        if (DeleteCloudSaveConfirmationPanel.IsUserDeleted) Panels.ShowPanel<DeleteCloudSaveConfirmationPanel>(clearActive: false);
        else if (QvPlayerPrefs.GetBool(Utils.Prefs.AccountDeletionInProgress)) Panels.ShowPanel<DeleteCloudSavePendingPanel>(clearActive: false);
        else CheckPrivacyPolicy();
    }

    void CheckPrivacyPolicy()
    {
        if (PrivacyPolicyPanel.HasAgreedToPanel)
        {
            CheckQvNetInitialised();
            return;
        }
        var consent = Panels.GetPanel<PrivacyPolicyPanel>()!;
        consent.Show();
        consent.SubscribeOnClose(CheckQvNetInitialised);
    }

    void CheckQvNetInitialised()
    {
        // The backend may take its time, and the player must see that something goes on.
        LoadingScreen.Show();
        if (NerithQvNetManager.LastAnswer == NerithQvNetManager.Answer.Unknown) NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
        else OnQvNetInitialised(NerithQvNetManager.QvNetInitialised);
    }

    void OnQvNetInitialised(bool success)
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        if (success) CheckForUpdate();
        else if (AssetLoadingController.Instance!.IsInternetRequiredToPlay) ShowDownloadPrompt();
        else ChangeToDataDownloaderScene();
    }

    static void ShowDownloadPrompt()
    {
        LoadingScreen.HoldsPrompts = false;
        LoadingScreen.SetFirstLoad(false);
        if (QvPlayerPrefs.GetBool(Utils.Prefs.HasReachedTargetStageToUnlockEvents)) LoadingScreen.ShowSeverUnavailablePrompt();
        else LoadingScreen.ShowDownloadRequiredPrompt();
    }

    void CheckForUpdate()
    {
        if (QvNetAPI.User is null) ChangeToDataDownloaderScene();
        else QvNetAPI.VersionController.UpdateRequired(versionSource?.Text.Trim() is { Length: > 0 } version ? version : App.Version, AppUpdateRequired);
    }

    void AppUpdateRequired(int statusCode, QvNet.Models.Version? reply, ServerError error)
    {
        if (reply is null) NerithLog.LogError("Update required response object is null.", LogLevel.Warning);
        else if (string.IsNullOrEmpty(reply.Name)) NerithLog.LogError("Update required response object is invalid. response object name not set", LogLevel.Warning);
        else if (reply.ForceUpdate)
        {
            LoadingScreen.HideManually();
            Panels.GetPanel<ForceUpdatePanel>()!.Show(reply.Name);
            return;
        }
        ChangeToDataDownloaderScene();
    }

    void ChangeToDataDownloaderScene()
    {
        LoadingScreen.HoldsPrompts = false;
        changeSceneRoutine ??= StartRoutine(ChangeToDataDownloaderScene_IE());
    }

    static IEnumerator ChangeToDataDownloaderScene_IE()
    {
        while (AssetLoadingController.Instance is not { Initialised: true }) yield return null;
        LoadingScreen.LoadScene(Utils.Constants.SCENE_DATA_DOWNLOADER);
    }

    protected override void HandleDestroy() => NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
}
