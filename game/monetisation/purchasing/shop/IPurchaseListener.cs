using Platform;

namespace Nerith;

/// <summary>Hears how purchases go. A purchase is in the background when nobody is waiting for it any more, or was in this run.</summary>
public interface IPurchaseListener
{
    void OnPurchaseStart(string itemName);
    void OnPurchaseSuccess(string itemName, bool backgroundPurchase, AnalyticsContext context);
    /// <summary>A listener that grants or parks the purchase adds it to the <see cref="KeptTransactions"/>; any other stays open at the shop.</summary>
    void OnPurchaseSuccess(Product product, bool backgroundPurchase, AnalyticsContext context);
    void OnPurchaseFailed(string itemName, PurchaseFailureReason reason, bool backgroundPurchase, AnalyticsContext? context);
    void OnPurchaseTimeout(string itemName, AnalyticsContext? context);
    void OnRestoreStart();
    void OnRestoreComplete(bool success, int restoreCount);
}
