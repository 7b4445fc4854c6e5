using Engine.Controls;
using Engine.Drawing;

namespace Nerith;

/// <summary>Look-ups that the screens of cards share.</summary>
public static class CardLooks
{
    /// <summary>The room that the card is about; empty for one that helps all rooms.</summary>
    public static string RoomId(this IUpgradeableCurrency card) =>
        card.upgradeableCurrencyData.modifierDatas is [{ affectAll: false } first, ..] ? first.modifiableId : "";

    /// <summary>The card's room if it is not in this chapter, where an improvement changes nothing yet; else null.</summary>
    public static string? RestingRoom(this IGeneratorService rooms, IUpgradeableCurrency card) =>
        !card.IsCollector() && card.RoomId() is { Length: > 0 } room && string.IsNullOrEmpty(rooms.GetAffectedGeneratorInCurrentStage(card)) ? room : null;

    public static UpgradeableCurrencyUIData? Look(this IUpgradeableCurrency card) =>
        UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(card.upgradeableId);

    public static UpgradeableCurrencyRarityUIData? RarityLook(this IUpgradeableCurrency card) =>
        UIDatabaseContainer.Instance?.GetRarityData(card.currencyData.rarityId);

    public static void ShowCurrency(this IEnumerable<Image> images, string? currencyId)
    {
        if (UIDatabaseContainer.Instance?.GetCurrencyUIDataAsset(currencyId)?.Icon is not { } icon) return;
        foreach (var image in images) image.Sprite = icon;
    }

    /// <summary>Without a sprite the image is switched off, as it would show a white box.</summary>
    public static void Show(this Image? image, Sprite? sprite, bool enable = true)
    {
        image?.Sprite = sprite;
        image?.On = enable && sprite != null;
    }
}
