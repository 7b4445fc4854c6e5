using Engine.Core;
using Engine.Drawing;

namespace Platform;

/// <summary>The goods on the shop's shelves: the part that a real shop would keep on its own server.</summary>
public sealed class ShopListing : DataAsset
{
    public const string File = "shop/listing";

    public string isoCurrencyCode = "GBP", currencySign = "£";
    public Entry[] products = [];

    public Entry? Find(string storeId) => Array.Find(products, entry => entry.storeId == storeId);

    public ProductPrice PriceOf(Entry entry) =>
        new(FormattableString.Invariant($"{currencySign}{entry.pence / 100m:0.00}"), entry.pence / 100m, isoCurrencyCode);

    public sealed class Entry
    {
        public string storeId = "", nameTerm = "";
        public int pence;
        public Sprite? picture;
    }
}
