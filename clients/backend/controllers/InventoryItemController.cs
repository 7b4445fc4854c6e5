/*
 * Reads the player's inventory items and the types, rarities and slots that describe them, changes
 * what is equipped and asks for the starter items. Listing, equipping and unequipping share the
 * path /InventoryItem/EquippedItems and differ by the HTTP method, so the verb matters as much as
 * the path. The callback forms pass the task of the Async ones to Then.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    [Unused]
    public static class InventoryItemController
    {
        /// <summary>
        /// The bare controller path lists the items; the describing lists have paths of their own
        /// below it.
        /// </summary>
        public static Task<QvNetResponse<List<UserInventoryItem>>> ListItemsAsync() => Call.Get<List<UserInventoryItem>>("/InventoryItem");
        public static void ListItems(RequestCompleteDelegate<List<UserInventoryItem>> completion) => ListItemsAsync().Then(completion);

        public static Task<QvNetResponse<List<InventoryItemType>>> ListTypesAsync() => Call.Get<List<InventoryItemType>>("/InventoryItem/inventoryItemTypes");
        public static void ListTypes(RequestCompleteDelegate<List<InventoryItemType>> completion) => ListTypesAsync().Then(completion);

        public static Task<QvNetResponse<List<InventoryItemRarity>>> ListRaritiesAsync() =>
            Call.Get<List<InventoryItemRarity>>("/InventoryItem/inventoryItemRarities");
        public static void ListRarities(RequestCompleteDelegate<List<InventoryItemRarity>> completion) => ListRaritiesAsync().Then(completion);

        public static Task<QvNetResponse<List<InventoryItemSlot>>> ListSlotsAsync() => Call.Get<List<InventoryItemSlot>>("/InventoryItem/inventoryItemSlots");
        public static void ListSlots(RequestCompleteDelegate<List<InventoryItemSlot>> completion) => ListSlotsAsync().Then(completion);

        /// <summary>
        /// The item is named in the path: 42 gives a DELETE of /InventoryItem/EquippedItems/42.
        /// Equipping sends its request object in the body instead.
        /// </summary>
        public static Task<QvNetResponse<Empty>> UnequipItemAsync(int inventoryItemId) => Call.Delete<Empty>($"/InventoryItem/EquippedItems/{inventoryItemId}");
        public static void UnequipItem(int inventoryItemId, RequestCompleteDelegate<Empty> completion) => UnequipItemAsync(inventoryItemId).Then(completion);

        /// <summary>
        /// Answers with Empty, so it doesn't bring the new set of equipped items;
        /// ListEquippedItemsAsync fetches that.
        /// </summary>
        public static Task<QvNetResponse<Empty>> EquipItemAsync(EquipItemRequest equipItemRequest) =>
            Call.Post<Empty>("/InventoryItem/EquippedItems", equipItemRequest);
        public static void EquipItem(EquipItemRequest equipItemRequest, RequestCompleteDelegate<Empty> completion) =>
            EquipItemAsync(equipItemRequest).Then(completion);

        /// <summary>
        /// The GET on the shared path. Its entries are of another type than those of
        /// ListItemsAsync, so the two lists can't stand in for each other.
        /// </summary>
        public static Task<QvNetResponse<List<EquippedInventoryItemResponse>>> ListEquippedItemsAsync() =>
            Call.Get<List<EquippedInventoryItemResponse>>("/InventoryItem/EquippedItems");
        public static void ListEquippedItems(RequestCompleteDelegate<List<EquippedInventoryItemResponse>> completion) =>
            ListEquippedItemsAsync().Then(completion);

        /// <summary>
        /// A POST without a body, as the call takes nothing from the caller.
        /// </summary>
        public static Task<QvNetResponse<AwardStarterItemsResponse>> AwardStarterItemsAsync() =>
            Call.Post<AwardStarterItemsResponse>("/InventoryItem/AwardStarterItems");
        public static void AwardStarterItems(RequestCompleteDelegate<AwardStarterItemsResponse> completion) => AwardStarterItemsAsync().Then(completion);
    }
}
