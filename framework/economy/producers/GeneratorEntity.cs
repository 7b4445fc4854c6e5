/*
 * Runs a producer that pays its base amount once per unit owned and can be automated. Buy,
 * IncrementGeneratorUnit and Automate share one pattern: test whether the step is allowed, then
 * dispatch an action that changes the saved data. A unit purchase comes back through the listener
 * set up in Initialize, which announces newly passed targets and refreshes the payout. Unit count,
 * target index and the automated flag live in the saved data only, so they are read afresh each
 * time. Inject must run before Initialize, and Cleanup ends the entity's use.
 */
namespace Vantor.Implementation;

/// <summary>A room of the ship: its crew units multiply what it pays, and the targets they pass make it a modifier of its own.</summary>
public class GeneratorEntity(string instanceId, string staticDataId) : BaseCollectorEntity(instanceId, staticDataId), IGeneratorEntity, IModifier
{
    /// <summary>Ends the count when units cost nothing.</summary>
    const int MaxUnitsAtOnce = 100_000;

    /// <summary>
    /// Not null between Inject and Cleanup. The fallback made in Inject is never injected itself,
    /// so its target list stays empty: the target index comes out as 0 for any unit count, and
    /// GetAffordableUnitsToNextTarget returns 0.
    /// </summary>
    IGeneratorUnitTargetSequence _generatorUnitTargetSequence;
    IGeneratorEntityData _generatorEntityData;
    IGeneratorEntitySavedData _generatorEntitySavedData;
    IGeneratorBalanceData _generatorBalanceData;
    IGeneratorData _generatorData;
    /// <summary>
    /// Null until Initialize has run, which is why Cleanup stops it conditionally.
    /// </summary>
    ActionListeners? _listeners;

    /// <summary>
    /// This is the id of the static data, so instances of the same definition report the same
    /// modifierId.
    /// </summary>
    public virtual string modifierId => _generatorEntityData.id;
    public virtual IGeneratorUnitTargetSequence generatorUnitTargetSequence => _generatorUnitTargetSequence;
    public virtual IGeneratorEntityData generatorEntityData => _generatorEntityData;
    public virtual IGeneratorEntitySavedData generatorEntitySavedData => _generatorEntitySavedData;
    public virtual IGeneratorBalanceData generatorBalanceData => _generatorBalanceData;
    public virtual IGeneratorData generatorData => _generatorData;
    /// <summary>
    /// A payout of 50 over 2000 milliseconds gives 0.025.
    /// </summary>
    public virtual double payoutAmountPerMillisecond => payoutAmount / duration;
    public virtual double costToAutomate => _generatorBalanceData.costToAutomate;

