/*
 * Carries out the changes a generator asks for: buying units, recording passed targets and
 * automating. The entity gets an action from the action service, fills it with Initialize and
 * dispatches it; Apply then takes the currency and changes the saved data, and ResetAction empties
 * the object. Whether a step is allowed is tested in the entity beforehand and not again here.
 * Buying units only works out the new target index, and the entity then dispatches the target
 * action to save it and grant the rewards.
 */
namespace Vantor.Implementation;

/// <summary>Buys crew units.</summary>
public class IncrementGeneratorUnitStateAction : BaseAction, IStateAction
{
    IGeneratorEntity _generatorEntity;
    ICurrencyService _currencyService;

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;
    public virtual int value { get; private set; }
    /// <summary>
    /// This and the final index are valid only between Apply and ResetAction; the entity compares
    /// them to see whether a target was passed.
    /// </summary>
    public virtual int startingUnitTargetIndex { get; private set; }
    public virtual int finalUnitTargetIndex { get; private set; }

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Initialize(IGeneratorEntity generatorEntity, int value)
    {
        _generatorEntity = generatorEntity;
        this.value = value;
    }

    /// <summary>Leaves the saved target index alone: <see cref="GeneratorUnitTargetHitStateAction"/> moves it and pays the targets.</summary>
    public virtual void Apply()
    {
        // Must come before the units are added, because the price depends on the number owned.
        // With a base cost of 10 and a coefficient of 1.5, the second unit costs 15; charged
        // afterwards, it would cost 18.
        PayForIncrement();
        var savedData = _generatorEntity.generatorEntitySavedData;
        startingUnitTargetIndex = savedData.generatorUnitTargetHit;
        savedData.IncrementGeneratorUnit(value);
        // Worked out from the new unit count. With targets at 10 and 25, going from 8 to 11 units
        // moves the index from 0 to 1.
        finalUnitTargetIndex = _generatorEntity.generatorUnitTargetSequence.GetGeneratorUnitTargetIndex(savedData.generatorUnit);
    }

    protected virtual void PayForIncrement()
    {
        var context = new AnalyticsContext();
        context.currencyOutContext.Source = AnalyticsContext.SourceAddCustomers;
        context.currencyOutContext.SubSource = _generatorEntity.staticDataId;
        context.currencyOutContext.ItemAmount = value;
        // Charges the price with modifiers and no exclusions, the terms on which
        // CanIncrementGeneratorUnit compared it with the balance.
        _currencyService.RemoveCurrencyAmount(_generatorEntity.generatorBalanceData.generatorUnitCurrencyId,
            _generatorEntity.GetIncrementGeneratorUnitCost(value, true), context);
    }

    public override void ResetAction()
    {
        // Drops the entity and the numbers so that none carry over into a later use. The currency
        // service is kept, as it does not belong to one purchase.
        _generatorEntity = null!;
        value = startingUnitTargetIndex = finalUnitTargetIndex = 0;
    }
}

/// <summary>Remembers the unit targets passed and grants their rewards.</summary>
public class GeneratorUnitTargetHitStateAction : GrantRewardStateAction
{
    IGeneratorEntity _generatorEntity;

    /// <summary>
    /// Dispatched under both types, so listeners for rewards in general hear of it as well as those
    /// for unit targets.
    /// </summary>
    public GeneratorUnitTargetHitStateAction() => _typesToDispatchAs = [typeof(GeneratorUnitTargetHitStateAction), typeof(GrantRewardStateAction)];

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;
    public virtual int startingUnitTargetIndex { get; private set; }
    public virtual int finalUnitTargetIndex { get; private set; }

    public virtual void Initialize(IGeneratorEntity generatorEntity, int startingUnitTargetIndex, int finalUnitTargetIndex)
    {
        // An empty or reversed range is logged but still stored; the loop in Apply then finds no
        // rewards.
        if (startingUnitTargetIndex >= finalUnitTargetIndex)
            VantorLog.LogException(new ArgumentOutOfRangeException(nameof(startingUnitTargetIndex),
                "startingUnitTargetIndex cannot be equal to or greater than finalUnitTargetIndex"));
        _generatorEntity = generatorEntity;
        this.startingUnitTargetIndex = startingUnitTargetIndex;
        this.finalUnitTargetIndex = finalUnitTargetIndex;
    }

    public override void Apply()
    {
        // Saved before the rewards are granted, so anything that reacts to them already sees the
        // new index.
        _generatorEntity.generatorEntitySavedData.SetGeneratorUnitTargetHit(finalUnitTargetIndex);

        var rewardIds = new List<string>();
        // The final index is not included: going from 0 to 2 grants the rewards of targets 0 and
        // 1. One large purchase can thus pay for several targets.
        for (var i = startingUnitTargetIndex; i < finalUnitTargetIndex; i++)
            if (_generatorEntity.generatorUnitTargetSequence.GetGeneratorUnitTarget(i) is { } target)
                rewardIds.Add(target.rewardId);

        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceBreakpoint;
        context.currencyInContext.ItemType = AnalyticsContext.ItemTypeBusiness;
        context.currencyInContext.ItemName = _generatorEntity.generatorData.id;
        context.currencyInContext.ItemAmount = _generatorEntity.generatorEntitySavedData.generatorUnit;
        // Hands over the rewards together in one call, with one random seed for the whole group.
        GrantRewards([.. rewardIds], _randomService.GetRandomSeed(), context);
    }

    public override void ResetAction()
    {
        base.ResetAction();
        _generatorEntity = null!;
        startingUnitTargetIndex = finalUnitTargetIndex = 0;
    }
}

public class AutomateGeneratorStateAction : BaseAction, IStateAction
{
    IGeneratorEntity _generatorEntity;
    ICurrencyService _currencyService;

    public virtual IGeneratorEntity generatorEntity => _generatorEntity;

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    public virtual void Initialize(IGeneratorEntity generatorEntity) => _generatorEntity = generatorEntity;

    public virtual void Apply()
    {
        var context = new AnalyticsContext();
        context.currencyOutContext.Source = AnalyticsContext.SourceAutoCollect;
        context.currencyOutContext.SubSource = _generatorEntity.generatorData.id;
        _currencyService.RemoveCurrencyAmount(_generatorEntity.generatorBalanceData.automateCurrencyId, _generatorEntity.costToAutomate, context);
        // Sets the flag behind IsAutomated, which GeneratorEntity.Automate relies on when it goes
        // on to collect and change state.
        _generatorEntity.generatorEntitySavedData.Automate();
    }

    public override void ResetAction() => _generatorEntity = null!;
}
