/*
 * Supplies the base purchase manager with the products to sell, the details for purchase reports
 * and the means to save. The base class drives it: LoadProducts runs when the shop is opened,
 * ConfigureContext when a purchase begins and again when it arrives, and SaveAndWait before a
 * purchase is confirmed. SetResolvedFields hands over the services. Until then SaveAndWait gives
 * false, and purchases stay unconfirmed at the shop.
 */
using System.Text.Json;
using AssetBundles;
using Platform;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Brings the game's catalogue to the shop, and keeps the purchases whose items are not loaded.</summary>
public partial class NerithPurchaseManager : PurchaseManager, IPatchable
{
    IEntityResolver _entityResolver;
    IPurchasingService _purchasingService;
    SerializationService? _serializationService;

    public static NerithPurchaseManager? NerithInstance => Instance as NerithPurchaseManager;

    protected override void Initialise()
    {
        TryPatch();
        base.Initialise();
    }

    /// <summary>
    /// Must run before a content load completes with purchases parked, because granting them uses
    /// the resolver and the purchasing service without a null check.
    /// </summary>
    public void SetResolvedFields(IEntityResolver entityResolver, IPurchasingService purchasingService, SerializationService serializationService)
    {
        _entityResolver = entityResolver;
        _purchasingService = purchasingService;
        _serializationService = serializationService;
    }

    protected override bool SaveAndWait() => _serializationService?.SaveAndWait() == true;

    protected override List<ProductDefinition> LoadProducts() => Definitions(AssetLoadingController.LoadAllFromBundledResources<IAPItem>() ?? []);

    /// <summary>
    /// An item "gems" with store id "gems_1" and discount id "gems_sale" yields two products:
    /// "gems" sold as "gems_1", and "gems_DISCOUNT" sold as "gems_sale". Without a discount id
    /// there is only the first.
    /// </summary>
    internal static List<ProductDefinition> Definitions(IAPItem[] items)
    {
        if (items.Length == 0) NerithLog.LogError("No iap items found within the GetIAPItems method inside of the NerithPurchaseManager class.");
        List<ProductDefinition> definitions = [];
        foreach (var item in items)
        {
            // One badly configured item is logged and left out; the rest still reach the shop.
            if (item.friendlyID.Length == 0 || item.GetStoreID().Length == 0)
            {
                NerithLog.LogError($"IAP Item not configured properly: {item.Name} within the NerithPurchaseManager");
                continue;
            }
            definitions.Add(new(item.friendlyID, item.GetStoreID(), item.productType));
            if (item.discountStoreID.Length > 0)
                definitions.Add(new(item.friendlyID + ProductManager.DISCOUNT_SUFFIX, item.GetStoreID(discounted: true), item.productType));
        }
        return definitions;
    }

    protected override void ConfigureContext(Product? product)
    {
        if (product is null) return;
        // Keeps the context that the caller gave when the purchase began and adds to it. A new one
        // is made only when there is none.
        Describe(purchaseContext ??= new(), GetTransactionID(product), product.Price?.IsoCurrencyCode);
        purchaseContext.eventDataContext.ItemName = product.Definition.Id;
    }

    /// <summary>
    /// Used for parked purchases too, so that both kinds carry the same fields in their reports.
    /// </summary>
    static void Describe(AnalyticsContext context, string? transactionId, string? isoCurrencyCode)
    {
        context.currencyInContext.SubSource = transactionId;
        context.currencyInContext.Source = AnalyticsContext.SourceInApPurchaseReward;
        context.eventDataContext.SetValue("currency", isoCurrencyCode);
        context.eventDataContext.SetValue("transactionId", transactionId);
    }

    /// <summary>The order's number from the receipt, by which the shop's support knows it.</summary>
    public static string? GetTransactionID(Product product)
    {
        if (DeviceFacts.PlatformName != "Android" || product.Receipt is not { } receipt) return product.TransactionId;
        try
        {
            // The receipt is JSON nested in strings: "Payload" holds a text to be parsed again,
            // its "json" another, and only that one has the "orderId".
            return Text(Text(Text(receipt, "Payload"), "json"), "orderId");
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            NerithLog.LogToExternalCrashAnalytics(failure);
            return product.TransactionId;
        }

        // Throws when the text isn't JSON, the name is missing or its value isn't a string; the
        // catch above then falls back to the shop's transaction id.
        static string Text(string json, string name)
        {
            using var document = JsonDocument.Parse(json);
            return document.RootElement.GetProperty(name).GetString() ?? throw new JsonException($"The receipt has no {name}.");
        }
    }
}
