/*
 * Runs a producer as a state machine over static records, saved data and cached values. Inject
 * resolves the records and states, Initialize fills the caches and enters the first state, and
 * Cleanup undoes both, so they must be called in that order. A ModifierAction recalculates payout
 * or duration, and a changed duration also recalculates the payout, since very short cycles are
 * paid in bundles. Collect dispatches an action that pays, then moves on to the next cycle through
 * ChangeState. Subclasses supply the formulas, the purchase and the concrete action types.
 */
namespace Vantor.Implementation;

/// <summary>Base of generators and collectors: their values with modifiers, their states, and who may buy them.</summary>
public abstract class BaseCollectorEntity(string instanceId, string staticDataId) : IBaseCollectorEntity
{
    protected IActionService _actionService;
    ActionListeners? _listeners;
    protected ICurrencyService _currencyService;
    protected IModifierService _modifierService;

    IBaseCollectorEntityData _baseCollectorEntityData;
    IBaseCollectorEntitySavedData _baseCollectorEntitySavedData;
    IBaseCollectorData _baseCollectorData;
    IBaseCollectorBalanceData _baseCollectorBalanceData;
    IGeneratorState? _generatorState;
    /// <summary>
    /// Milliseconds, rounded and never below MinimumDuration once RefreshSpeed has run.
    /// </summary>
    long _durationCache;
    /// <summary>
    /// Payout of one cached duration, with the bundled short cycles already counted in.
    /// </summary>
    double _payoutAmountCache;
    IPayoutEntity _payoutEntity;
    /// <summary>
    /// Keyed by contract and by class; the two keys of a kind are meant to lead to different
    /// instances.
    /// </summary>
    readonly Dictionary<Type, IGeneratorState> _generatorStates = [];
    /// <summary>
    /// Holds 0 while the exact duration is not below the shortest; CollectMultiplier shows that as
    /// 1.
    /// </summary>
    long _collectMultiplier;
    /// <summary>
    /// True only while a collect action is being dispatched; it keeps Collect from entering itself.
    /// </summary>
    bool _isBeingPaid;

    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual IBaseCollectorEntityData baseCollectorEntityData => _baseCollectorEntityData;
    public virtual IBaseCollectorEntitySavedData baseCollectorEntitySavedData => _baseCollectorEntitySavedData;
    public virtual IBaseCollectorData baseCollectorData => _baseCollectorData;
    public virtual IBaseCollectorBalanceData baseCollectorBalanceData => _baseCollectorBalanceData;
    public virtual IModifiableData modifiableData => _baseCollectorData;
    public virtual IGeneratorState? generatorState => _generatorState;
    public virtual string generatorStateType => _generatorState?.generatorStateType ?? "Null";
    public virtual long duration => _durationCache;
    public virtual double payoutAmount => _payoutAmountCache;
    public virtual IPayoutEntity payoutEntity => _payoutEntity;
    public virtual double costToBuy => _baseCollectorBalanceData.costToBuy;
    public virtual long MinimumDuration => BaseCollectorBalanceData.MIN_DURATION;
    /// <summary>Cycles that are paid as one, because the modifiers make them shorter than the shortest.</summary>
    public long CollectMultiplier => Math.Max(1, _collectMultiplier);

