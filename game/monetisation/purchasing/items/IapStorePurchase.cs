/*
 * Sells a pack through the shop instead of for a currency in the game. AttemptPurchase only passes
 * the request to the purchasing service, which later finds this entity by IapName and calls the
 * inherited ApplyPurchase. That adds the reward and takes no price, as the shop has already been
 * paid.
 */
namespace Nerith;

public interface IIapStorePurchase : IStorePurchase, IPurchaseable
{
    CurrencyAmount[] Rewards { get; }
    IIapStorePurchaseData iapStorePurchaseData { get; }
}

/// <summary>A pack for money. The purchasing service grants it when the shop has answered.</summary>
public class IapStorePurchase(string instanceId, string staticDataId) : StorePurchase(instanceId, staticDataId), IIapStorePurchase
{
    IIapStorePurchaseData _iapStorePurchaseData;
    IPurchasingService? _purchasingService;

    public IIapStorePurchaseData iapStorePurchaseData => _iapStorePurchaseData;
    /// <summary>
    /// Holds exactly one reward, in a new array at each read. The confirmation panel relies on
    /// there being a first.
    /// </summary>
    public CurrencyAmount[] Rewards => [_iapStorePurchaseData.Reward];
    public string IapName => _iapStorePurchaseData.IapName;
    public string ItemType => "zerrium";
    public double ItemAmount => _iapStorePurchaseData.Reward.currencyAmount;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _iapStorePurchaseData = resolver.Resolve<IIapStorePurchaseData>(staticDataId)!;
        _purchasingService = resolver.Resolve<IPurchasingService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _iapStorePurchaseData = null!;
        base.Cleanup(entityLoaderService);
    }

    public override bool IsPurchasable()
    {
        if (_purchasingService is null) NerithLog.LogError("Purchasing Service is null!");
        if (_iapStorePurchaseData is null) NerithLog.LogError("IAP Store Purchase Data is null!");
        // The record is checked first, because IapName reads from it and would throw after
        // Cleanup.
        return _iapStorePurchaseData is not null && _purchasingService?.IsItemAvailable(IapName) == true;
    }

    public override string GetCostString() => _purchasingService?.GetIAPPurchaseCost(IapName) ?? PurchasingService.UnavailableString;
    public override CurrencyAmount[] GetPayouts() => Rewards;

    /// <summary>
    /// Returns before the purchase is settled. The callback is handed on to the service, and is
    /// called here only with false, when the pack can't be bought.
    /// </summary>
    public override void AttemptPurchase(AnalyticsContext analyticsContext, Action<bool>? onComplete = null)
    {
        if (IsPurchasable()) _purchasingService!.AttemptIAPPurchase(IapName, analyticsContext, onComplete);
        else onComplete?.Invoke(false);
    }
}
