namespace Nerith;

/// <summary>The facts about an item that tiles and panels tell in the same way.</summary>
public static class StoreItems
{
    /// <summary>Null for an item that is paid with money.</summary>
    public static CurrencyAmount? Price(this IStorePurchase item) =>
        item is UpgradeableStorePurchase card ? card.purchaseScaledCost : (item.storePurchaseData as ICurrencyCostStorePurchaseData)?.Cost;

    /// <summary>An item that has been unloaded leaves the price as it is.</summary>
    public static void ShowPriceOf(this SimpleCostDisplay display, IStorePurchase? item)
    {
        if (item?.storePurchaseData is null) return;
        if (item.Price() is { } price) display.SetCost(price, item.IsPurchasable());
        else if (item is IIapStorePurchase) display.SetIAPCost(item.GetCostString(), item.IsPurchasable());
    }

    /// <summary>A jar without a name of its own is named by its section and its size. Null when it has neither.</summary>
    public static string? NameTerm(this IStorePurchaseData item) =>
        QvTranslation.CheckMakeTerm(QvTranslation.Key.Purchases.Name, out var term, item.id)
        || item is ICurrencyStorePurchaseData { tagIds: [var section, ..] } jar
        && QvTranslation.CheckMakeTerm(QvTranslation.Key.Purchases.NameDouble, out term, section, jar.Reward.currencyAmount)
            ? term
            : null;

    /// <summary>A parcel that promises new faces has other words for when nobody is left to come.</summary>
    public static string Blurb(this IStorePurchase item)
    {
        var always = QvTranslation.Get("Purchases/Description/{0}", fallback: "", item.staticDataId);
        return item is ICrateStorePurchase { BringsNewFaces: false } ? QvTranslation.Get("Purchases/Description/{0}/AllAboard", fallback: always, item.staticDataId) : always;
    }
}
