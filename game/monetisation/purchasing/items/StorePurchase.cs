/*
 * Gives the store's items their common course of a purchase: AttemptPurchase asks IsPurchasable,
 * ApplyPurchase fetches GetPayouts, and AwardPayouts adds them to the player's currencies. Derived
 * items supply the check, the price text and the payouts, and those with a price in a currency
 * take it after the base has granted. Inject must come first, as the record and the services are
 * null until then.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>An item that the store sells.</summary>
public interface IStorePurchase : IEntity, IInjectable
{
    IStorePurchaseData storePurchaseData { get; }
    string GetCostString();
    bool IsPurchasable();
    /// <param name="onComplete">Told whether it was bought: within the call, unless it is paid with money.</param>
    void AttemptPurchase(AnalyticsContext analyticsContext, Action<bool>? onComplete = null);
}

/// <summary>Base of the store's items. It is not abstract only because its plain record must be able to make one.</summary>
public class StorePurchase(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IStorePurchase
{
    protected IStorePurchaseData _storePurchaseData;
    protected ICurrencyService _currencyService;
    protected IAnalyticsService _analyticsService;

    public virtual IStorePurchaseData storePurchaseData => _storePurchaseData;

    public override void Inject(IResolver resolver)
    {
        _storePurchaseData = resolver.Resolve<IStorePurchaseData>(staticDataId)!;
        _currencyService = resolver.Resolve<ICurrencyService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
    }

    /// <summary>
    /// Drops only the record; the services stay set.
    /// </summary>
    public override void Cleanup(IEntityLoaderService entityLoaderService) => _storePurchaseData = null!;

    /// <summary>
    /// These three throw until a derived class overrides them, so a plain StorePurchase can be
    /// loaded but not bought.
    /// </summary>
    public virtual bool IsPurchasable() => throw NotImplemented(nameof(IsPurchasable));
    public virtual string GetCostString() => throw NotImplemented(nameof(GetCostString));
    public virtual CurrencyAmount[] GetPayouts() => throw NotImplemented(nameof(GetPayouts));

    public virtual void AttemptPurchase(AnalyticsContext analyticsContext, Action<bool>? onComplete = null)
    {
        // Asked once, before paying, since paying can change the answer: with a price of 50 and a
        // balance of 50 a second check would say no to an item just bought.
        var isBought = IsPurchasable();
        if (isBought) ApplyPurchase(analyticsContext);
        onComplete?.Invoke(isBought);
    }

    public virtual void ApplyPurchase(AnalyticsContext analyticsContext) => AwardPayouts(GetPayouts(), analyticsContext);

    protected virtual void AwardPayouts(CurrencyAmount[] payouts, AnalyticsContext analyticsContext)
    {
        foreach (var payout in payouts) _currencyService.AddCurrencyAmount(payout, analyticsContext);
    }

    /// <summary>
    /// False for a price without a currency, and for a currency that can't be found, as a
    /// comparison with null is false. A balance equal to the price is enough.
    /// </summary>
    protected bool CanPay(CurrencyAmount cost) =>
        !string.IsNullOrEmpty(cost.currencyId) && _currencyService.GetCurrency(cost.currencyId)?.Get() >= cost.currencyAmount;

    /// <summary>
    /// Groups the digits by the current culture and shows no decimals: 1500 becomes "1,500" in
    /// English.
    /// </summary>
    protected static string CostString(CurrencyAmount cost) => $"{cost.currencyAmount:N0}";

    static NotImplementedException NotImplemented(string method) =>
        new($"Derived class needs to implement {method} method (not abstract only by requirement).");
}
