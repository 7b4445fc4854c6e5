/*
 * Triggers an offer a number of hours after the scheduled event began, provided the player is in
 * the target stage at that moment. Each completed load sets the timer from the event's start, and
 * the timer's end tests the stage.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>Met when an outing has run for some hours. A player who is elsewhere then meets it at the next load in its stage.</summary>
[Unused]
public class TimedOfferFromEventStartOfferCondition(string instanceId, string staticDataId)
    : StageSpecificOfferCondition<ITimedOfferFromEventStartOfferConditionData>(instanceId, staticDataId)
{
    IStartup _startup;
    OfferTimer timer;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _startup = resolver.Resolve<IStartup>();
        // Created here because UnsubscribeListener uses it without a null test. If the stage is
        // wrong when the timer ends, the condition keeps listening and the next load sets it
        // again.
        timer = new(resolver.Resolve<ITimerService>(), () => MeetIf(IsInTargetStage()));
    }

    protected override void Listen(ActionListeners actions)
    {
        base.Listen(actions);
        actions.On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // With a start at 08:00 and 6 hours the moment is 14:00; a load at 15:00 runs the test at
        // once. Without a scheduled event no timer is set.
        if (EventManager.ScheduledEventStartTime is { } start) timer.Set(start.AddHours(_data.HoursToTrigger));
    }

    protected override void UnsubscribeListener()
    {
        base.UnsubscribeListener();
        // The timer is not among the action listeners, so stopping those would leave it running.
        timer.Stop();
    }
}

[Unused]
public interface ITimedOfferFromEventStartOfferConditionData : IStageSpecificOfferConditionData
{
    int HoursToTrigger { get; }
}

[Unused]
public class TimedOfferFromEventStartOfferConditionData : StageSpecificOfferConditionData, ITimedOfferFromEventStartOfferConditionData
{
    [Data] int _hoursToTrigger;

    public int HoursToTrigger => _hoursToTrigger;

    public override IEntity CreateEntity(string instanceId) => new TimedOfferFromEventStartOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class TimedOfferFromEventStartOfferConditionDataAsset : OfferConditionDataAsset<TimedOfferFromEventStartOfferConditionData>;