    /// <summary>
    /// The order matters: the entity record gives the ids of the data and balance records, and the
    /// balance record gives the id of the payout. Saved data is found by instanceId and static data
    /// by staticDataId, so instances can share records and still keep their own progress.
    /// </summary>
    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _modifierService = resolver.Resolve<IModifierService>();
        _baseCollectorEntityData = resolver.Resolve<IBaseCollectorEntityData>(staticDataId)!;
        _baseCollectorEntitySavedData = resolver.Resolve<IBaseCollectorEntitySavedData>(instanceId)!;
        _baseCollectorData = resolver.Resolve<IBaseCollectorData>(_baseCollectorEntityData.dataId)!;
        _baseCollectorBalanceData = resolver.Resolve<IBaseCollectorBalanceData>(_baseCollectorEntityData.balanceDataId)!;
        _payoutEntity = resolver.Resolve<IPayoutEntity>(_baseCollectorBalanceData.payoutEntityId)!;
        AddStates<IProduceState, ProduceState>(resolver);
        AddStates<IWaitToBuyState, WaitToBuyState>(resolver);
        AddStates<IWaitToCollectState, WaitToCollectState>(resolver);
    }

    /// <summary>Adds two states of one kind, so that a change from one key to the other leaves the state and enters it anew.</summary>
    protected void AddStates<TContract, TClass>(IResolver resolver) where TContract : class, IGeneratorState where TClass : TContract
    {
        // Both lines resolve the contract, and TClass is only the second key. If the resolver
        // returned one shared instance, ChangeState would see no change between the keys and stop.
        _generatorStates[typeof(TContract)] = resolver.Resolve<TContract>();
        _generatorStates[typeof(TClass)] = resolver.Resolve<TContract>();
    }

    /// <summary>
    /// The state comes last because entering it may start a timer from the duration, which is 0
    /// until RefreshSpeed has run.
    /// </summary>
    public virtual void Initialize()
    {
        _listeners = new ActionListeners(_actionService).On<ModifierAction>(OnModifierAction);
        RefreshPayout();
        RefreshSpeed();
        InitGeneratorState();
    }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Listening stops first, so that no modifier triggers a refresh during the teardown. The
        // state is left before the references are cleared, as its Exit may still need them;
        // AutoCollectState gives up its timer there.
        _listeners?.Stop();
        _generatorState?.Exit(null);
        _generatorState = null;
        _generatorStates.Clear();
        _baseCollectorEntityData = null!;
        _baseCollectorEntitySavedData = null!;
        _baseCollectorData = null!;
        _baseCollectorBalanceData = null!;
        _payoutEntity = null!;
        _actionService = null!;
        _currencyService = null!;
        _modifierService = null!;
        _collectMultiplier = 0;
    }

    protected virtual void OnModifierAction(ModifierAction action)
    {
        // The tests are independent, since one modifier may affect both values.
        if (ModifierAffectsPay(action.modifier)) RefreshPayout();
        if (ModifierAffectsSpeed(action.modifier)) RefreshSpeed();
    }

    /// <summary>
    /// A missing state counts as not buyable, so this is false before Initialize and after Cleanup.
    /// </summary>
    public virtual bool CanBuy() => _generatorState is { canBuy: true } && MeetsBuyUnlockRequirements() && MeetsBuyCosts();

    /// <summary>
    /// Having exactly the price is enough; once bought, the answer is false whatever the balance.
    /// </summary>
    public virtual bool MeetsBuyCosts() => !IsBought() && _currencyService.GetCurrencyAmount(_baseCollectorBalanceData.buyCurrencyId) >= costToBuy;

    public virtual bool MeetsBuyUnlockRequirements() => !IsBought() && MeetsRequirements(_baseCollectorBalanceData.upgradeableCurrencyBuyRequirements);

    /// <summary>
    /// An empty list is met. A currency that can't be found or isn't obtained fails its
    /// requirement, and a level equal to the required one passes.
    /// </summary>
    protected bool MeetsRequirements(UpgradeableCurrencyRequirement[] requirements) =>
        Array.TrueForAll(requirements, requirement =>
            _currencyService.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId) is { obtained: true } currency
            && currency.level >= requirement.upgradeableCurrencyLevel);

    public virtual bool IsBought() => _baseCollectorEntitySavedData.isPurchased;

    public virtual bool CanCollect() => _generatorState is { canCollect: true };

    protected void Collect<TAction>(long count) where TAction : CollectFromBaseCollectorStateAction
    {
        // A payment may change this producer's speed, and so end the very cycle that it pays.
        if (_isBeingPaid || !CanCollect()) return;
        // The action is filled before the flag is set, so an exception in Initialize can't leave
        // the producer locked.
        var action = _actionService.Get<TAction>();
        action.Initialize(this, count);
        _isBeingPaid = true;
        try
        {
            _actionService.Dispatch(action, this);
        }
        finally
        {
            // Cleared before ProduceAgain, or a collection started by the state entered there
            // would be refused.
            _isBeingPaid = false;
            // The next cycle begins also when a listener has failed, or this one could be collected again.
            ProduceAgain();
        }
    }

    protected virtual void ProduceAgain() => ChangeState<IProduceState>();

    /// <summary>
    /// Changes the state in a fixed order: the old state exits while it is still current, the new
    /// one is current before its Enter runs, and listeners are told last. A type without a
    /// registered state is logged and leaves the current state running.
    /// </summary>
    public virtual void ChangeState<T>() where T : class, IGeneratorState
    {
        if (!_generatorStates.TryGetValue(typeof(T), out var nextState))
        {
            VantorLog.LogError($"The IGeneratorState with type {typeof(T)} cannot be found in the IGeneratorEntity. ChangeState has been aborted.");
            return;
        }
        // The same instance is neither left nor entered again; to restart a kind of state, use its
        // other key.
        if (nextState == _generatorState) return;
        var previousState = _generatorState;
        previousState?.Exit(nextState);
        _generatorState = nextState;
        nextState.Enter(this, previousState);
        SendStateChangedAction(previousState);
    }

    /// <summary>
    /// Works out the payout afresh without touching the caches, so it can also answer what the
    /// payout would be without certain modifiers. Example: a payout of 10 at an exact duration of
    /// 0.25 ms gives 10 * 4 = 40 for each cycle of 1 ms; at 1 ms or longer the factor is 1.
    /// </summary>
    public virtual double GetPayoutAmount(bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        var payout = GetUnmodifiedPayout();
        if (applyModifiers) GetModifiedPayout(ref payout, excludedModifiers);
        return payout * Math.Max(1, GetCollectMultiplier(GetExactDuration(applyModifiers, excludedModifiers)));
    }

    public virtual long GetDuration(bool applyModifiers, IModifier[]? excludedModifiers = null)
    {
        var speed = GetExactDuration(applyModifiers, excludedModifiers);
        // Zero and negative durations end here too. The payout lost by lengthening the cycle is
        // made up by GetCollectMultiplier.
        if (speed < MinimumDuration)
        {
            VantorLog.Log($"Generator (id: {instanceId}) has a duration <b>speed: {speed}</b> less than the <b>MIN_DURATION: {MinimumDuration}</b>. "
                + $"Returning value of <b>MIN_DURATION: {MinimumDuration}</b>");
            return MinimumDuration;
        }
        // Math.Round takes halves to the even number: 2.5 becomes 2 and 3.5 becomes 4.
        var rounded = Math.Round(speed);
        // As a double, long.MaxValue is 2 to the power of 63, so only smaller values can be cast.
        // NaN fails this comparison and the one above, and so returns MaxValue.
        if (rounded < long.MaxValue) return (long)rounded;
        VantorLog.LogError($"Returning value <b>speed: {speed}</b> is outside the range of the type <b>Int64</b> for "
            + $"<b>{GetType().Name}: {_baseCollectorBalanceData.id}</b>. Returning <b>MaxValue : {long.MaxValue}</b> instead.");
        return long.MaxValue;
    }

    double GetExactDuration(bool applyModifiers, IModifier[]? excludedModifiers)
    {
        // Stays a double, because the fraction below one millisecond decides how many cycles are
        // bundled.
        double speed = _baseCollectorBalanceData.baseDuration;
        if (applyModifiers) GetModifiedSpeed(ref speed, excludedModifiers);
        return speed;
    }

    /// <summary>Whole cycles that fit into the shortest one; 0 when the duration is long enough.</summary>
    long GetCollectMultiplier(double speed)
    {
        // Written as a negation so that NaN also gives 0.
        if (!(speed < MinimumDuration)) return 0;
        // The 1 is the shortest cycle in milliseconds and must follow MIN_DURATION. Fractions are
        // cut off: 0.4 gives 2.5 and so 2 cycles. The comparison keeps a tiny duration from
        // overflowing the cast.
        if (speed > 0) return 1 / speed < long.MaxValue ? (long)(1 / speed) : long.MaxValue;
        VantorLog.Log($"<b>_collectMultiplier: {_collectMultiplier}</b> is outside the range of the type <b>Int64</b> for "
            + $"<b>{GetType().Name}: {_baseCollectorData.id}</b>. Setting value to <b>MaxValue : {long.MaxValue}</b> instead.");
        return long.MaxValue;
    }

    public virtual void RefreshCache()
    {
        RefreshPayout();
        RefreshSpeed();
    }

    public virtual void RefreshPayout()
    {
        var previousPayout = _payoutAmountCache;
        // The stored form is what gets compared, so a change that Amounts.Storable removes is not
        // announced. The cache is written before the action is sent, because DispatchPayoutChanged
        // reads the current payout from it.
        _payoutAmountCache = Amounts.Storable(GetPayoutAmount(true));
        if (_payoutAmountCache != previousPayout) SendPayoutChangedAction(previousPayout);
        else if (_payoutAmountCache > 0)
            VantorLog.Log($"GeneratorEntity with instance id {instanceId} and staticDataId {staticDataId}'s payout is modified. "
                + "However, the cached value didn't change.");
    }

    public virtual void RefreshSpeed()
    {
        var previousSpeed = _durationCache;
        var previousMultiplier = _collectMultiplier;
        _durationCache = GetDuration(true);
        // A cached duration of 1 is ambiguous, so the exact one decides: 1.3 rounds to 1 and needs
        // no bundling, while 0.4 is raised to 1 and bundles 2. Going from 0.4 to 0.2 keeps the
        // duration at 1 but raises the multiplier from 2 to 5, which is why both are compared
        // below.
        _collectMultiplier = _durationCache > MinimumDuration ? 0 : GetCollectMultiplier(GetExactDuration(true, null));
        // First, as the new duration may end the running cycle at once.
        if (_durationCache != previousSpeed || _collectMultiplier != previousMultiplier) RefreshPayout();
        // Runs even when the duration is unchanged; there is no state yet during the first
        // Initialize.
        _generatorState?.RefreshTimer();
        if (_durationCache != previousSpeed) SendSpeedChangedAction(previousSpeed);
        else if (previousSpeed >= 1)
            VantorLog.Log($"{GetType().Name} with instance id {instanceId} and staticDataId {staticDataId}'s speed is modified. "
                + "However, the cached value didn't change.");
    }

    /// <summary>
    /// The saved purchase alone picks the first state; subclasses with more states can override
    /// this.
    /// </summary>
    protected virtual void InitGeneratorState()
    {
        if (IsBought()) EnterFirstState<IProduceState>();
        else EnterFirstState<IWaitToBuyState>();
    }

    /// <summary>Enters a state without telling anybody: nothing has changed, the producer only begins to exist.</summary>
    protected void EnterFirstState<T>() where T : IGeneratorState
    {
        // Normally null here, which a state can read as a resumed session: AutoCollectState then
        // counts from the saved start instead of from now. Unlike ChangeState, a missing key
        // throws.
        var previousState = _generatorState;
        _generatorState = _generatorStates[typeof(T)];
        _generatorState.Enter(this, previousState);
    }

    /// <summary>
    /// Compares ids and not references, so another object with the same modifierId also matches.
    /// </summary>
    protected virtual bool ModifierAffectsCategoryType<T>(IModifier modifier) where T : class, IModifierFormula =>
        Array.Exists(_modifierService.GetModifiersAffectingModifiable<T>(this), filed => filed.modifierId == modifier.modifierId);

    public abstract void Buy();
    public abstract void Collect(long count);
    protected abstract double GetUnmodifiedPayout();
    /// <summary>
    /// Changes the value in place; modifiers in excludedModifiers are to be left out, and null
    /// excludes none.
    /// </summary>
    protected abstract void GetModifiedPayout(ref double payout, IModifier[]? excludedModifiers);
    protected abstract void GetModifiedSpeed(ref double speed, IModifier[]? excludedModifiers);
    protected abstract void SendStateChangedAction(IGeneratorState? previousState);
    protected abstract void SendPayoutChangedAction(double previousPayout);
    protected abstract void SendSpeedChangedAction(double previousSpeed);
    protected abstract bool ModifierAffectsPay(IModifier modifier);
    protected abstract bool ModifierAffectsSpeed(IModifier modifier);

    /// <summary>
    /// The action is filled completely before the dispatch, since listeners read it during that
    /// call. The previous state is null when there was none.
    /// </summary>
    protected void DispatchStateChanged<TAction>(IGeneratorState? previousState) where TAction : BaseCollectorStateChangedAction
    {
        var action = _actionService.Get<TAction>();
        action.baseCollectorEntity = this;
        action.previousState = previousState!;
        _actionService.Dispatch(action, this);
    }

    protected void DispatchPayoutChanged<TAction>(double previousPayout) where TAction : BaseCollectorPayoutChangedAction
    {
        var action = _actionService.Get<TAction>();
        action.baseCollectorEntity = this;
        action.previousPayout = previousPayout;
        action.currentPayout = payoutAmount;
        _actionService.Dispatch(action, this);
    }

    /// <summary>
    /// Both speeds are durations in milliseconds, so a smaller number means faster. The current one
    /// comes from the cache, which must already hold the new value.
    /// </summary>
    protected void DispatchSpeedChanged<TAction>(double previousSpeed) where TAction : BaseCollectorSpeedChangedAction
    {
        var action = _actionService.Get<TAction>();
        action.baseCollectorEntity = this;
        action.previousSpeed = previousSpeed;
        action.currentSpeed = duration;
        _actionService.Dispatch(action, this);
    }

    protected void DispatchInitialized<TAction>() where TAction : BaseCollectorInitializedAction
    {
        var action = _actionService.Get<TAction>();
        action.baseCollectorEntity = this;
        _actionService.Dispatch(action, this);
    }
}
