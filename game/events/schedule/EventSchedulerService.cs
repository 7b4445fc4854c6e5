/*
 * Connects the scheduler to the game and decides when a selection may run. Inject resolves the
 * services and registers the listeners; it has to come before Initialize, whose hooks lead to code
 * that uses those services. Suspend sets supressEventRefresh before content changes, and
 * OnAsyncLoadComplete lifts it once the main game is loaded. Results go out through
 * SendEventSetAction, whose action also comes back here to start a queued refresh.
 */
using QvNet.Models;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Chooses among the backend's live events, takes the player there and back, ends them and pays them.</summary>
/// <remarks>It chooses in the main game only: while an event is played, or a content is being changed, its choice stands.</remarks>
public partial class EventSchedulerService : IEventSchedulerQvNetService, IPatchable
{
    /// <summary>
    /// Filters the backend's list; when not empty, it also makes durations count in minutes. Being
    /// static, it outlives the instance, so Initialize resets it.
    /// </summary>
    static string stagingGroupKey = "";

    IStartup _startup;
    IActionService? _actionService;
    ITimerService timerService;
    IProjectionService projectionService;
    IEntityResolver? entityResolver;
    ILeaderboardQvNetService _leaderboardService;
    ActionListeners? listeners;
    /// <summary>
    /// Null until the first ContentInitializedAction; until then InEvent is false and a completed
    /// load is ignored.
    /// </summary>
    IContent? content;

    public SoloEvent? ScheduledEvent { get; private set; }
    public IEventSettings? ScheduledEventSettings { get; private set; }
    public string? ScheduledEventId { get; private set; }
    public DateTime ScheduledEventStartTime { get; private set; }
    public DateTime ScheduledEventEndTime { get; private set; }

    public DateTime TimeNow => timerService.gameTime;
    public bool InEvent => content is IEventContent;
    public bool IsEventFeatureUnlocked => QvPlayerPrefs.GetBool(Utils.Prefs.HasReachedTargetStageToUnlockEvents);

    /// <summary>Answers of the backend may come when the game has been taken down.</summary>
    bool IsCleanedUp => _actionService is null;

    public int CalculateMilestonesCompleted() =>
        ScheduledEventSettings?.eventSettingsSavedData?.milestoneCompletionInfo.Count(info => info.completed) ?? 0;

    public string GetSoloEventSchedule(int qvNetEventId) => QvNetEventManager.GetSoloEvent(qvNetEventId)?.Schedule ?? "";

    public void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
        timerService = resolver.Resolve<ITimerService>();
        entityResolver = resolver.Resolve<IEntityResolver>();
        projectionService = resolver.Resolve<IProjectionService>();
        _leaderboardService = resolver.Resolve<ILeaderboardQvNetService>();
        // The service listens to its own ScheduledEventSetAction, so a refresh wished for during a
        // selection starts when the result is announced.
        listeners = new ActionListeners(_actionService)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup, 1000)
            .On<AdvanceStageStateAction>(_ => Suspend())
            .On<PreClearContentAction>(_ => Suspend())
            .On<ContentInitializedAction>(action => content = action.content)
            .On<ScheduledEventSetAction>(_ => RunQueuedRefresh())
            .On<EnginePausedAction>(OnEnginePaused);
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        // Has to run before the unclaimed cache is read: the reader takes JSON only and would turn
        // an older binary value into an empty cache.
        TryPatch();
        isRefreshing = false;
        shouldRefresh = false;
        supressEventRefresh = true;
        stagingGroupKey = "";
        debugSoloEvent = null;
        qvNetCachedEvents = QvNetEventManager.GetQvNetEvents() ?? qvNetCachedEvents;
        QvNetEventManager.OnQvNetEventsUpdated += OnQvNetEventUpdate;
        Utils.NetworkConnection.ConnectionStatusChanged += RefreshEventsWithConnectionCheck;
        unclaimedEventRewardsCache = null;
    }

    public void Cleanup()
    {
        QvNetEventManager.OnQvNetEventsUpdated -= OnQvNetEventUpdate;
        Utils.NetworkConnection.ConnectionStatusChanged -= RefreshEventsWithConnectionCheck;
        listeners?.Stop();
        UnsubscribeEventTimer();
        // The null marks the service as cleaned up: a late leaderboard answer is then dropped, and
        // SendEventSetAction does nothing.
        _actionService = null;
        entityResolver = null;
        supressEventRefresh = true;
        ScheduledEvent = null;
        ScheduledEventId = null;
        ScheduledEventSettings = null;
        debugSoloEvent = null;
    }

    /// <summary>The timer is kept: an event's content goes on with it.</summary>
    void Suspend()
    {
        supressEventRefresh = true;
        // Only unsubscribes; the object stays, so that OnAsyncLoadComplete can subscribe it again.
        _eventTimerSubscription?.Cleanup();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (content is null) return;
        var isMain = content.instanceId == NerithIdManager.MainGameContentId;
        // Set before the refresh below, which would return at once while suppressed.
        supressEventRefresh = !isMain;
        // A timer that ran out meanwhile gets one more tick, so the projected score below is added
        // before the event ends.
        if (InEvent) _eventTimerSubscription?.Resubscribe();
        RecalculateStageReachedPref();
        if (isMain) RefreshEventsWithConnectionCheck(Utils.NetworkConnection.HasQvNetConnection);
        else SendEventSetAction(true);
        CalculateProjectedScoreOnLoadComplete();
    }

    void RecalculateStageReachedPref()
    {
        // Once unlocked, it stays so: falling back from the threshold stage to stage 0 makes
        // isReached false, but the stored true is kept.
        var isReached = content is IStandardContent { currentStageIndex: >= Utils.Constants.EVENT_STAGE_ACTIVATION_INDEX };
        QvPlayerPrefs.SetBool(Utils.Prefs.HasReachedTargetStageToUnlockEvents, isReached || IsEventFeatureUnlocked);
    }

    /// <summary>
    /// Clear isRefreshing before calling this, or the queued refresh that the dispatch triggers is
    /// put off again.
    /// </summary>
    void SendEventSetAction(bool success)
    {
        if (_actionService?.Get<ScheduledEventSetAction>() is not { } action) return;
        action.Initialise(success, this);
        _actionService.Dispatch(action);
    }
}
