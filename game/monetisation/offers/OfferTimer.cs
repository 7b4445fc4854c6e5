using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>Waits on the game clock for one moment.</summary>
sealed class OfferTimer(ITimerService timerService, Action onEnded) : ITimerListener
{
    public ITimerSubscription? timerSubscription { get; private set; }

    /// <summary>Replaces any earlier moment. One that has passed already comes within the call.</summary>
    public void Set(DateTime end)
    {
        var now = timerService.gameTime;
        timerSubscription = new TimerSubscription(end < now ? now : end, now);
        timerService.Subscribe(this);
    }

    public void Stop()
    {
        timerService.Unsubscribe(this);
        timerSubscription = null;
    }

    public void OnTimerEnded(long count) => onEnded();
}
