/*
 * Keeps a settings entity for each loaded event record, and projects milestone times while the
 * user's current content is an event. Once the framework is initialized it subscribes to a looping
 * timer, and each tick recalculates the open milestones and stores their times in the settings. A
 * pause of the application, or the clearing of the content, calculates once more and stops the
 * timer; a resume starts it again. The lookup methods search the resolved settings afresh at each
 * call.
 */
namespace Vantor.Implementation;

/// <summary>Knows the settings of all live events. While one is played it foretells when its milestones will be reached.</summary>
public class EventService : EntityKeeper, IEventService, ITimerListener
{
    /// <summary>In milliseconds.</summary>
    const long MILESTONE_PROJECTION_INTERVAL = 15000;
    const long Never = long.MaxValue;

    ITimerService _timerService;
    IEngineEventListener? _engineEventListener;
    IProjectionService _projectionService;
    IUserSavedData _userSavedData;
    /// <summary>
    /// Separate from the base class's field of the same name: this one holds the two handlers added
    /// here, and the base stops its own.
    /// </summary>
    ActionListeners? _listeners;
    ITimerSubscription? _timerSubscription;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;

    /// <summary>
    /// Evaluated at each use, so it follows the content id in the user's record.
    /// </summary>
    protected virtual bool isEventContent => _entityResolver.CanResolve<IEventContent>(_userSavedData.contentInstanceId);

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
        _engineEventListener = resolver.Resolve<IEngineEventListener>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    public override void Initialize(Action<IService>? onInitialized = null)
    {
        _timerSubscription = new TimerSubscription(MILESTONE_PROJECTION_INTERVAL, loop: true, priority: 250);
        _listeners = new ActionListeners(_actionService)
            .On<PreClearContentAction>(OnPreClearContent)
            .On<VantorInitializedAction>(OnVantorInitialized);
        base.Initialize(onInitialized);
    }

    public override void Cleanup()
    {
        _listeners?.Stop();
        // Uses the timer service and the engine listener, so it has to come before they are set to
        // null.
        StopProjection();
        _timerSubscription = null;
        _timerService = null!;
        _engineEventListener = null;
        _projectionService = null!;
        _userSavedData = null!;
        base.Cleanup();
    }

    protected virtual void OnVantorInitialized(VantorInitializedAction action)
    {
        if (!isEventContent) return;
        if (_engineEventListener is not null) _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        _timerService.Subscribe(this);
    }

    protected virtual void OnPreClearContent(PreClearContentAction action)
    {
        if (!isEventContent) return;
        // The timer goes first, then one last calculation leaves current times in the settings
        // before the content is cleared.
        StopProjection();
        CalculateMilestoneCompletionTime();
    }

    void StopProjection()
    {
        _timerService.Unsubscribe(this);
        // Removing a handler that is not attached does nothing, so Cleanup may come here again
        // after the content was cleared.
        if (_engineEventListener is not null) _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
    }

    protected virtual void OnApplicationPaused(bool paused)
    {
        if (paused)
        {
            // No tick comes during the pause, so the times are brought up to date just before it.
            CalculateMilestoneCompletionTime();
            _timerService.Unsubscribe(this);
        }
        else _timerService.Subscribe(this);
    }

    public virtual IEventSettings[] GetAllEventSettings() => _entityResolver.ResolveAll<IEventSettings>();

    public virtual IEventSettings? GetEventSettings(string? uniqueEventContentId) =>
        Array.Find(GetAllEventSettings(), settings => settings.eventSettingsData.uniqueEventContentId == uniqueEventContentId);

    /// <summary>
    /// Several settings may share one content id, each with a unique id of its own. A content id
    /// without settings gives an empty array.
    /// </summary>
    public virtual string[] GetUniqueEventContentIds(string contentId) =>
        [.. GetAllEventSettings().Select(settings => settings.eventSettingsData)
            .Where(data => data.eventContentId == contentId).Select(data => data.uniqueEventContentId)];

    public virtual string? GetEventContentId(string? uniqueEventContentId) => GetEventSettings(uniqueEventContentId)?.eventSettingsData.eventContentId;

    protected override void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IEventSettings, IEventSettingsData>(action.GetIds<IEventSettingsData>());

    protected override void OnStaticDataRemoved(StaticDataRemovedAction action) => Unload<IEventSettings>(action.GetIds<IEventSettingsData>());

    /// <summary>Each milestone is reckoned from the one before it: once one can't be reached, none behind it can.</summary>
    public virtual void CalculateMilestoneCompletionTime()
    {
        if (!isEventContent)
        {
            VantorLog.LogWarning("EventService requires a valid IEventContent to track Milestone Completion");
            return;
        }
        var content = _entityResolver.Resolve<IEventContent>(_userSavedData.contentInstanceId)!;
        // Goes on only with settings that exist and are not complete; the pattern rejects null as
        // well.
        if (GetEventSettings(content.instanceId) is not { eventSettingsSavedData.isComplete: false } settings) return;

        // Done once for the whole pass; the milestones below then ask with refreshPayout off.
        _projectionService.RefreshPayoutProjections();
        // Start of the chain. With the clock at 1000, a first milestone reckoned for 4000 makes
        // the next one start at 4000. If the first gives Never, the next gets Never without a
        // calculation.
        var startTime = _timerService.gameTimestamp;
        foreach (var milestone in content.milestones)
        {
            // Milestones that are completed or have no info are passed over and leave startTime as
            // it is.
            if (settings.GetMilestoneCompletionInfo(milestone.staticDataId) is not { completed: false } info) continue;
            var time = info.projectedCompletionTime;
            if (time > _timerService.gameTimestamp)
                startTime = time = startTime == Never ? Never : CalculateMilestoneCompletionTime(milestone, startTime);
            // A time that has come is stored again: that completes the milestone.
            settings.SetMilestoneCompletionTime(milestone, time);
        }
    }

    /// <summary>
    /// Asks only for what is still missing: a target of 100 with 30 reached asks when 70 more will
    /// be there, counted from the given start.
    /// </summary>
    protected virtual long CalculateMilestoneCompletionTime(IMilestone milestone, long milestoneStartTime) =>
        _projectionService.GetTimeToTargetAmount(
            new CurrencyAmount(milestone.milestoneData.currencyId, milestone.targetProgression - milestone.currentProgression),
            milestoneStartTime, refreshPayout: false);

    public virtual void OnTimerEnded(long count) => CalculateMilestoneCompletionTime();
}
