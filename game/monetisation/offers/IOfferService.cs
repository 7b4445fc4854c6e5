namespace Nerith.Offers;

/// <summary>Keeps an entity for each loaded offer and condition, and tells which offers may be sold now.</summary>
public interface IOfferService : IService, IInjectable
{
    IOffer[] GetAllOffers();
    IEnumerable<IOffer> GetPurchasableOffersForCurrentContent();
    /// <summary>The latest first.</summary>
    IOffer[] GetPurchasableOffersForContentOrderedByTriggerTime();
    IOffer[] GetUnShownPurchasableOffersForContentOrderedByTriggerTime();
    /// <summary>An outing sells only the offers that its settings list.</summary>
    bool IsOfferAvailableForContent(string offerId);
    /// <summary>Offers between two dates wait until the chapters that need no download are over.</summary>
    bool IsOfferAvailableForStage(IOffer offer);
}

public static class OfferServiceExtensions
{
    public static bool IsPurchasable(this IOfferService service, IOffer offer) =>
        offer.IsAvailable() && service.IsOfferAvailableForContent(offer.instanceId) && service.IsOfferAvailableForStage(offer);
}
