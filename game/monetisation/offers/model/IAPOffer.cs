namespace Nerith.Offers;

/// <summary>An offer for money. The purchasing service grants it when the shop has answered.</summary>
public class IAPOffer(string instanceId, string staticDataId) : Offer<IIAPOfferData>(instanceId, staticDataId), IPurchaseable
{
    IPurchasingService _purchasingService;

    public string IapName => _offerData.IAPName;
    public string ItemType => "Offer";
    public double ItemAmount => RewardIds.Length;

    public override string GetCostString() => _purchasingService.GetIAPPurchaseCost(IapName);

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _purchasingService = resolver.Resolve<IPurchasingService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        base.Cleanup(entityLoaderService);
        _purchasingService = null!;
    }

    public override void AttemptPurchase()
    {
        // The shop's late answer to an earlier attempt may have come while the panel was open.
        if (IsPurchased) return;
        _purchasingService.AttemptIAPPurchase(IapName, new() { currencyInContext = { Source = AnalyticsContext.SourceOffer, SubSource = _offerData.id } });
    }

    public override bool IsAvailable() => IsOnSale && _purchasingService.IsItemAvailable(IapName);
}
