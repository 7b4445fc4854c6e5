/*
 * Loads the extras of the content the user currently plays and keeps its trades going in a loop of
 * wait and offer. Inject must come first, as it finds the content and loads the entities;
 * Initialize then unlocks the trunk, restores or times the trade and starts listening. When the
 * timer ends, RefreshTrade offers a random valid trade or waits again, and an answer to the offer
 * restarts the timer. The offer itself is kept in the content's saved data, which this class
 * changes by dispatching a toggle action.
 */
namespace Vantor.Implementation;

/// <summary>
/// The features of a standard content beside its stages: collectors, the timer trunk, the ad boost, prices for missing
/// resources, and trades. A trade is offered one cooldown after the last one ended, and stays until it is answered.
/// </summary>
public class StandardContentFeatures : IStandardContentFeatures, IInjectable, ITimerListener
{
    /// <summary>
    /// Null before a successful Inject and after Cleanup. Initialize, RefreshTrade and Cleanup test
    /// it and return early, so a failed Inject leaves the object idle instead of failing on the
    /// missing services.
    /// </summary>
    IStandardContent? _standardContent;
    IExchangeRateMultiplier? _softCurrencyRateMultiplier;
    IExchangeRateMultiplier? _upgradeableCurrencyRateMultiplier;
    /// <summary>Runs until the next trade is offered; null while one is on offer.</summary>
    ITimerSubscription? _timerSubscription;
    ICollectorEntity[] _collectorEntities = [];
    ITimerTrunk? _timerTrunk;
    ITrade[] _trades = [];
    ITimedBoost? _videoAdBoost;
    float _tradeTimerProgression;
    ITimerService _timerService;
    ITradeService _tradeService;
    IActionService _actionService;
    ActionListeners? _listeners;

    protected IStandardContent standardContent => _standardContent!;
    protected IStandardContentData standardContentData => standardContent.standardContentData;
    protected IStandardContentSavedData standardContentSavedData => standardContent.standardContentSavedData;

    public virtual IExchangeRateMultiplier? softCurrencyMissingResourcesMultiplier => _softCurrencyRateMultiplier;
    public virtual IExchangeRateMultiplier? upgradeableCurrencyMissingResourcesMultiplier => _upgradeableCurrencyRateMultiplier;
    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    public virtual ICollectorEntity[] collectorEntities => _collectorEntities;
    public virtual ITimedReward? timedReward => _timerTrunk;
    public virtual ITrade[] trades => _trades;
    public virtual ITimedBoost? videoAdBoost => _videoAdBoost;
    public virtual float tradeTimerProgression => _tradeTimerProgression;

    public virtual ITrade? activeTrade
    {
        get
        {
            var id = _standardContent?.standardContentSavedData.activeTradeId;
            // Views ask in each frame, so no query is made for it.
            foreach (var trade in _trades)
            {
                // The saved id is the staticDataId that StandardContentSavedData.Activate stored,
                // so the match needs a trade whose instanceId equals it.
                if (trade.instanceId == id)
                    return trade;
            }
            return null;
        }
    }

    public virtual void Inject(IResolver resolver)
    {
        var contentId = resolver.Resolve<IUserSavedData>().contentInstanceId;
        // Checked first because the id comes from the user's saved data and need not have a bound
        // content. The error is logged, not thrown, and the fields stay unset.
        if (!resolver.CanResolve<IStandardContent>(contentId))
        {
            VantorLog.LogException(new BindingException("The current loaded IStandardContent cannot be Resolve."));
            return;
        }
        _timerService = resolver.Resolve<ITimerService>();
        _tradeService = resolver.Resolve<ITradeService>();
        _actionService = resolver.Resolve<IActionService>();
        _standardContent = resolver.Resolve<IStandardContent>(contentId);

        var loader = resolver.Resolve<IEntityLoaderService>();
        var data = standardContentData;
        _collectorEntities = loader.LoadEntities<ICollectorEntity, ICollectorEntityData>(data.collectorEntityIds);
        _timerTrunk = LoadOptional<ITimerTrunk, ITimerTrunkData>(data.timerTrunkId);
        _videoAdBoost = LoadOptional<ITimedBoost, ITimedBoostData>(data.videoAdBoostId);
        _softCurrencyRateMultiplier = LoadOptional<IExchangeRateMultiplier, IExchangeRateMultiplierData>(data.softCurrencyMissingResourcesMultiplierId);
        _upgradeableCurrencyRateMultiplier = LoadOptional<IExchangeRateMultiplier, IExchangeRateMultiplierData>(data.upgradeableCurrencyMissingResourcesMultiplierId);
        _trades = loader.LoadEntities<ITrade, ITradeData>(data.tradeDataIds);

        // An event may leave out any of these.
        TEntity? LoadOptional<TEntity, TData>(string id) where TEntity : class, IEntity where TData : class, IEntityData =>
            string.IsNullOrEmpty(id) ? null : loader.LoadEntity<TEntity, TData>(id);
    }

    public virtual void Initialize()
    {
        if (_standardContent == null)
            return;
        UnlockTimerTrunk();
        InitializeTrade();
        // The trunk is tested again whenever a stage is initialized; a stage reached earlier is
        // covered by the direct call above.
        _listeners = new ActionListeners(_actionService)
            .On<StageInitializedAction>(OnStageInitialized)
            .On<TradeAcceptedAction>(OnTradeAccepted)
            .On<TradeDeclinedAction>(OnTradeDeclined);
    }

