/*
 * A boost with an end time, kept in step with a timer. Activate and Deactivate dispatch a toggle
 * action that changes the saved data, and then renew or drop the subscription. When the timer
 * ends, OnTimerEnded goes through the same Deactivate. Inject must run before everything else,
 * since the data, the saved data and the clock come from it.
 */
namespace Vantor.Implementation;

/// <summary>Switches itself off on the game clock. The replay of the time away ends it at the moment it would have ended.</summary>
public class TimedBoost(string instanceId, string staticDataId) : Boost(instanceId, staticDataId), ITimedBoost, ITimerListener
{
    ITimedBoostData _timedBoostData;
    ITimedBoostSavedData _timedBoostSavedData;
    ITimerService _timerService;
    ITimerSubscription? _subscription;

    public override IModifierDataCollection modifierDataCollection => _timedBoostData;
    public override IBoostData boostData => _timedBoostData;
    public override IBoostSavedData boostSavedData => _timedBoostSavedData;

    /// <summary>
    /// Derived from the saved end time at each call, and held at 0 once that has passed.
    /// </summary>
    public virtual long timeRemaining => Math.Max(0, _timedBoostSavedData.timeCompleted - _timerService.gameTimestamp);
    public virtual ITimedBoostData timedBoostData => _timedBoostData;
    public virtual ITimedBoostSavedData timedBoostSavedData => _timedBoostSavedData;
    public virtual ITimerSubscription? timerSubscription => _subscription;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
        _timedBoostData = resolver.Resolve<ITimedBoostData>(staticDataId)!;
        _timedBoostSavedData = resolver.Resolve<ITimedBoostSavedData>(instanceId)!;
    }

    public override void Initialize()
    {
        // A boost saved as on continues with what is left of it; if its end has already passed,
        // the timer starts with 0.
        if (isActive) SubscribeTimer(500);
    }

    public override void Activate()
    {
        // Has to come before the subscription, which is built from the end time that this action
        // writes.
        Toggle(true);
        // No timer is started unless the action really switched the boost on.
        if (!isActive) return;
        // An extension finds a subscription with the old remaining time, which would end the boost
        // too early if it stayed.
        _timerService.Unsubscribe(this);
        // After the producers, so that a cycle that ends together with the boost is still paid with it.
        SubscribeTimer(250);
    }

    public override void Deactivate()
    {
        Toggle(false);
        VantorLog.Log("TimedBoost Deactivate Unsubscribe");
        _timerService.Unsubscribe(this);
    }

    void Toggle(bool activate)
    {
        var action = _actionService.Get<ToggleTimedBoostStateAction>();
        action.Initialize(this, activate);
        _actionService.Dispatch(action, this);
    }

    void SubscribeTimer(int priority)
    {
        // Set before Subscribe, which is handed only this object and finds the subscription
        // through timerSubscription.
        _subscription = new TimerSubscription(timeRemaining, false, priority);
        _timerService.Subscribe(this);
    }

    public virtual void OnTimerEnded(long count)
    {
        VantorLog.Log($"TimedBoost OnTimerEnded count {count}");
        Deactivate();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        VantorLog.Log("TimedBoost Cleanup Unsubscribe");
        // Needs _timerService, so it comes before the fields are cleared.
        _timerService.Unsubscribe(this);
        _subscription = null;
        _timedBoostData = null!;
        _timedBoostSavedData = null!;
        _timerService = null!;
        base.Cleanup(entityLoaderService);
    }
}
