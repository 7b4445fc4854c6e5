using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Sells an amount of one currency.</summary>
public abstract class PackPurchasePanel : StoreItemPanel
{
    [Data] Label currencyCountText;
    [Data] Image currencyImage;

    /// <summary>Shows the pack as its tile does.</summary>
    protected void ShowPack(CurrencyAmount reward)
    {
        currencyCountText.Text = $"x {reward.currencyAmount}";
        if (UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(reward.currencyId) is not { } look) return;
        var heap = look.GetQuantitySprite((int)reward.currencyAmount);
        currencyImage.Sprite = heap == look.Icon ? look.IconBig : heap;
    }
}
