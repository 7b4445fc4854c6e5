namespace Vantor.Implementation;

/// <summary>Collects by itself, also for the whole time the player was away.</summary>
public class AutoCollectState : IAutoCollectState, ITimerListener
{
    IGeneratorEntity? _generatorEntity;
    ITimerSubscription? _timerSubscription;
    ITimerService _timerService;

    public virtual string generatorStateType => "AutoCollect";
    public virtual IGeneratorEntity? generatorEntity => _generatorEntity;
    public virtual long minimumUpdateInterval => GeneratorBalanceData.MIN_UPDATE_INTERVAL;
    /// <summary>Only in the moment of a collection: the player can't take the cycle that is running.</summary>
    public virtual bool canCollect { get; private set; }
    public virtual float progress { get; private set; }
    public virtual bool canBuy => false;
    public virtual bool canIncrementGeneratorUnit => true;
    public virtual bool canAutomate => false;
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;

    /// <summary>Milliseconds between collections: the fewest whole cycles that last the minimum interval.</summary>
    public virtual long collectDuration
    {
        get
        {
            var duration = _generatorEntity!.duration;
            return duration >= minimumUpdateInterval ? duration : duration * (long)Math.Ceiling(minimumUpdateInterval / (double)duration);
        }
    }

    /// <summary>Cycles in a collection.</summary>
    public virtual long collectMultiplier => _generatorEntity!.duration == 0 ? 0 : collectDuration / _generatorEntity.duration;

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState)
    {
        _generatorEntity = baseCollectorEntity as IGeneratorEntity;
        if (_generatorEntity == null)
        {
            VantorLog.LogError("Attempted to enter AutoCollectState with an IBaseCollectorEntity that is not an IGeneratorEntity.");
            return;
        }
        _timerSubscription = new TimerSubscription(collectDuration, loop: true);
        canCollect = false;
        SubscribeToTimerService(previousState is IWaitToBuyState or IWaitToCollectState
            ? _timerService.gameTimestamp
            : _generatorEntity.generatorEntitySavedData.timeStarted);
    }

    public virtual void Exit(IGeneratorState? nextState) => _timerService.Unsubscribe(this);

    public virtual void UpdateProgression(float progression)
    {
        if (_generatorEntity!.duration < minimumUpdateInterval)
        {
            progression *= collectMultiplier;
            progression -= MathF.Floor(progression);
        }
        progress = progression;
    }

    public virtual void OnTimerEnded(long count)
    {
        canCollect = true;
        try
        {
            _generatorEntity!.Collect(count * collectMultiplier);
        }
        finally
        {
            canCollect = false;
        }
        // The timer follows the saved start, as the next run of the program will, also when the payment has changed the duration.
        _timerSubscription!.startTimestamp = _generatorEntity.generatorEntitySavedData.timeStarted;
    }

    public virtual void RefreshTimer()
    {
        // A generator of a stage that was left has forgotten its start: all time since 1970 would be paid.
        if (_generatorEntity?.IsAutomated() == true) SubscribeToTimerService(_generatorEntity.generatorEntitySavedData.timeStarted);
    }

    protected virtual void SubscribeToTimerService(long startTimestamp)
    {
        _timerSubscription!.duration = collectDuration;
        _timerSubscription.startTimestamp = startTimestamp;
        _timerService.Subscribe(this);
    }
}
