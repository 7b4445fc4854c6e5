/*
 * Triggers an offer at a fixed moment that the data gives as text. Listen parses the text and sets
 * an OfferTimer, whose end meets the condition without any further test. No action is listened
 * for, so stopping depends on the timer alone.
 */
using System.Globalization;
using Engine.Core;

namespace Nerith.Offers;

/// <summary>Met when a date has come.</summary>
[Unused]
public class TimedOfferOfferCondition(string instanceId, string staticDataId)
    : OfferCondition<ITimedOfferOfferConditionData>(instanceId, staticDataId)
{
    OfferTimer timer;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        timer = new(resolver.Resolve<ITimerService>(), () => MeetIf(true));
    }

    protected override void Listen(ActionListeners actions)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // Without a zone 12:00 is read as 12:00 UTC, while 12:00 +02:00 becomes 10:00 UTC. The
        // invariant culture keeps the device's language from changing the order of day and month.
        // A moment that has passed meets the condition within this call.
        if (DateTime.TryParse(_data.ActivationDateTime, CultureInfo.InvariantCulture, utc, out var date)) timer.Set(date);
    }

    protected override void UnsubscribeListener()
    {
        base.UnsubscribeListener();
        // Also reached from Cleanup, so that the timer cannot end after the data has gone.
        timer.Stop();
    }
}

[Unused]
public interface ITimedOfferOfferConditionData : IOfferConditionData
{
    /// <summary>In UTC, unless it names a zone. A text that is no date never comes.</summary>
    string ActivationDateTime { get; }
}

[Unused]
public class TimedOfferOfferConditionData : OfferConditionData, ITimedOfferOfferConditionData
{
    [Data] string _activationDateTime = "";

    public string ActivationDateTime => _activationDateTime;

    public override IEntity CreateEntity(string instanceId) => new TimedOfferOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class TimedOfferOfferConditionDataAsset : OfferConditionDataAsset<TimedOfferOfferConditionData>;
