namespace Platform;

public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

/// <summary>Hears the shop's answers. None comes within the call that asked.</summary>
public interface IShopListener
{
    void OnInitialized(LocalShop controller);
    void OnInitializeFailed(InitializationFailureReason reason, string? message);
    /// <summary>The product is paid for. Until <see cref="LocalShop.Confirm"/>, the call comes again at every start.</summary>
    void ProcessPurchase(Product product);
    void OnPurchaseFailed(Product product, PurchaseFailureReason reason);
}