    protected virtual void OnStageInitialized(StageInitializedAction action) => UnlockTimerTrunk();
    protected virtual void OnTradeAccepted(TradeAcceptedAction action) => DeactivateTrade();
    protected virtual void OnTradeDeclined(TradeDeclinedAction action) => DeactivateTrade();

    protected virtual void UnlockTimerTrunk()
    {
        if (_timerTrunk is not { isUnlocked: false })
            return;
        // With stages a, b, c and unlock stage b the index is 1: the trunk stays locked at stage
        // index 0 and opens from 1 on. An unlock stage that is not in the list gives -1, so the
        // trunk opens at once.
        var unlockIndex = Array.IndexOf(standardContentData.stageIds, _timerTrunk.timerTrunkData.unlockStageId);
        if (standardContent.currentStageIndex >= unlockIndex)
            _timerTrunk.Unlock();
    }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        if (_standardContent == null)
            return;
        // Listeners and timer are stopped before anything is unloaded, so that no callback works
        // on a trade or trunk that is gone.
        _listeners?.Stop();
        _timerService.Unsubscribe(this);
        _timerSubscription = null;

        entityLoaderService.UnloadEntities(_collectorEntities);
        entityLoaderService.UnloadEntities(_trades);
        foreach (var entity in new IEntity?[] { _videoAdBoost, _softCurrencyRateMultiplier, _upgradeableCurrencyRateMultiplier, _timerTrunk })
        {
            if (entity != null)
                entityLoaderService.UnloadEntity(entity);
        }
        _standardContent = null;
        _timerService = null!;
        _tradeService = null!;
        _actionService = null!;
    }

    public virtual void RefreshTrade()
    {
        if (_standardContent == null)
            return;
        // With the last trade ended at 1000 and a cooldown of 300, a call at 1299 starts a new
        // full wait and one at 1300 tries to make an offer.
        if (_timerService.gameTimestamp < standardContentSavedData.lastActiveTradeDeactivationTime + standardContentData.tradeCooldownDuration)
            ResetTradeTimer();
        else
            ActivateTrade();
    }

    /// <summary>
    /// Resumes what the saved data says. An offer that still exists is restored without a timer;
    /// with no offer, the wait is given the saved end of the last trade, so the time since then
    /// counts toward the cooldown. A cooldown of zero or less is logged and starts nothing.
    /// </summary>
    protected virtual void InitializeTrade()
    {
        var cooldown = standardContentData.tradeCooldownDuration;
        if (cooldown <= 0)
            VantorLog.LogException(new InvalidOperationException($"The trade cooldown must be a positive value. The current value is set to {cooldown}."));
        else if (activeTrade != null)
            DeserializeActiveTrade();
        // An offer whose trade is no longer in the content would never be answered, and no other would follow.
        else if (!string.IsNullOrEmpty(standardContentSavedData.activeTradeId))
            DeactivateTrade();
        else
            StartTimer(new TimerSubscription(cooldown, standardContentSavedData.lastActiveTradeDeactivationTime, false, 500));
    }

    /// <summary>After a restart the trade itself has forgotten what it offered.</summary>
    protected virtual void DeserializeActiveTrade()
    {
        var trade = activeTrade!;
        // If either currency is missing, both amounts are taken from the saved copy, so the two
        // sides of the offer belong together.
        if (!string.IsNullOrEmpty(trade.inputCurrencyAmount.currencyId) && !string.IsNullOrEmpty(trade.outputCurrencyAmount.currencyId))
            return;
        trade.SetInputCurrencyAmount(standardContentSavedData.tradeInputCurrencyAmount);
        trade.SetOutputCurrencyAmount(standardContentSavedData.tradeOutputCurrencyAmount);
    }

    protected virtual void DeactivateTrade()
    {
        ToggleTrade(null, false);
        ResetTradeTimer();
    }

    protected virtual void ResetTradeTimer() => StartTimer(new TimerSubscription(standardContentData.tradeCooldownDuration, false, 500));

    void StartTimer(ITimerSubscription subscription)
    {
        // Subscribe receives just this listener, so the subscription must already be in the field
        // that timerSubscription exposes. The old one is dropped first, which leaves one running
        // wait at most.
        _timerService.Unsubscribe(this);
        _timerSubscription = subscription;
        _timerService.Subscribe(this);
    }

    protected virtual void ActivateTrade()
    {
        // Finding no valid trade is not an error: another cooldown starts, and its end leads back
        // here for a new try.
        if (_tradeService.GetRandomValidTradeFromTrades(_trades) is { } trade)
        {
            // No timer may run while an offer stands, or its end could replace the offer before it
            // is answered.
            _timerService.Unsubscribe(this);
            _timerSubscription = null;
            ToggleTrade(trade, true);
            return;
        }
        VantorLog.Log("No valid trade could be found in the current content.");
        ResetTradeTimer();
    }

    void ToggleTrade(ITrade? trade, bool activated)
    {
        var toggle = _actionService.Get<ToggleActiveTradeStateAction>();
        toggle.Initialize(standardContent, trade, activated);
        _actionService.Dispatch(toggle);
    }

    public virtual void UpdateProgression(float progression) => _tradeTimerProgression = progression;

    public virtual void OnTimerEnded(long count)
    {
        _tradeTimerProgression = 1;
        RefreshTrade();
    }
}
