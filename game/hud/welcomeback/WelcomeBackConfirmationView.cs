using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class WelcomeBackConfirmationView : PassiveEntityView<ICurrency>
{
    [Data] Label doubledAmountText;
    [Data] Image[] gameCurrencyIcons = [];

    public void Initialize(double profits)
    {
        doubledAmountText.Text = NumberFormatter.FormatDouble(2 * profits, roundDown: true);
        foreach (var icon in gameCurrencyIcons) icon.Sprite = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId)?.IconBig;
    }
}
