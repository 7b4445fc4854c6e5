using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

public class UpgradeableCurrencyCharacterInfoPanel : UpgradeableCurrencyInfoPanelBase
{
    /// <summary>What they help with.</summary>
    [Data] Image bonusImage;

    protected override Sprite? GetUpgradeableCurrencySprite() => Look?.FullBodySprite;

    public override void Show(UpgradeableCurrencyInfo info)
    {
        base.Show(info);
        bonusImage.Show(Look?.AlternativeInfluenceSprite ?? Looks.GetGenerator(info.modifierId)?.Icon);
    }
}