    /// <summary>
    /// The saved index counts the targets passed. At 0 the generator has no effect as a modifier;
    /// at 2 it uses entry 2 of the modifier data.
    /// </summary>
    public virtual bool canBeApplied => _generatorEntitySavedData.generatorUnitTargetHit > 0;
    public virtual int modifierDataIndex => _generatorEntitySavedData.generatorUnitTargetHit;
    public virtual IModifierDataCollection modifierDataCollection => _generatorBalanceData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        // Resolved before the rest because the balance data, the general data and the target
        // sequence are all found through its ids.
        _generatorEntityData = resolver.Resolve<IGeneratorEntityData>(staticDataId)!;
        _generatorEntitySavedData = resolver.Resolve<IGeneratorEntitySavedData>(instanceId)!;
        _generatorBalanceData = resolver.Resolve<IGeneratorBalanceData>(_generatorEntityData.balanceDataId)!;
        _generatorData = resolver.Resolve<IGeneratorData>(_generatorEntityData.dataId)!;
        // A room whose targets are missing still sells its units.
        _generatorUnitTargetSequence = resolver.Resolve<IEntityLoaderService>()
            .LoadEntity<IGeneratorUnitTargetSequence, IGeneratorUnitTargetSequenceData>(_generatorEntityData.unitTargetSequenceId)
            ?? new GeneratorUnitTargetSequence("", "");
        // Registers the state that InitGeneratorState, ProduceAgain and Automate ask for by its
        // interface.
        AddStates<IAutoCollectState, AutoCollectState>(resolver);
    }

    public override void Initialize()
    {
        base.Initialize();
        // Listens with this entity as the second argument, the same object IncrementGeneratorUnit
        // passes when it dispatches.
        _listeners = new ActionListeners(_actionService).On<IncrementGeneratorUnitStateAction>(HandleGeneratorUnitIncremented, this);
        DispatchInitialized<GeneratorInitializedAction>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Comes before the fields are cleared, because the handler refreshes the payout and so
        // reads the balance and saved data.
        _listeners?.Stop();
        entityLoaderService.UnloadEntity(_generatorUnitTargetSequence);
        _generatorUnitTargetSequence = null!;
        _generatorEntityData = null!;
        _generatorEntitySavedData = null!;
        _generatorBalanceData = null!;
        _generatorData = null!;
        base.Cleanup(entityLoaderService);
    }

    protected override void InitGeneratorState()
    {
        // An automated generator goes straight back to collecting by itself after loading; any
        // other case is left to the base class.
        if (IsBought() && IsAutomated()) EnterFirstState<IAutoCollectState>();
        else base.InitGeneratorState();
    }

    public override void Buy()
    {
        if (!CanBuy()) return;
        // Read before the dispatch, since the purchase can move the saved index. Read afterwards,
        // it would equal the final index and no target would be announced.
        var startingUnitTargetIndex = _generatorEntitySavedData.generatorUnitTargetHit;
        var action = _actionService.Get<BuyGeneratorStateAction>();
        action.Initialize(this);
        _actionService.Dispatch(action, this);
        GeneratorUnitChanged(_generatorEntitySavedData.generatorUnitTargetHit, startingUnitTargetIndex);
        RefreshCache();
        ChangeState<IProduceState>();
    }

    public override void Collect(long count) => Collect<CollectFromGeneratorStateAction>(count);

    protected override void ProduceAgain()
    {
        // Keeps an automated generator in its automatic state instead of starting a cycle that
        // waits for the player.
        if (IsAutomated()) ChangeState<IAutoCollectState>();
        else base.ProduceAgain();
    }

    /// <summary>
    /// A missing state counts as no here, whereas CanIncrementGeneratorUnit lets a missing state
    /// pass.
    /// </summary>
    public virtual bool CanAutomate() => generatorState is { canAutomate: true } && MeetsAutomationUnlockRequirements() && MeetsAutomationCosts();

    public virtual bool IsAutomated() => _generatorEntitySavedData.isAutomated;

    /// <summary>
    /// Turns false once the generator is automated, whatever the player owns, and so does
    /// MeetsAutomationCosts. CanAutomate therefore cannot succeed twice.
    /// </summary>
    public virtual bool MeetsAutomationUnlockRequirements() =>
        !IsAutomated() && MeetsRequirements(_generatorBalanceData.upgradeableCurrencyAutomationRequirements);

    public virtual bool MeetsAutomationCosts() =>
        !IsAutomated() && _currencyService.GetCurrencyAmount(_generatorBalanceData.automateCurrencyId) >= costToAutomate;

    public virtual void Automate()
    {
        if (!CanAutomate()) return;
        var action = _actionService.Get<AutomateGeneratorStateAction>();
        action.Initialize(this);
        _actionService.Dispatch(action, this);
        // By now the dispatched action has set the automated flag, so IsAutomated is already true
        // while this collection runs.
        Collect(1);
        ChangeState<IAutoCollectState>();
    }

    public virtual bool CanIncrementGeneratorUnit(int value)
    {
        if (value < 1)
        {
            VantorLog.LogWarning(new InvalidGeneratorUnitException("Cannot increment generatorUnit by invalid value."));
            return false;
        }
        // Refused only when a state is present and forbids it. The price is summed with modifiers
        // and without exclusions, in the same order as in GetMaxAffordableUnits, so a positive
        // count from that method with the same settings and balance passes this price test.
        return generatorState is not { canIncrementGeneratorUnit: false } && UnitBalance >= SumUnitCosts(value, true, null);
    }

    public virtual void IncrementGeneratorUnit(int value)
    {
        // Tested ahead of CanIncrementGeneratorUnit so that a real attempt with a bad value is
        // logged as an exception, while a mere query only gives a warning.
        if (value < 1)
        {
            VantorLog.LogException(new InvalidGeneratorUnitException("Attempting to increment generatorUnit by invalid value."));
            return;
        }
        if (!CanIncrementGeneratorUnit(value)) return;
        var action = _actionService.Get<IncrementGeneratorUnitStateAction>();
        action.Initialize(this, value);
        // Nothing follows because the rest happens in the listener: HandleGeneratorUnitIncremented
        // deals with the targets and the payout.
        _actionService.Dispatch(action, this);
    }

    public virtual int GetAffordableUnitsToNextTarget(bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        // The number of targets passed is also the index of the next one. With targets at 10 and
        // 25 and 12 units owned, the index is 1 and the cap becomes 25 - 12 = 13. Past the last
        // target the result is 0.
        var next = _generatorEntitySavedData.generatorUnitTargetHit;
        var targets = _generatorUnitTargetSequence.generatorUnitTargets;
        return next >= targets.Length
            ? 0
            : GetMaxAffordableUnits(applyModifiers, targets[next].generatorUnitAmount - _generatorEntitySavedData.generatorUnit, excludedModifiers);
    }

    /// <summary>
    /// A maxCap of -1 asks for as many units as the balance allows, up to MaxUnitsAtOnce; anything
    /// lower gives 0.
    /// </summary>
    public virtual int GetMaxAffordableUnits(bool applyModifiers, int maxCap, IModifier[]? excludedModifiers = null)
    {
        var balance = UnitBalance;
        // Written as a negated comparison so that a balance of NaN also ends here, as does a
        // negative one.
        if (!(balance >= 0) || maxCap < -1) return 0;
        if (maxCap is -1 or > MaxUnitsAtOnce) maxCap = MaxUnitsAtOnce;
        // Added up in the same order as the price of several units, or the two would differ by a rounding.
        var sum = 0.0;
        // With a base cost of 10, a coefficient of 1.5, one unit owned, no modifiers and a balance
        // of 40, the units cost 15, 18 and 22. The sums are 15, 33 and 55; the third exceeds 40,
        // so the result is 2.
        for (var units = 0; units < maxCap; units++)
        {
            sum += GetSingleGeneratorUnitCost(_generatorEntitySavedData.generatorUnit + units, applyModifiers, excludedModifiers);
            // At this point units is the number already paid for, without the one just added. The
            // negated form also stops on a sum of NaN.
            if (!(sum <= balance)) return units;
        }
        return maxCap;
    }

    public virtual double GetIncrementGeneratorUnitCost(int unitsToIncrease, bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        // Storable is applied once to the total, not to each unit. CanIncrementGeneratorUnit
        // compares the plain sum.
        if (unitsToIncrease >= 1) return Amounts.Storable(SumUnitCosts(unitsToIncrease, applyModifiers, excludedModifiers));
        VantorLog.LogException(new InvalidGeneratorUnitException(
            "Attempting to get the cost of an invalid generatorUnit value. Has the Generator been purchased?"));
        return 0;
    }

    double UnitBalance => _currencyService.GetCurrencyAmount(_generatorBalanceData.generatorUnitCurrencyId);

    double SumUnitCosts(int count, bool applyModifiers, IModifier[]? excludedModifiers)
    {
        var sum = 0.0;
        for (var i = 0; i < count; i++)
            sum += GetSingleGeneratorUnitCost(_generatorEntitySavedData.generatorUnit + i, applyModifiers, excludedModifiers);
        return sum;
    }

    /// <summary>
    /// generatorUnit is the number owned before the unit in question is bought, so the price of the
    /// second unit is asked for with 1.
    /// </summary>
    protected virtual double GetSingleGeneratorUnitCost(int generatorUnit, bool applyModifiers, IModifier[]? excludedModifiers)
    {
        // Rounded up before the modifiers, and not again after them: a discount must show at once.
        var cost = GetSingleGeneratorUnitCost(_generatorBalanceData.baseGeneratorUnitCost, generatorUnit, _generatorBalanceData.rampingCoefficient);
        if (applyModifiers) _modifierService.ApplyModifiers<GeneratorUnitCostModifierFormula>(this, ref cost, excludedModifiers);
        return cost;
    }

    protected virtual double GetSingleGeneratorUnitCost(double baseCost, int generatorUnit, double rampingCoefficient)
    {
        // Only the part above the base cost grows by the coefficient. With a base of 10 and a
        // coefficient of 1.5, owning 1 gives 0.5 * 10 + 10 = 15, and owning 2 gives 0.5 * 15 + 10
        // = 17.5, rounded up to 18. A coefficient of 1 keeps the price flat. With no unit owned
        // there is no price: the first comes from Buy, and this logs and returns 0.
        if (generatorUnit > 0) return Math.Ceiling((rampingCoefficient - 1) * (Math.Pow(rampingCoefficient, generatorUnit - 1) * baseCost) + baseCost);
        VantorLog.LogException(new InvalidGeneratorUnitException("Attempting to get increment progression cost when the current generator unit is 0"));
        return 0;
    }

    /// <summary>
    /// Both indexes are filled in by the action's Apply, which must have run before this handler is
    /// called.
    /// </summary>
    protected virtual void HandleGeneratorUnitIncremented(IncrementGeneratorUnitStateAction action) =>
        GeneratorUnitChanged(action.finalUnitTargetIndex, action.startingUnitTargetIndex);

    protected virtual void GeneratorUnitChanged(int finalUnitTargetIndex, int startingUnitTargetIndex)
    {
        if (startingUnitTargetIndex < finalUnitTargetIndex)
        {
            // Goes out first because its Apply saves the new index. Whoever reacts to the second
            // action then reads the new modifierDataIndex.
            var targetHit = _actionService.Get<GeneratorUnitTargetHitStateAction>();
            targetHit.Initialize(this, startingUnitTargetIndex, finalUnitTargetIndex);
            _actionService.Dispatch(targetHit, this);

            var indexChanged = _actionService.Get<GeneratorModifierIndexChangedAction>();
            indexChanged.modifier = this;
            indexChanged.generatorEntity = this;
            indexChanged.previousIndex = startingUnitTargetIndex;
            indexChanged.newIndex = finalUnitTargetIndex;
            _actionService.Dispatch(indexChanged, this);
        }
        // Needed even when no target was passed, since each unit raises the payout. It comes last
        // so that the new modifier index is already in force.
        RefreshPayout();
    }

    /// <summary>
    /// A base of 5 with 12 units gives 60 before modifiers.
    /// </summary>
    protected override double GetUnmodifiedPayout() => _generatorBalanceData.basePayoutAmount * _generatorEntitySavedData.generatorUnit;

    protected override void GetModifiedPayout(ref double payout, IModifier[]? excludedModifiers) =>
        _modifierService.ApplyModifiers<GeneratorPayoutModifierFormula>(this, ref payout, excludedModifiers);

    protected override void GetModifiedSpeed(ref double speed, IModifier[]? excludedModifiers) =>
        _modifierService.ApplyModifiers<GeneratorSpeedModifierFormula>(this, ref speed, excludedModifiers);

    /// <summary>
    /// Has to use the same formula types as GetModifiedPayout and GetModifiedSpeed, or the answer
    /// would not match what is applied.
    /// </summary>
    protected override bool ModifierAffectsPay(IModifier modifier) => ModifierAffectsCategoryType<GeneratorPayoutModifierFormula>(modifier);
    protected override bool ModifierAffectsSpeed(IModifier modifier) => ModifierAffectsCategoryType<GeneratorSpeedModifierFormula>(modifier);

    protected override void SendStateChangedAction(IGeneratorState? previousState) => DispatchStateChanged<GeneratorStateChangedAction>(previousState);
    protected override void SendPayoutChangedAction(double previousPayout) => DispatchPayoutChanged<GeneratorPayoutChangedAction>(previousPayout);
    protected override void SendSpeedChangedAction(double previousSpeed) => DispatchSpeedChanged<GeneratorSpeedChangedAction>(previousSpeed);
}
