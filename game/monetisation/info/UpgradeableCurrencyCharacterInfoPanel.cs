/*
 * Shows a card by its full-body sprite, and beside it a picture of what it helps with.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

public class UpgradeableCurrencyCharacterInfoPanel : UpgradeableCurrencyInfoPanelBase
{
    /// <summary>Shows what the crew member helps with.</summary>
    [Data] Image bonusImage;

    protected override Sprite? GetUpgradeableCurrencySprite() => Look?.FullBodySprite;

    public override void Show(UpgradeableCurrencyInfo info)
    {
        // Must come first: it sets currencyInfo, from which Look finds the card's UI data.
        base.Show(info);
        bonusImage.Show(Look?.AlternativeInfluenceSprite ?? Looks.GetGenerator(info.modifierId)?.Icon);
    }
}
