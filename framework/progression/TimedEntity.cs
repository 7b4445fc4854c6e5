/*
 * Ties an entity to the timer service: a subclass supplies EndTime and OnTimerEnded, and this
 * class turns the end into time left and subscribes. Inject must come before any use of the timer,
 * and Cleanup ends it.
 */
namespace Vantor.Implementation;

/// <summary>An entity with one countdown at a time. The countdown's end is saved, so it goes on while the game is closed.</summary>
public abstract class TimedEntity(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), ITimerListener
{
    protected IActionService _actionService;
    protected ITimerService _timerService;
    ITimerSubscription? _timerSubscription;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    /// <summary>On the game clock.</summary>
    protected abstract long EndTime { get; }
    /// <summary>
    /// Never negative: with an end of 5000, a clock at 3500 gives 1500 and one at 7000 gives 0.
    /// </summary>
    protected long TimeLeft => Math.Max(0, EndTime - _timerService.gameTimestamp);

    public override void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Needs _timerService, so it comes before the fields are cleared.
        UnsubscribeTimer();
        _timerSubscription = null;
        _actionService = null!;
        _timerService = null!;
    }

    public abstract void OnTimerEnded(long count);

    protected void RestartTimer()
    {
        // The old countdown is dropped first, so the entity is not subscribed twice.
        UnsubscribeTimer();
        SubscribeTimer();
    }

    public virtual void SubscribeTimer()
    {
        // The time left is read once, here. After EndTime changes, RestartTimer is needed.
        _timerSubscription = new TimerSubscription(TimeLeft, false, 500);
        _timerService.Subscribe(this);
    }

    public virtual void UnsubscribeTimer() => _timerService.Unsubscribe(this);
}
