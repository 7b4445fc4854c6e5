/*
 * Runs a producer that pays a fixed base amount per cycle, with modifiers applied on top. Inject
 * has to come first, because it resolves the balance data that Buy and the payout calculation
 * read. Buy dispatches the purchase and then picks the first state. The overrides further down
 * plug the collector's own action and formula types into the shared logic of the base class.
 */
namespace Vantor.Implementation;

public class CollectorEntity(string instanceId, string staticDataId) : BaseCollectorEntity(instanceId, staticDataId), ICollectorEntity
{
    ICollectorEntityData _collectorEntityData;
    ICollectorBalanceData _collectorBalanceData;
    ICollectorData _collectorData;

    public virtual ICollectorEntityData collectorEntityData => _collectorEntityData;
    public virtual ICollectorBalanceData collectorBalanceData => _collectorBalanceData;
    public virtual ICollectorData collectorData => _collectorData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        // Has to be resolved first: it supplies the ids for the two lookups below.
        _collectorEntityData = resolver.Resolve<ICollectorEntityData>(staticDataId)!;
        _collectorBalanceData = resolver.Resolve<ICollectorBalanceData>(_collectorEntityData.balanceDataId)!;
        _collectorData = resolver.Resolve<ICollectorData>(_collectorEntityData.dataId)!;
    }

    public override void Initialize()
    {
        base.Initialize();
        DispatchInitialized<CollectorInitializedAction>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // From here on the payout and Buy can no longer be worked out, as both read the balance
        // data.
        _collectorEntityData = null!;
        _collectorBalanceData = null!;
        _collectorData = null!;
        base.Cleanup(entityLoaderService);
    }

    public override void Buy()
    {
        if (!CanBuy()) return;
        var action = _actionService.Get<BuyCollectorStateAction>();
        action.Initialize(this);
        _actionService.Dispatch(action, this);
        RefreshCache();
        // With canCollectOnBuy set, the first payout is ready at once; otherwise a whole cycle has
        // to run first.
        if (_collectorBalanceData.canCollectOnBuy) ChangeState<WaitToCollectState>();
        else ChangeState<IProduceState>();
    }

    public override void Collect(long count) => Collect<CollectFromCollectorStateAction>(count);

    /// <summary>
    /// No unit count enters here, unlike in GeneratorEntity, so only modifiers can move the payout
    /// away from this amount.
    /// </summary>
    protected override double GetUnmodifiedPayout() => _collectorBalanceData.basePayoutAmount;

    protected override void GetModifiedPayout(ref double payout, IModifier[]? excludedModifiers) =>
        _modifierService.ApplyModifiers<CollectorPayoutModifierFormula>(this, ref payout, excludedModifiers);

    protected override void GetModifiedSpeed(ref double speed, IModifier[]? excludedModifiers) =>
        _modifierService.ApplyModifiers<CollectorSpeedModifierFormula>(this, ref speed, excludedModifiers);

    /// <summary>
    /// Must name the same formula as GetModifiedPayout, and the next line the same as
    /// GetModifiedSpeed. Otherwise the answer would not match the modifiers that are really
    /// applied.
    /// </summary>
    protected override bool ModifierAffectsPay(IModifier modifier) => ModifierAffectsCategoryType<CollectorPayoutModifierFormula>(modifier);
    protected override bool ModifierAffectsSpeed(IModifier modifier) => ModifierAffectsCategoryType<CollectorSpeedModifierFormula>(modifier);

    protected override void SendStateChangedAction(IGeneratorState? previousState) => DispatchStateChanged<CollectorStateChangedAction>(previousState);
    protected override void SendPayoutChangedAction(double previousPayout) => DispatchPayoutChanged<CollectorPayoutChangedAction>(previousPayout);
    protected override void SendSpeedChangedAction(double previousSpeed) => DispatchSpeedChanged<CollectorSpeedChangedAction>(previousSpeed);
}
