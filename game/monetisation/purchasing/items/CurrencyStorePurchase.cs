/*
 * Trades one currency for a fixed amount of another: AttemptPurchase in the base checks
 * IsPurchasable, then ApplyPurchase grants the reward and takes the price.
 */
namespace Nerith;

public interface ICurrencyStorePurchase : IStorePurchase
{
    ICurrencyStorePurchaseData currencyStorePurchaseData { get; }
}

/// <summary>A fixed amount of one currency for a price in another: a jar of Nuts, a nap.</summary>
public class CurrencyStorePurchase(string instanceId, string staticDataId) : StorePurchase(instanceId, staticDataId), ICurrencyStorePurchase
{
    ICurrencyStorePurchaseData _currencyStorePurchaseData;

    public ICurrencyStorePurchaseData currencyStorePurchaseData => _currencyStorePurchaseData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyStorePurchaseData = resolver.Resolve<ICurrencyStorePurchaseData>(staticDataId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _currencyStorePurchaseData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// A price without a currency fails here, unlike a crate's, which is then free.
    /// </summary>
    public override bool IsPurchasable() => CanPay(_currencyStorePurchaseData.Cost);
    public override string GetCostString() => CostString(_currencyStorePurchaseData.Cost);
    public override CurrencyAmount[] GetPayouts() => [_currencyStorePurchaseData.Reward];

    /// <summary>
    /// Doesn't check the balance itself, so callers go through AttemptPurchase. With a price of 50
    /// and a balance of 60, the reward is added first and 10 are left after it.
    /// </summary>
    public override void ApplyPurchase(AnalyticsContext analyticsContext)
    {
        base.ApplyPurchase(analyticsContext);
        _currencyService.RemoveCurrencyAmount(_currencyStorePurchaseData.Cost, analyticsContext);
    }
}
