/*
 * Turns a store target into the Transform to point at, or null while its panel, tile or button is
 * absent. Find passes its store range to InStore, which looks up tiles through Item and purchase
 * buttons through ConfirmButtonOf.
 */
using Engine.Core;

namespace Nerith;

// The targets in the store. Its tiles are made at each load, so they are asked for and not authored.
partial class FTUHand
{
    [Data] string commonCrateId = "", epicCrateId = "";

    /// <summary>
    /// A tile's place is the target's distance from the first of its range, so
    /// Store_Currency_Soft_Zero gives 0 and the next value 1. Each range must stay consecutive and
    /// in tile order. Without a StorePanel even the confirm targets give null.
    /// </summary>
    Transform? InStore(HandTarget target) => PanelManager.Instance!.GetPanel<StorePanel>() is not { } shop ? null : target switch
    {
        >= HandTarget.Store_Character_Zero and <= HandTarget.Store_Character_Two => Item(shop.UpgradeableCurrencies, target - HandTarget.Store_Character_Zero),
        >= HandTarget.Store_Currency_Soft_Zero and <= HandTarget.Store_Currency_Soft_Two => Item(shop.SoftCurrency, target - HandTarget.Store_Currency_Soft_Zero),
        >= HandTarget.Store_Currency_Time_Zero and <= HandTarget.Store_Currency_Time_Two => Item(shop.TimeSkips, target - HandTarget.Store_Currency_Time_Zero),
        HandTarget.Store_Crate_Common => shop.Crates.GetObjectForPurchase(commonCrateId)?.Transform.InChildren<SimpleCostDisplay>().FirstOrDefault()?.Transform,
        HandTarget.Store_Crate_Epic => shop.Crates.GetObjectForPurchase(epicCrateId)?.Transform,
        HandTarget.Store_Crate_Timed => shop.Crates.FTUClaimButton.Transform,
        HandTarget.Store_Character_Confirm => ConfirmButtonOf<CharacterCurrencyPurchasePanel>(),
        HandTarget.Store_Crate_Confirm => ConfirmButtonOf<CratePurchasePanel>(),
        HandTarget.Store_Currency_Soft_Confirm => ConfirmButtonOf<SoftCurrencyPurchasePanel>(),
        HandTarget.Store_Currency_Time_Confirm => storeCurrencyTimeConfirm ?? ConfirmButtonOf<UseTimeSkipConfirmationPanel>(),
        _ => null,
    };

    /// <summary>
    /// A place beyond the last tile gives null, not an exception.
    /// </summary>
    static Transform? Item(StorePanel.IStoreGroup section, int place) => section.Items?.ElementAtOrDefault(place)?.Transform;

    static Transform? ConfirmButtonOf<T>() where T : StoreItemPanel => PanelManager.Instance!.GetPanel<T>()?.ConfirmButtonTransform;
}
