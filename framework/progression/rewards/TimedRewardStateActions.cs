/*
 * Changes the saved state of timed rewards, timer trunks and trades on offer. An entity takes an
 * action from the action service, passes its target to Initialize and dispatches it; Apply then
 * does the write. Inject supplies the services and Initialize the target, so both must precede
 * Apply. ResetAction drops the target but keeps the timer service, so Initialize is needed again
 * before the next use.
 */
namespace Vantor.Implementation;

/// <summary>Starts the first countdown of a timed reward.</summary>
public class TimedRewardInitializeStateAction : BaseAction, IStateAction
{
    ITimerService _timerService;

    public virtual ITimedReward timedReward { get; private set; }

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    public virtual void Initialize(ITimedReward timedReward) => this.timedReward = timedReward;

    public virtual void Apply()
    {
        var duration = timedReward.timedRewardData.initialDuration;
        if (duration < 0)
            VantorLog.LogError($"{timedReward.GetType().Name} with id {timedReward.instanceId} cannot have initialDuration < 0 ");
        // A negative duration is logged and still stored, which puts the end before the start, so
        // the countdown has run out at once.
        timedReward.timedRewardSavedData.SetEndTime(_timerService.gameTimestamp, duration);
    }

    public override void ResetAction() => timedReward = null!;
}

/// <summary>Pays a timed reward and starts its next countdown.</summary>
public class ClaimTimedRewardStateAction : GrantRewardStateAction
{
    ITimerService _timerService;

    /// <summary>
    /// Listed under both types, so that listeners for granted rewards in general hear this claim as
    /// well.
    /// </summary>
    public ClaimTimedRewardStateAction() => _typesToDispatchAs = [typeof(ClaimTimedRewardStateAction), typeof(GrantRewardStateAction)];

    public virtual ITimedReward timedReward { get; private set; }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
    }

    public virtual void Initialize(ITimedReward timedReward) => this.timedReward = timedReward;

    public override void Apply()
    {
        // Paying comes first: SetEndTime begins a new countdown, and while one runs CanClaim is
        // false and CalculatePayouts of the timed reward pays nothing.
        GrantRewards([timedReward.staticDataId], _randomService.GetRandomSeed(), new AnalyticsContext());
        var duration = timedReward.timedRewardData.duration;
        if (duration < 0)
            VantorLog.LogError($"{timedReward.GetType().Name} with id {timedReward.instanceId} cannot have duration < 0 ");
        timedReward.timedRewardSavedData.SetEndTime(_timerService.gameTimestamp, duration);
    }

    public override void ResetAction()
    {
        base.ResetAction();
        timedReward = null!;
    }
}

public class TimerTrunkUnlockedStateAction : BaseAction, IStateAction
{
    ITimerTrunk? _trunk;

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(ITimedReward? timerTrunk)
    {
        // Null or another kind of timed reward ends up as null here; that is logged, and Apply
        // then does nothing.
        _trunk = timerTrunk as ITimerTrunk;
        if (_trunk == null)
            VantorLog.LogException(new DataException("TimerTrunk not found while attempting to initialize " + nameof(TimerTrunkUnlockedStateAction)));
    }

    public virtual void Apply() => _trunk?.timerTrunkSavedData.SetUnlocked(true);

    public override void ResetAction() => _trunk = null;
}

public class ToggleActiveTradeStateAction : BaseAction, IStateAction
{
    ITimerService _timerService;

    public virtual IStandardContent content { get; private set; }
    /// <summary>Null when the trade on offer goes.</summary>
    public virtual ITrade? trade { get; private set; }
    public virtual bool activated { get; private set; }

    public virtual void Inject(IResolver resolver) => _timerService = resolver.Resolve<ITimerService>();

    /// <summary>
    /// A trade is required when tradeActivated is true, as Apply passes it on unchecked. When it is
    /// false, Apply doesn't read the trade and hands over the game time of the deactivation
    /// instead.
    /// </summary>
    public virtual void Initialize(IStandardContent standardContent, ITrade? trade, bool tradeActivated)
    {
        content = standardContent;
        this.trade = trade;
        activated = tradeActivated;
    }

    public virtual void Apply()
    {
        if (activated) content.standardContentSavedData.Activate(trade!);
        else content.standardContentSavedData.Deactivate(_timerService.gameTimestamp);
    }

    public override void ResetAction()
    {
        content = null!;
        trade = null;
        activated = false;
    }
}
