/*
 * Looks up a currency through the injected service and fills in its name, amount and pictures.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>An amount of a plain currency, on its card.</summary>
public class SimpleCurrencyDisplay : NamedCurrencyDisplay, IInjectable
{
    public bool useQuantityBasedSprite = true, showAmountAsUpTo = true;

    [Data] Image? cardImage;
    [Data] Image currencyImage;
    [Data] Label? count;

    ICurrencyService? currencyService;

    public void Inject(IResolver resolver) => currencyService = resolver.Resolve<ICurrencyService>();

    public void Configure(CurrencyAmount amount)
    {
        // Before Inject, or for an empty or unknown id, the display stays as it was.
        if (string.IsNullOrEmpty(amount.currencyId) || currencyService?.GetCurrency(amount.currencyId) is not { } currency) return;
        SetCurrency(currency);
        // Both texts are format strings for the amount: 5 gives "x 5" with the second.
        count?.Text = string.Format(showAmountAsUpTo ? QvTranslation.Get(QvTranslation.Key.Store.UpTo) : "x {0}", amount.currencyAmount);
        if (UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(amount.currencyId) is not { } look) return;
        cardImage?.Sprite = look.RewardPanel;
        // The quantity sprite depends on the amount, with its fraction cut off.
        currencyImage.Sprite = useQuantityBasedSprite ? look.GetQuantitySprite((int)amount.currencyAmount) : look.IconBig;
    }
}
