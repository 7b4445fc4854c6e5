/*
 * Sells an offer for an in-game currency. AttemptPurchase checks the balance and calls
 * ApplyPurchase, which grants the rewards through the base class and then dispatches the action
 * that takes the price.
 */
namespace Nerith.Offers;

/// <summary>An offer that is paid with one of the game's currencies.</summary>
public class GameCurrencyOffer(string instanceId, string staticDataId) : Offer<IGameCurrencyOfferData>(instanceId, staticDataId)
{
    ICurrencyService _currencyService;

    public CurrencyAmount Cost => new(_offerData.GameCurrencyId, _offerData.Cost);
    /// <summary>
    /// The exact price is enough: a balance of 100 buys an offer that costs 100.
    /// </summary>
    public bool MeetsPurchaseRequirements => _currencyService.GetCurrencyAmount(_offerData.GameCurrencyId) >= _offerData.Cost;

    public override string GetCostString() => NumberFormatter.FormatDouble(_offerData.Cost);

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        base.Cleanup(entityLoaderService);
        _currencyService = null!;
    }

    public override void AttemptPurchase()
    {
        if (!IsPurchased && MeetsPurchaseRequirements) ApplyPurchase(null);
        else NerithLog.LogError("Failed to meet purchase requirements for " + instanceId);
    }

    public override void ApplyPurchase(AnalyticsContext? analyticsContext)
    {
        // Rewards are granted and the purchase recorded before the payment is dispatched, so
        // whoever refreshes on the payment finds the offer already bought.
        base.ApplyPurchase(analyticsContext);
        var payment = _actionService.Get<GameCurrencyOfferPurchaseStateAction>();
        payment.Initialize(this, _offerData);
        _actionService.Dispatch(payment);
    }

    /// <summary>
    /// The balance plays no part, so an offer stays on show while the player cannot afford it.
    /// </summary>
    public override bool IsAvailable() => IsOnSale;
}
