using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A row of a parcel's odds, for the cards of a rarity or for the currency with a tag.</summary>
public class PotentialEarningsView : Component
{
    /// <summary>A greater chance is told as 100%: nobody buys so many parcels that they would meet the rest.</summary>
    const double Certain = 0.999;

    [Data] string currencyTagId = "", rarityId = "";
    [Data] Image currencyIcon;
    [Data] Label currencyNameText, percentageText;
    [Data] LocalisedText upToLocalize;

    string maximumChips = "";

    public string CurrencyTagId => currencyTagId;
    public string RarityId => rarityId;

    /// <param name="chance">From 0 to 1.</param>
    public void SetupView(bool activeState, double maximum, double chance)
    {
        maximumChips = activeState ? $"{(int)maximum}" : "";
        Object.SetActive(activeState);
        if (!activeState) return;
        QvTranslation.SetTermOnLocalizeComponent(upToLocalize, QvTranslation.Key.UI.GachaProbabilityPanel, "UpTo");
        upToLocalize.Localise();
        percentageText.Text = chance > Certain ? "100%" : $"{Math.Round(chance * 100, 2, MidpointRounding.AwayFromZero)}%";
    }

    public void SetReskin(string currencyId)
    {
        currencyIcon.Show(UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(currencyId)?.Icon);
        currencyNameText.Text = QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: "", currencyId);
    }

    public void OnModifyLocalizeUpToText() => QvTranslation.UpToTranslation(maximumChips, upToLocalize.Term);
}
