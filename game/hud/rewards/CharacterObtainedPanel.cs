/*
 * Supplies the shared obtained-currency panel with a character's influence icon, using the UI data
 * found under the currency's upgradeable id.
 */
using Engine.Drawing;

namespace Nerith;

/// <summary>Introduces somebody who has joined the crew.</summary>
public class CharacterObtainedPanel : CurrencyObtainedPanel
{
    protected override Sprite? GetInfluenceSprite(IUpgradeableCurrency currency) =>
        Utils.GetCharactersInfluenceIcon(currency, UIDatabaseContainer.Instance!.GetUpgradeableCurrencyUIData(currency.upgradeableId));
}
