/*
 * Pays a number of finished cycles and moves the saved start of production. Initialize sets the
 * producer, the count and a new random seed; Apply then calculates the payouts, sets the start and
 * grants them, in that order. Generators in AutoCollectState keep the part of the cycle already
 * run, while the others start again from now.
 */
namespace Vantor.Implementation;

/// <summary>Pays finished cycles and begins the next one.</summary>
public abstract class CollectFromBaseCollectorStateAction : GrantPayoutsStateAction
{
    IBaseCollectorEntity _baseCollectorEntity;
    long _count;
    protected ITimerService _timerService;

    public virtual IBaseCollectorEntity baseCollectorEntity => _baseCollectorEntity;
    /// <summary>Cycles collected.</summary>
    public virtual long count => _count;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
    }

    public virtual void Initialize(IBaseCollectorEntity baseCollectorEntity, long count)
    {
        // A count of zero is only logged: Apply still runs, pays nothing and moves the start.
        if (count == 0)
            VantorLog.LogError($"Attempted to collect from IBaseCollectorEntity <b>{baseCollectorEntity.baseCollectorEntityData.id}</b> zero times");
        _randomService.InitializeRandom(_randomService.GetRandomSeed());
        _baseCollectorEntity = baseCollectorEntity;
        _count = count;
    }

    public override void Apply()
    {
        _payoutResults = CalculatePayout(_baseCollectorEntity.payoutEntity);
        // Before the payment, which may change the speed: what is paid was made at the old one.
        SetProductionTime();
        GrantPayouts(_payoutResults, null, true);
    }

    /// <param name="payoutEntity">Null when the content names one that doesn't exist, which was logged.</param>
    protected virtual CurrencyAmount[] CalculatePayout(IPayoutEntity? payoutEntity)
    {
        // payoutAmount already contains the cycles bundled below the shortest duration, so count
        // must not include them again. With 40 per cycle, a count of 3 and a payout entry of 0.5,
        // the result is 60.
        var amount = _baseCollectorEntity.payoutAmount * _count;
        var payouts = payoutEntity?.CalculatePayouts() ?? [];
        for (var i = 0; i < payouts.Length; i++)
            payouts[i].currencyAmount = Amounts.Storable(amount * payouts[i].currencyAmount);
        return payouts;
    }

    protected virtual void SetProductionTime() =>
        _baseCollectorEntity.baseCollectorEntitySavedData.BeginProduction(CalculateGeneratorProductionTimestamp());

    /// <summary>
    /// Time beyond the end of the cycle is not carried over when the start is set to now.
    /// </summary>
    protected virtual long CalculateGeneratorProductionTimestamp() => _timerService.gameTimestamp;

    public override void ResetAction()
    {
        base.ResetAction();
        _baseCollectorEntity = null!;
        _count = 0;
    }
}

public class CollectFromCollectorStateAction : CollectFromBaseCollectorStateAction
{
    public CollectFromCollectorStateAction() =>
        _typesToDispatchAs = [typeof(CollectFromCollectorStateAction), typeof(CollectFromBaseCollectorStateAction)];
}

public class CollectFromGeneratorStateAction : CollectFromBaseCollectorStateAction
{
    public CollectFromGeneratorStateAction() =>
        _typesToDispatchAs = [typeof(CollectFromGeneratorStateAction), typeof(CollectFromBaseCollectorStateAction)];

    public virtual IGeneratorEntity generatorEntity => (IGeneratorEntity)baseCollectorEntity;

    /// <summary>The cycle that is already running goes on.</summary>
    protected override long CalculateGeneratorProductionTimestamp()
    {
        var now = _timerService.gameTimestamp;
        // Only a running AutoCollectState has a collection rhythm to preserve; a collection in
        // another state starts a full cycle.
        if (!generatorEntity.IsAutomated() || generatorEntity.generatorState is not AutoCollectState state) return now;
        var timeStarted = generatorEntity.generatorEntitySavedData.timeStarted;
        // The remainder is the time spent in the unfinished cycle. With now 10500, start 3000 and
        // a collection every 2000, 7500 % 2000 is 1500, so the new start is 9000. The zero check
        // avoids a division by zero.
        return state.collectDuration == 0 ? timeStarted : now - (now - timeStarted) % state.collectDuration;
    }
}
