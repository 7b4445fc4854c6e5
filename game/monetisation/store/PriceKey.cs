using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A price on a key that takes the colour of its currency.</summary>
public class PriceKey : SimpleCostDisplay
{
    [Data] Sprite softSprite, softPressedSprite, hardSprite, hardPressedSprite;

    public override void SetCost(CurrencyAmount cost, bool canPurchase)
    {
        var isHard = cost.currencyId == NerithIdManager.HardCurrencyId;
        canAffordSprite = isHard ? hardSprite : softSprite;
        Button?.pressedSprite = isHard ? hardPressedSprite : softPressedSprite;
        base.SetCost(cost, canPurchase);
    }
}
