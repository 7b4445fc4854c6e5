using Engine.Drawing;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>The picture of what a card improves: the card's own one for it, else that of the first room that it improves.</summary>
    public static Sprite? GetCharactersInfluenceIcon(IUpgradeableCurrency currency, UpgradeableCurrencyUIData? characterUiData) =>
        characterUiData?.AlternativeInfluenceSprite
        ?? (currency.upgradeableCurrencyData.modifierDatas is [var first, ..] ? UIDatabaseContainer.Instance?.GetGenerator(first.modifiableId, useEventContext: true)?.Icon : null);
}
