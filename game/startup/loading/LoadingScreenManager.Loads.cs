using System.Collections;
using Engine.Core;

namespace Nerith;

// Following the start-up's lists of phases, and what is due when one has ended.
partial class LoadingScreenManager
{
    IStartup? _startup;
    IActionService? _actionService;
    ActionListeners? listeners;
    IEventSchedulerQvNetService? _eventSchedulerService;
    IAnalyticsService? _analyticsService;
    IEntityResolver? _entityResolver;
    IContent? _content;
    string currentContentId = "", currentStageId = "", eventThemeId = "";
    bool returningFromEvent, downloadPromptRequiredOnAscend;

    /// <summary>The player stands on the stage behind the last chapter, although a chapter has been added since.</summary>
    bool CanProgressPastXX => _content is not (null or IEventContent)
        && Utils.Stage.StageIdIsXX(_content.currentStageId) && !Utils.Stage.HasCompletedMainGameStages(_content);

    bool IsEpisodeFive => _content?.currentStageId == NerithIdManager.StageFiveId;

    /// <summary>Holds the screen up until the list of phases that is running has ended.</summary>
    /// <param name="contentId">The content that is being entered.</param>
    public void Initialize(IStartup startup, IActionService actionService, IEventSchedulerQvNetService? eventSchedulerService,
        IAnalyticsService? analyticsService, IEntityResolver entityResolver, string contentId)
    {
        // A reset brings another bus.
        if (actionService != _actionService) Subscribe(startup, actionService);
        _eventSchedulerService = eventSchedulerService;
        _analyticsService = analyticsService;
        _entityResolver = entityResolver;
        isMainContent = contentId == startup.mainGameContentId;
        if (!isMainContent) UpdateEventLoadingView(contentId);
        if (ShouldShowLoadingScreen) Show();
        AddLoadInProgress(StartupInProgressLoadKey);
    }

    void Subscribe(IStartup startup, IActionService actionService)
    {
        CleanUp();
        _startup = startup;
        _actionService = actionService;
        returningFromEvent = false;
        listeners = new ActionListeners(actionService)
            .On<AsyncLoadProgressAction>(OnAsyncLoadProgress, startup)
            // The screen goes after the usual listeners: they may still change what comes into sight.
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, startup, 0)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<StorySequenceCompletedAction>(OnStorySequenceCompleteAction);
    }

    void CleanUp()
    {
        listeners?.Stop();
        _actionService = null;
        _content = null;
    }

    protected virtual void OnAsyncLoadProgress(AsyncLoadProgressAction action) => OnLoadProgress(action.progress);

    /// <summary>A list's own 0 is no new load: it may follow on the building of the scene.</summary>
    protected virtual void OnLoadProgress(float progress) => UpdateProgress(Math.Max(progress, highestProgressShown), "");

    protected virtual void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        OnLoadComplete();
        ReportWorldSwitch();
        if (CanProgressPastXX)
        {
            _content!.BeginAscension();
            PanelManager.Instance?.HidePanel<EpisodeTitlePanel>();
        }
        if (returningFromEvent) return;
        isFirstLoad = false;
        downloadPromptRequiredOnAscend = IsEpisodeFive;
    }

    protected virtual void OnLoadComplete()
    {
        RemoveLoadInProgress(StartupInProgressLoadKey);
        if (ShouldHideOnLoad) Hide();
        if (isFirstLoad && IsLeaving) StartRoutine(ReportFirstFrame());
    }

    IEnumerator ReportFirstFrame()
    {
        while (IsShown) yield return null;
        // The frame in which the load ends may be one that is not drawn.
        yield return null;
        yield return Wait.EndOfFrame;
        Log.Info("First frame of play");
    }

    /// <summary>On the way to a chapter that was added, the next load follows at once.</summary>
    bool ShouldHideOnLoad => !CanProgressPastXX;

    void ReportWorldSwitch()
    {
        if (!EventManager.IsInEvent)
        {
            if (currentContentId.Length > 0) _analyticsService?.SendActionEvent(AnalyticsContext.SourceSwitchWorld, currentContentId);
            else NerithLog.LogError("Unable to sent analytics SourceSwitchWorld as currentContentId is null");
            return;
        }
        returningFromEvent = _eventSchedulerService?.ScheduledEvent is not null;
        if (_eventSchedulerService is { ScheduledEvent: { } scheduled } scheduler)
            _analyticsService?.SendActionEvent(AnalyticsContext.SourceSwitchWorld,
                $"{scheduler.ScheduledEventId}_{scheduler.TimeNow.AddHours(-scheduled.Duration):d}");
        else NerithLog.LogError("Unable to retrieve SoloEvent for Event Settings. Unable to send Ostrel Analytics", LogLevel.Warning);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        currentContentId = action.content.instanceId;
    }

    protected virtual void OnStageInitialized(StageInitializedAction action) => currentStageId = action.stage.instanceId;

    void OnStorySequenceCompleteAction(StorySequenceCompletedAction action) => CheckShowXXPanel();

    void CheckShowXXPanel()
    {
        if (Utils.Stage.StageIdIsXX(currentStageId)) PanelManager.Instance?.ShowPanel<EpisodeXXStartedPanel>(clearActive: false);
        else PanelManager.Instance?.HidePanel<EpisodeXXStartedPanel>();
    }

    void UpdateEventLoadingView(string contentId)
    {
        var settings = Array.Find(_entityResolver!.ResolveAll<IEventSettings>(), run => run.eventSettingsData.uniqueEventContentId == contentId);
        if (settings?.eventSettingsData.eventThemeId is not { } theme) return;
        eventThemeId = theme;
        if (_titleLocalize != null)
        {
            _titleLocalize.Term = $"UIEvents/{theme}/EventTitle";
            _titleLocalize.SecondaryTerm = "Event Title";
        }
        if (_eventImage == null) return;
        _eventImage.Sprite = UIDatabaseContainer.Instance?.GetDatabaseEvent(theme)?.LoadingScreenSplash;
        _eventImage.On = _eventImage.Sprite != null;
    }
}
