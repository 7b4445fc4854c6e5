using Engine.Drawing;

namespace Nerith;

/// <summary>Somebody has joined the crew.</summary>
public class CharacterObtainedPanel : CurrencyObtainedPanel
{
    protected override Sprite? GetInfluenceSprite(IUpgradeableCurrency currency) =>
        Utils.GetCharactersInfluenceIcon(currency, UIDatabaseContainer.Instance!.GetUpgradeableCurrencyUIData(currency.upgradeableId));
}
