using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A nap as its tile and its panel show it: picture, name, and how many the player has put by.</summary>
public class NapDisplay : Component
{
    [Data] LocalisedText? timeToSkipText;
    [Data] Image? skipIconImage, skipBackgroundImage;
    [Data] Label? ownedAmountText, lengthText;
    /// <summary>Out of sight while the player has none.</summary>
    [Data] SceneObject? owned;
    [Data] string ownedKey = "";

    public void Show(Implementation.ITimeSkipCurrency nap)
    {
        var (id, count) = (nap.staticDataId, (long)nap.Get());
        ownedAmountText?.Text = $"{QvTranslation.Get(ownedKey)}: {count}";
        owned?.SetActive(count > 0);
        var hours = nap.timeSkipCurrencyData.secondsToSkip / TimeSpan.SecondsPerHour;
        lengthText?.Text = CardTexts.Fill(hours == 1 ? "UI/StorePanel/Hour" : "UI/StorePanel/Hours", Math.Round(hours, 1));
        if (UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(id) is not { } look)
        {
            NerithLog.LogError($"RefreshTimeAndImages unable to retrieve currency ui data for currency '{id}'");
            return;
        }
        if (timeToSkipText != null) QvTranslation.SetTermOnLocalizeComponent(timeToSkipText, QvTranslation.Key.BalanceData.MainName, look.Id);
        skipIconImage.Show(look.IconBig);
        skipBackgroundImage.Show(look.RewardPanel);
    }
}
