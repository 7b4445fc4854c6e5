using Vantor.Implementation;

namespace Nerith;

/// <summary>Counts to an event's start or end on the game clock.</summary>
public class EventTimerSubscription : ITimerListener
{
    /// <summary>After a time away an event must end before its rooms are paid for all of that time.</summary>
    const int BeforeProduction = 1000;

    readonly ITimerService _timerService;
    readonly Action? _endAction;

    public EventTimerSubscription(ITimerService timerService, DateTime startTime, DateTime endTime, Action? endAction)
    {
        _timerService = timerService;
        _endAction = endAction;
        timerSubscription = new TimerSubscription(endTime, startTime, priority: BeforeProduction);
        Resubscribe();
    }

    public ITimerSubscription timerSubscription { get; private set; }

    public void OnTimerEnded(long count) => _endAction?.Invoke();
    public void Cleanup() => _timerService.Unsubscribe(this);

    /// <summary>The clock would end a timer that is over within this call, before its owner is ready: it gets one more tick.</summary>
    public void Resubscribe()
    {
        var now = _timerService.gameTimestamp;
        if (timerSubscription.endTimestamp <= now) timerSubscription = new TimerSubscription(duration: 1, now, priority: BeforeProduction);
        _timerService.Subscribe(this);
    }
}
