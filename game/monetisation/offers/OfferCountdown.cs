namespace Nerith.Offers;

/// <summary>The time that an offer has left, as its panel and its key tell it.</summary>
static class OfferCountdown
{
    public static bool IsCountingDown(this IOffer offer, DateTime now) => offer.TriggerTime <= now && offer.OfferEndTime > now;

    /// <summary>In an outing an offer ends with that at the latest.</summary>
    public static TimeSpan Remaining(DateTime end, DateTime now, IEventSchedulerService scheduler)
    {
        var remaining = scheduler.InEvent ? Utils.TimeFormat.GetShorterTimespan(end - now, scheduler.ScheduledEventEndTime - now) : end - now;
        return remaining < TimeSpan.Zero ? TimeSpan.Zero : remaining;
    }
}
