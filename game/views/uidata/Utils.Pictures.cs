using Engine.Drawing;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>What a card makes better: its own picture of it, else the room that it improves first.</summary>
    public static Sprite? GetCharactersInfluenceIcon(IUpgradeableCurrency currency, UpgradeableCurrencyUIData? characterUiData) =>
        characterUiData?.AlternativeInfluenceSprite
        ?? (currency.upgradeableCurrencyData.modifierDatas is [var first, ..] ? UIDatabaseContainer.Instance?.GetGenerator(first.modifiableId, useEventContext: true)?.Icon : null);
}
