/*
 * Describes catalogues with the items and bundles on sale in them, the items a user owns, and the
 * slots those are equipped in. Types such as InventoryCatalogueItem and CatalogueBundle link two
 * others and add a price. A link is often an object that may be null beside an id; nothing here
 * keeps the two in step. Bundles and catalogues refer to each other, so code that walks the
 * objects must expect circles.
 */
namespace QvNet.Models;

/// <summary>
/// The lists are null until something sets them, which is not the same as empty, so test them
/// before looping.
/// </summary>
[Unused]
public class Catalogue
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Schedule { get; set; }
    public string? ScheduleDescription { get; set; }
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
    public CatalogueType? CatalogueType { get; set; }
    public int CatalogueTypeId { get; set; }
    public List<InventoryCatalogueItem>? Items { get; set; }
    public List<CatalogueBundle>? Bundles { get; set; }
    public List<CatalogueUserSegment>? UserSegments { get; set; }
    public string? UserSegmentsNames { get; set; }
}

[Unused]
public class CatalogueType
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public int Position { get; set; }
}

/// <summary>
/// Price and currency sit on the link and not on InventoryItem, so one item can cost 5 in one
/// catalogue and 8 in another.
/// </summary>
[Unused]
public class InventoryCatalogueItem
{
    public int Id { get; set; }
    public Catalogue? Catalogue { get; set; }
    public int CatalogueId { get; set; }
    public InventoryItem? InventoryItem { get; set; }
    public int InventoryItemId { get; set; }
    public Currency? Currency { get; set; }
    public int CurrencyId { get; set; }
    public decimal Price { get; set; }
    public string? Name { get; set; }
}

[Unused]
public class InventoryItem
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
    public string? AssetId { get; set; }
    public InventoryItemRarity? Rarity { get; set; }
    public int RarityId { get; set; }
    public InventoryItemType? InventoryItemType { get; set; }
    public int InventoryItemTypeId { get; set; }
    public bool StarterItem { get; set; }
}

[Unused]
public class InventoryItemRarity
{
    public int Id { get; set; }
    public int Position { get; set; }
    public string? Name { get; set; }
}

[Unused]
public class InventoryItemType
{
    public int Id { get; set; }
    public int Position { get; set; }
    public string? Name { get; set; }
}

public class Currency
{
    public int Id { get; set; }
    public string? Name { get; set; }
}

/// <summary>
/// The bundle has a price of its own; it is not summed from the items inside.
/// </summary>
[Unused]
public class CatalogueBundle
{
    public int Id { get; set; }
    public Catalogue? Catalogue { get; set; }
    public int CatalogueId { get; set; }
    public Bundle? Bundle { get; set; }
    public int BundleId { get; set; }
    public Currency? Currency { get; set; }
    public int CurrencyId { get; set; }
    public decimal Price { get; set; }
    public string? Name { get; set; }
}

[Unused]
public class Bundle
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
    public List<InventoryBundleItem>? Items { get; set; }
    public List<CatalogueBundle>? Catalogues { get; set; }
}

[Unused]
public class InventoryBundleItem
{
    public int Id { get; set; }
    public Bundle? Bundle { get; set; }
    public int BundleId { get; set; }
    public InventoryItem? InventoryItem { get; set; }
    public int InventoryItemId { get; set; }
}

[Unused]
public class CatalogueUserSegment
{
    public int Id { get; set; }
    public Catalogue? Catalogue { get; set; }
    public int CatalogueId { get; set; }
    public UserSegment? UserSegment { get; set; }
    public int UserSegmentId { get; set; }
}

/// <summary>
/// Bundle is 0 and so what an unset value reads as.
/// </summary>
[Unused]
public enum RedeemType { Bundle, Item }

/// <summary>
/// One copy of an item in a user's possession. Deleted is a time and not a flag, so test it for
/// null.
/// </summary>
[Unused]
public class UserInventoryItem
{
    public int Id { get; set; }
    public string? UserId { get; set; }
    public InventoryItem? InventoryItem { get; set; }
    public int InventoryItemId { get; set; }
    public DateTime? Deleted { get; set; }
    public bool AcquiredAsStarterItem { get; set; }
    public EquippedInventoryItem? EquippedItem { get; set; }
}

/// <summary>
/// ItemId belongs to Item and so names a UserInventoryItem; the InventoryItem behind it is reached
/// through Item.
/// </summary>
[Unused]
public class EquippedInventoryItem
{
    public int Id { get; set; }
    public InventoryItemSlot? Slot { get; set; }
    public int SlotId { get; set; }
    public UserInventoryItem? Item { get; set; }
    public int ItemId { get; set; }
    public string? UserId { get; set; }
}

[Unused]
public class InventoryItemSlot
{
    public int Id { get; set; }
    public int Position { get; set; }
    public string? Name { get; set; }
    public int InventoryItemTypeId { get; set; }
}

/// <summary>
/// InventoryItemId may be null while SlotId may not, so a request can name a slot without an item.
/// </summary>
[Unused]
public class EquipItemRequest
{
    public int? InventoryItemId { get; set; }
    public int SlotId { get; set; }
}

/// <summary>
/// Two ids are needed: InventoryItemId tells the kind of item, UserInventoryItemId the copy that
/// the user owns.
/// </summary>
[Unused]
public class EquippedInventoryItemResponse
{
    public InventoryItem? Item { get; set; }
    public int InventoryItemId { get; set; }
    public int UserInventoryItemId { get; set; }
    public InventoryItemSlot? Slot { get; set; }
    public int SlotId { get; set; }
}

[Unused]
public class AwardStarterItemsResponse
{
    public int ItemsAwarded { get; set; }
}

[Unused]
public class SoftCurrencyBalance
{
    public int CurrencyId { get; set; }
    public string? CurrencyName { get; set; }
    public decimal Balance { get; set; }
}

/// <summary>
/// Currency and description hold for the whole list, so awards in two currencies take two requests.
/// </summary>
[Unused]
public class SubmitAwardSoftCurrencyRequest
{
    public List<AwardSoftCurrency>? Awards { get; set; }
    public int CurrencyId { get; set; }
    public string? Description { get; set; }
}

[Unused]
public class AwardSoftCurrency
{
    public string? UserId { get; set; }
    public decimal Amount { get; set; }
}
