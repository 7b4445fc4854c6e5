/*
 * Removes an offer's cost from the player's balance and labels the spending for analytics. The
 * offer fills it through Initialize and dispatches it.
 */
namespace Nerith.Offers;

/// <summary>Takes the price of an offer whose rewards have just been granted.</summary>
public class GameCurrencyOfferPurchaseStateAction : BaseOfferPurchaseStateAction<IGameCurrencyOfferData>
{
    const string hardCurrencyPromoItemType = "hard_currency_promo";

    ICurrencyService _currencyService;
    IEventSchedulerQvNetService _eventSchedulerService;

    /// <summary>
    /// Puts its own type before the one set by the base constructor, so that it goes out under
    /// both. OfferArea listens for this type.
    /// </summary>
    public GameCurrencyOfferPurchaseStateAction() => _typesToDispatchAs = [GetType(), .. _typesToDispatchAs];

    public override void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
    }

    /// <summary>
    /// Reads OfferData, so Initialize must have run. The event id is added only during an event.
    /// </summary>
    public override void Apply() => _currencyService.RemoveCurrencyAmount(OfferData.GameCurrencyId, OfferData.Cost, new()
    {
        currencyOutContext =
        {
            Source = AnalyticsContext.SourceOffer,
            SubSource = _eventSchedulerService.InEvent ? _eventSchedulerService.ScheduledEventId : "",
            ItemName = OfferData.id,
            ItemType = hardCurrencyPromoItemType,
        },
    });
}
