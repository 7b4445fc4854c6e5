namespace Nerith;

/// <summary>Buys with money, and grants what was bought exactly once.</summary>
public interface IPurchasingService : IService, IInjectable
{
    void AttemptIAPPurchase(string iapName, AnalyticsContext analyticsContext);
    /// <param name="onCompleteAction">Hears the shop's answer, before anything is granted. A later purchase takes its place.</param>
    void AttemptIAPPurchase(string iapName, AnalyticsContext analyticsContext, Action<bool>? onCompleteAction);
    /// <summary>The shop's own text, or that it is unavailable.</summary>
    string GetIAPPurchaseCost(string iapName);
    /// <summary>The ordinary price where there is no discounted product.</summary>
    string GetIAPPurchaseCost(string iapName, bool discount);
    bool IsItemAvailable(string iapName);
    void SendAnalyticsEventForSuccessfulPurchase(AnalyticsContext analyticsContext, string itemName, IPurchaseable purchasedItem);
    void MarkItemAsPurchased(IPurchaseable purchasable);
}
