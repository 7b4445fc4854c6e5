/*
 * Times a production cycle and then moves the entity on to waiting for collection. Enter builds a
 * subscription from the saved start time, the timer service reports back through UpdateProgression
 * and OnTimerEnded, and Exit unsubscribes. The short variant changes only the duration and the
 * moment the count begins.
 */
namespace Vantor.Implementation;

/// <summary>Works through one cycle; however long the player is away, it finishes no more than that.</summary>
public class ProduceState : IProduceState, ITimerListener
{
    protected ITimerSubscription _timerSubscription;
    protected IBaseCollectorEntity _baseCollectorEntity;
    protected ITimerService _timerService;

    public virtual string generatorStateType => "Produce";
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    public virtual float progress { get; private set; }
    public virtual bool canBuy => false;
    /// <summary>
    /// Units and automation stay available while a cycle runs; GeneratorEntity reads both flags
    /// before it allows them.
    /// </summary>
    public virtual bool canIncrementGeneratorUnit => true;
    public virtual bool canCollect => false;
    public virtual bool canAutomate => true;

    protected virtual long duration => _baseCollectorEntity.duration;

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState)
    {
        _baseCollectorEntity = baseCollectorEntity;
        _timerSubscription = new TimerSubscription(duration);
        // Uses the saved start, so time that passed before this state was entered counts towards
        // the cycle.
        SubscribeToTimerService(baseCollectorEntity.baseCollectorEntitySavedData.timeStarted);
    }

    public virtual void Exit(IGeneratorState? nextState) => _timerService.Unsubscribe(this);

    public virtual void UpdateProgression(float progression) => progress = progression;

    public virtual void OnTimerEnded(long count)
    {
        progress = 1;
        _baseCollectorEntity.ChangeState<IWaitToCollectState>();
    }

    /// <summary>
    /// Keeps the start and reads the duration again. If a cycle of 10 seconds drops to 5 after 4
    /// have passed, 1 second remains.
    /// </summary>
    public virtual void RefreshTimer() => SubscribeToTimerService(_baseCollectorEntity.baseCollectorEntitySavedData.timeStarted);

    /// <summary>The clock evaluates the cycle at once, so this state may be over when the call returns.</summary>
    protected virtual void SubscribeToTimerService(long startTimestamp)
    {
        // Both values have to be set before Subscribe, which evaluates them immediately.
        _timerSubscription.startTimestamp = startTimestamp;
        _timerSubscription.duration = duration;
        _timerService.Subscribe(this);
    }
}

/// <summary>For trying things out: every cycle takes 2.5 seconds.</summary>
public class ProduceShortDurationState : ProduceState, IProduceShortDurationState
{
    protected override long duration => 2500;

    public override void Enter(IBaseCollectorEntity baseCollectorEntity, IGeneratorState? previousState)
    {
        _baseCollectorEntity = baseCollectorEntity;
        _timerSubscription = new TimerSubscription(duration);
        // Counts from the current game time instead of the saved start, so entering begins a full
        // 2.5 seconds.
        SubscribeToTimerService(_timerService.gameTimestamp);
    }
}
