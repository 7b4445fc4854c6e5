/*
 * Answers questions about products by asking the shop that the purchase manager hands over when it
 * opens. The lookups go through GetProduct, and a missing product turns into null, 0 or false
 * instead of an exception.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Prices and availability, by the catalogue's names. Until the shop has opened there are no products.</summary>
public static class ProductManager
{
    public const string DISCOUNT_SUFFIX = "_DISCOUNT";

    static LocalShop? controller;

    public static void InitializeProducts(LocalShop shop) => controller = shop;

    /// <summary>
    /// The discounted variant is a product of its own: "gems" with discount is looked up as
    /// "gems_DISCOUNT", the name under which the catalogue registered it.
    /// </summary>
    public static Product? GetProduct(string itemID, bool discount = false) => controller?.Find(discount ? itemID + DISCOUNT_SUFFIX : itemID);

    public static string? GetProductID(string itemID, bool discount = false)
    {
        if (GetProduct(itemID, discount) is { } product) return product.Definition.Id;
        // The log tells a wrong name from a missing variant, by stating whether the item exists
        // with and without the discount.
        NerithLog.LogError($"The product is null within the {nameof(GetProductID)} method, this will result in a null product id being returned "
            + $"for the item id: {itemID}. Using discount: {discount}"
            + $"\n contains product with no discount?: {GetProduct(itemID) is not null}"
            + $"\n contains product with discount?: {GetProduct(itemID, discount: true) is not null}");
        return null;
    }

    public static string? GetItemPriceString(string itemID, bool discount = false) => GetProduct(itemID, discount)?.Price?.Text;
    /// <summary>
    /// Gives 0 for a missing product or an unknown price as well, so 0 doesn't prove that an item
    /// is free.
    /// </summary>
    public static decimal GetItemPriceDecimal(string itemID, bool discount = false) => GetProduct(itemID, discount)?.Price?.Amount ?? 0;
    public static bool IsItemAvailable(string itemID, bool discount = false) => GetProduct(itemID, discount) is { IsAvailable: true };
    public static bool HasPurchasedItem(string itemID, bool discount = false) => GetProduct(itemID, discount) is { HasReceipt: true };

    [BeforeFirstScene(0)]
    static void Reset() => controller = null;
}
