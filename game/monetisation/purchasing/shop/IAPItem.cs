using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>A product of the catalogue: what the game calls it, and what the shops do.</summary>
public class IAPItem : DataAsset
{
    public string friendlyID = "", description = "";
    public ProductType productType;
    /// <summary>The id for Google Play comes before the general one; those of the other shops are not read.</summary>
    public string storeID = "", discountStoreID = "", appleStoreID = "", googleStoreID = "", windowsStoreID = "";
    public bool AppleAppStore = true, GooglePlay = true, AmazonApps = true, SamsungApps, WindowsStore;
    public IAPItem[] subPurchases = [];

    public string GetStoreID(bool discounted = false) => discounted ? discountStoreID : googleStoreID.Length > 0 ? googleStoreID : storeID;
}
