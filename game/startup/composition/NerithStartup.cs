using AssetBundles;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The game's lists of load phases: for a start, another content, the next stage, a reset, and the way back to the downloader.</summary>
public class NerithStartup : NerithStartupBase
{
    [Data] NerithContentView _nerithContentView;

    bool isAbandoned;

    protected override bool isWaitingForPlayer => LoadingScreenManager.Instance is { IsAsking: true };

    /// <summary>Only the saved stage moves on; nothing is built for it.</summary>
    public void AdvanceStageId() => Request(() =>
    {
        ClearLoadPhases();
        var advanceStage = AddPhase<IAdvanceStageLoadPhase>();
        advanceStage.Initialize(Container.Resolve<IContent>(userSavedData.contentInstanceId)!);
        advanceStage.SetOnlyAdvanceIdTrue();
        Load(OnLoadProgress, OnLoadComplete);
    });

    public override void ResetGame(bool resetUser) => TakeDown(resetUser, FirstStart);

    /// <summary>Leaves the world in good order, and comes back to it by way of the downloader.</summary>
    public void CleanupVantorAndDownloadBundles() => TakeDown(resetUser: false, () =>
    {
        var loader = AssetLoadingController.Instance!;
        // The downloader waits for the loader.
        if (!loader.HasDownloadedAssetsPreviously) loader.ReInitialize();
        LoadingScreenManager.Instance!.LoadScene(Utils.Constants.SCENE_DATA_DOWNLOADER);
    });

    void TakeDown(bool resetUser, Action then) => Request(() =>
    {
        LoadingScreenManager.Instance?.SetFirstLoad(true);
        ClearLoadPhases();
        SetClearContentLoadPhases(mainGameContentId, resetUser);
        SetCleanupLoadPhases();
        Load(OnLoadProgress, _ =>
        {
            if (resetUser) Container.Resolve<SerializationService>().ResetUser();
            Uninstall();
            then();
        });
    });

    void Uninstall()
    {
        Get<NerithEngineEventListener>()?.Unsubscribe();
        Unbind();
    }

    /// <summary>Stops what loads, as no game can come of it, and tells the player why. Trying again begins at the downloader.</summary>
    public void Abandon(GenericPopupTermContainer reason)
    {
        if (isAbandoned) return;
        isAbandoned = true;
        IsPlaying = false;
        Get<NerithEngineEventListener>()?.Unsubscribe();
        CancelLoad();
        var screen = LoadingScreenManager.Instance!;
        screen.AddLoadInProgress(LoadingScreenManager.StartupInProgressLoadKey);
        screen.Show();
        screen.ShowPopupDuringLoading(reason, () =>
        {
            screen.ReloadDownloader();
            Uninstall();
        });
    }

    public override void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        if (!isAbandoned) base.Load(onProgress, onComplete);
    }

    public override void OnCatalogueMissing() => Abandon(LoadingPrompts.DownloadFailed());

    protected override void SetLoadContentLoadPhases(string? contentId)
    {
        base.SetLoadContentLoadPhases(contentId);
        AddPhase<InitializeNerithContentViewLoadPhase>().Initialize(_nerithContentView);
        SetPlotPointsLoadPhases();
    }

    /// <param name="contentId">The content that comes next, whose loading screen is shown.</param>
    protected override void SetClearContentLoadPhases(string contentId, bool resetContentId)
    {
        AddPhase<NerithInitializeLoadingPanelLoadPhase>().Initialize(contentId, comesIntoView: true);
        AddPhase<CleanupNerithContentViewLoadPhase>().Initialize(_nerithContentView);
        base.SetClearContentLoadPhases(contentId, resetContentId);
    }

    /// <summary>The screen comes first: the stories take a frame or two, in which the stage is half built.</summary>
    protected override void SetSwitchStageLoadPhases()
    {
        AddPhase<NerithInitializeLoadingPanelLoadPhase>().Initialize(mainGameContentId);
        base.SetSwitchStageLoadPhases();
        SetPlotPointsLoadPhases();
        AddPhase<InitializeNerithContentViewLoadPhase>().Initialize(_nerithContentView);
    }

    protected override void OnContentInitialized(ContentInitializedAction action)
    {
        base.OnContentInitialized(action);
        var id = action.content.instanceId;
        var viewed = QvPlayerPrefs.GetString(Utils.Prefs.ViewedContentIds).Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (viewed.Contains(id)) return;
        QvPlayerPrefs.SetString(Utils.Prefs.ViewedContentIds, string.Join(',', viewed.Append(id)));
        Container.Resolve<IAnalyticsService>().SendActionEvent(AnalyticsContext.SourceFirstStart, id);
    }
}
