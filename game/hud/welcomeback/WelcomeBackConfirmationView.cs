/*
 * Shows twice the sum it is given, rounded down, with the look of the game currency; it pays
 * nothing itself.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class WelcomeBackConfirmationView : NerithEntityView<ICurrency>
{
    [Data] Label doubledAmountText;
    [Data] Image[] gameCurrencyIcons = [];
    [Data] Image takingsPicture;

    public void Initialize(double profits)
    {
        doubledAmountText.Text = NumberFormatter.FormatDouble(2 * profits, roundDown: true);
        var look = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId);
        // Without a look for the currency the pictures are set to null.
        foreach (var icon in gameCurrencyIcons) icon.Sprite = look?.IconBig;
        takingsPicture.Sprite = look?.TakingsDoubled;
    }
}
