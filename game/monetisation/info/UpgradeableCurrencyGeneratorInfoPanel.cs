/*
 * Pictures the card by the generator that belongs to it, as that looks at the card's level.
 */
using Engine.Drawing;

namespace Nerith;

public class UpgradeableCurrencyGeneratorInfoPanel : UpgradeableCurrencyInfoPanelBase
{
    protected override Sprite? GetUpgradeableCurrencySprite() => Looks.GetGeneratorFromUpgradeableCurrency(currencyInfo.entityId)?.PreviewAt(currencyInfo.level);
}
