/*
 * Carries an offer from waiting to purchase. Inject fetches the data and the saved state, and
 * Initialize looks for the condition, whose event leads to SetTriggered; that saves the trigger
 * and announces it. From then on IsOnSale weighs the saved flags against the game clock.
 * Subclasses decide how payment works and call ApplyPurchase to grant the rewards.
 */
using Nerith.Vantor.Implementation;
using Vantor.Implementation;
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

/// <summary>Dormant until its condition is met, then on sale until it is bought or its time is over.</summary>
public abstract class Offer<T>(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IOffer where T : class, IOfferData
{
    /// <summary>An offer between two dates that triggers closer to its end than this is not worth the interruption.</summary>
    const int bufferTimeMinutes = 5;

    protected T _offerData;
    protected IActionService _actionService;
    IOfferSavedData _offerSavedData;
    IOfferCondition? _offerCondition;
    IEntityResolver? _entityResolver;
    ITimerService _timerService;

    public T Data => _offerData;
    public IOfferSavedData OfferSavedData => _offerSavedData;
    public DateTime TriggerTime => _offerSavedData.TriggerTime;
    public string[] RewardIds => _offerData.RewardIds;
    public bool IsTriggered => _offerSavedData.Triggered;
    public bool IsPurchased => _offerSavedData.Purchased;
    /// <summary>
    /// Both dates are needed; with only one of them the offer runs by its duration.
    /// </summary>
    public bool IsTimedOffer => _offerData is { StartDate: not null, EndDate: not null };
    public DateTime OfferStartTime => IsTimedOffer ? _offerData.StartDate!.Value : TriggerTime;
    /// <summary>
    /// Triggered at 10:00 with a duration of 1.5 hours, an offer ends at 11:30.
    /// </summary>
    public DateTime OfferEndTime => IsTimedOffer ? _offerData.EndDate!.Value : TriggerTime.AddHours(_offerData.OfferDuration);

    /// <summary>The part that both kinds of offer ask. Somebody may still hold an offer whose content has gone, so that is tested first.</summary>
    protected bool IsOnSale => IsLoaded && !IsPurchased && IsTriggered && IsTimeValid(_timerService.gameTime);

    /// <summary>
    /// The resolver is tested first because Cleanup clears it together with the data that the rest
    /// of the line reads.
    /// </summary>
    bool IsLoaded => _entityResolver is not null && _entityResolver.CanResolve<IOffer>(_offerData.id)
        && _entityResolver.CanResolve<IOfferCondition>(_offerData.ActivationConditionId);

    /// <summary>
    /// The end itself is already too late. Between two dates the trigger must also leave 5 minutes:
    /// with an end at 12:00, a trigger at 11:55 still counts and one at 11:56 keeps the offer off
    /// sale for good.
    /// </summary>
    bool IsTimeValid(DateTime now) => now < OfferEndTime
        && (IsTimedOffer ? OfferStartTime < now && OfferEndTime - TriggerTime >= TimeSpan.FromMinutes(bufferTimeMinutes) : TriggerTime <= now);

    public abstract string GetCostString();

    public override void Inject(IResolver resolver)
    {
        _offerData = resolver.Resolve<T>(staticDataId)!;
        // The saved state goes by the instance id and the data by the static id.
        _offerSavedData = resolver.Resolve<IOfferSavedData>(instanceId)!;
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public override void Initialize()
    {
        FindCondition();
        // Only a warning, as FindCondition can be called again once the condition is loaded.
        if (_offerCondition is null)
            NerithLog.LogError($"The offer {instanceId} waits for its condition \"{_offerData.ActivationConditionId}\" to be loaded.", LogLevel.Warning);
    }

    public void FindCondition()
    {
        var id = _offerData.ActivationConditionId;
        var found = _entityResolver!.CanResolve<IOfferCondition>(id) ? _entityResolver.Resolve<IOfferCondition>(id) : null;
        // Nothing has changed, so the handler must not be added a second time.
        if (found == _offerCondition) return;
        LeaveCondition();
        _offerCondition = found;
        // An offer that has triggered keeps the condition but no longer listens to it.
        if (found is null || IsTriggered) return;
        // The handler is added before listening starts, because a condition that already holds
        // raises its event within SubscribeListeners.
        found.OnOfferConditionMetAction += OnOfferConditionMet;
        found.SubscribeListeners();
    }

    void OnOfferConditionMet()
    {
        // Another offer may set the same condition listening again, which must not restart this one's time.
        LeaveCondition();
        SetTriggered();
    }

    void LeaveCondition() => _offerCondition?.OnOfferConditionMetAction -= OnOfferConditionMet;

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Detaches only this offer; the condition may serve others and goes on listening.
        LeaveCondition();
        _offerCondition = null;
        _offerSavedData = null!;
        _offerData = null!;
        _entityResolver = null;
        _actionService = null!;
        _timerService = null!;
    }

    public abstract void AttemptPurchase();

    public virtual void ApplyPurchase(AnalyticsContext? analyticsContext)
    {
        var claim = _actionService.Get<ClaimOfferRewardsStateAction>();
        claim.Initialize(_offerData);
        // Applied directly, so the rewards are there before the purchase is recorded.
        claim.Apply();
        SetPurchased();
    }

    public abstract bool IsAvailable();

    public void SetTriggered()
    {
        // Saved before the action goes out, so that listeners such as OfferArea find the offer
        // triggered when they refresh.
        _offerSavedData.SetTriggered();
        var action = _actionService.Get<OfferTriggeredAction>();
        action.Offer = this;
        _actionService.Dispatch(action);
    }

    /// <summary>
    /// Like SetPurchased, this writes the saved state without dispatching an action.
    /// </summary>
    public void SetShown() => _offerSavedData.SetShown();
    public void SetPurchased() => _offerSavedData.SetPurchased();
}
