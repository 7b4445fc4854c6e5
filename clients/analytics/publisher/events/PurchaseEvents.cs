/*
 * Reports purchases made, failed and refunded. PaymentEvent stores the fields they share, and the
 * derived constructors then add their own, which may build on the shared ones. Cost and revenue
 * are worked out when the event is created, so the client must have its config by then for the
 * store's share to count.
 */
namespace Corvelle.Services.Ostrel;

/// <summary>The fields that all reports about real money share.</summary>
[Unused]
public abstract class PaymentEvent : OstrelEvent
{
    /// <param name="price">Null when nothing is known of the purchase.</param>
    protected PaymentEvent(string eventName, string? currency, float? price, string? transactionId, string? itemType, string? itemName, int purchases)
        : base(eventName)
    {
        Put("currency", currency, 16);
        Put("transactionId", transactionId, 350);
        Put("itemType", itemType);
        Put("itemName", itemName, ITEM_NAME_SIZE);
        Fields["itemAmount"] = purchases;
        Fields["cost"] = $"{price}";
        // A price of 8 with a cut of 0.25 gives "6". Without a config the cut is 0 and revenue
        // equals cost; a null price stays null through the sum and gives an empty text.
        Fields["revenue"] = $"{price * (1 - (Ostrel.Instance.config?.platformRevenueCutPercent ?? 0))}";
    }
}

[Unused]
public class PurchaseEvent : PaymentEvent
{
    public PurchaseEvent(string? currency, float price, string? transactionId, string? itemType, string? itemSubtype, string? itemName,
        int purchases, int itemsPerPurchase, string? displayName = null) : base("purchase", currency, price, transactionId, itemType, itemName, purchases)
    {
        Fields["itemSubtype"] = itemSubtype ?? "";
        Fields["itemCount"] = itemsPerPurchase;
        // Falls back on the item name that the base constructor has stored, already cut to its
        // size.
        Fields["itemDisplayName"] = string.IsNullOrEmpty(displayName) ? Fields["itemName"] : displayName;
    }
}

[Unused]
public class FailedPurchaseEvent : PaymentEvent
{
    /// <summary>
    /// For a failure with no details of the purchase: its texts, cost and revenue are empty and the
    /// amount is 0.
    /// </summary>
    public FailedPurchaseEvent(string? reason) : this(null, null, null, null, null, 0, reason) { }

    public FailedPurchaseEvent(string? currency, float? price, string? transactionId, string? itemType, string? itemName, int purchases, string? reason)
        : base("purchaseFailed", currency, price, transactionId, itemType, itemName, purchases) => Put("failureReason", reason, 128);
}

/// <summary>
/// Matches a failed purchase but for the event name and the key of the reason.
/// </summary>
[Unused]
public class RefundPurchaseEvent : PaymentEvent
{
    public RefundPurchaseEvent(string? reason) : this(null, null, null, null, null, 0, reason) { }

    public RefundPurchaseEvent(string? currency, float? price, string? transactionId, string? itemType, string? itemName, int purchases, string? reason)
        : base("purchaseRefund", currency, price, transactionId, itemType, itemName, purchases) => Put("refundReason", reason, 128);
}
