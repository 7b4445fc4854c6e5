/*
 * Carries changes of a live event to its saved data as actions. Initialize hands over the event
 * and the values, Apply writes them through eventSettingsSavedData, and ResetAction drops them, so
 * Initialize has to run before each Apply that follows a reset. The three actions derived from
 * EventStateAction differ only in what they do with the one timestamp. Milestone times and the
 * claiming of rewards have actions of their own, as they need the timer or the random service.
 */
namespace Vantor.Implementation;

/// <summary>Sets a time of a live event.</summary>
public abstract class EventStateAction : BaseAction, IStateAction
{
    protected IEventSettings _eventSettings;
    protected long _timestamp;

    public virtual IEventSettings eventSettings => _eventSettings;
    /// <summary>Game time.</summary>
    public virtual long timestamp => _timestamp;

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IEventSettings eventSettings, long timestamp)
    {
        _eventSettings = eventSettings;
        _timestamp = timestamp;
    }

    public abstract void Apply();

    public override void ResetAction()
    {
        _eventSettings = null!;
        _timestamp = 0;
    }
}

public class EventStartedStateAction : EventStateAction
{
    public virtual long eventStartTimestamp => timestamp;

    public override void Apply() => _eventSettings.eventSettingsSavedData.StartEvent(timestamp);
}

public class EventEndedStateAction : EventStateAction
{
    public virtual long eventEndedTimestamp => timestamp;

    /// <summary>
    /// Marks the event as complete, then overwrites the planned end with the real one. These are
    /// two calls on the saved data, and each saves.
    /// </summary>
    public override void Apply()
    {
        _eventSettings.eventSettingsSavedData.EndEvent();
        _eventSettings.eventSettingsSavedData.SetEventEndTime(timestamp);
    }
}

public class SetEventEndTimeStateAction : EventStateAction
{
    public virtual long eventEndTimestamp => timestamp;

    /// <summary>
    /// Writes the same field as EventEndedStateAction but leaves isComplete alone, so the planned
    /// end can be set while the event runs.
    /// </summary>
    public override void Apply() => _eventSettings.eventSettingsSavedData.SetEventEndTime(timestamp);
}

/// <summary>A time that is still to come is a projection, and may move with the next one.</summary>
public class SetMilestoneCompletionInfoStateAction : BaseAction, IStateAction
{
    ITimerService _timerService;

    public virtual IEventSettings eventSettings { get; private set; }
    public virtual IMilestone milestone { get; private set; }
    public virtual long completionTimestamp { get; private set; }

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Initialize(IEventSettings eventSettings, IMilestone milestone, long completionTimestamp)
    {
        this.eventSettings = eventSettings;
        this.milestone = milestone;
        this.completionTimestamp = completionTimestamp;
    }

    /// <summary>
    /// A time that has been reached counts as completed, the exact moment included: at game time
    /// 5000, a completion at 5000 is final and one at 6000 is a projection.
    /// </summary>
    public virtual void Apply() => eventSettings.eventSettingsSavedData.SetMilestoneCompletionTime(
        milestone.staticDataId, completionTimestamp, _timerService.gameTimestamp >= completionTimestamp);

    /// <summary>
    /// The timer service is kept, as it comes from Inject and not from Initialize.
    /// </summary>
    public override void ResetAction()
    {
        eventSettings = null!;
        milestone = null!;
        completionTimestamp = 0;
    }
}

public class ClaimEventRewardsStateAction : GrantRewardStateAction
{
    /// <summary>
    /// Lists the base type too, so that the action is also dispatched as a GrantRewardStateAction.
    /// </summary>
    public ClaimEventRewardsStateAction() => _typesToDispatchAs = [typeof(ClaimEventRewardsStateAction), typeof(GrantRewardStateAction)];

    public virtual IEventSettings eventSettings { get; private set; }
    /// <summary>The seed of the last grant, to show it again.</summary>
    public virtual int randomSeed { get; private set; }

    public virtual void Initialize(IEventSettings eventSettings) => this.eventSettings = eventSettings;

    /// <summary>
    /// The seed is stored before it is used, so the same value can be read from randomSeed
    /// afterwards. The claimed flag is set last: if granting throws, the rewards are not marked as
    /// claimed.
    /// </summary>
    public override void Apply()
    {
        randomSeed = _randomService.GetRandomSeed();
        GrantRewards(eventSettings.GetMilestoneRewardIds(true), randomSeed, new AnalyticsContext());
        eventSettings.eventSettingsSavedData.SetRewardsClaimed();
    }

    public override void ResetAction()
    {
        base.ResetAction();
        eventSettings = null!;
        randomSeed = 0;
    }
}
