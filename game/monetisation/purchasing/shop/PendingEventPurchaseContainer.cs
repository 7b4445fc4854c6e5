namespace Nerith;

/// <summary>A purchase that is paid for and waits for its item to be loaded.</summary>
public class PendingEventPurchaseContainer(string? iapName, string? transactionID, string? isoCurrencyCode)
{
    public string? iapName = iapName, transactionID = transactionID, isoCurrencyCode = isoCurrencyCode;

    public PendingEventPurchaseContainer() : this(null, null, null) { }
}
