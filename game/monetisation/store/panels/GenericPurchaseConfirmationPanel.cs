using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows a pack that has just been bought. When it goes, the store goes too, and the pack flies to its counter.</summary>
public class GenericPurchaseConfirmationPanel : Panel
{
    [Data] Label confirmationText;
    [Data] SimpleCurrencyDisplay rewardDisplay;
    /// <summary>The term's text has {0} for the currency's name.</summary>
    [Data] string confirmationLocTerm = "";
    [Data] Transform spawnPoint;

    string? currencyIdRewarded;
    int amountRewarded;

    public void Show(CurrencyAmount item)
    {
        FinishClosing();
        rewardDisplay.Configure(item);
        ConfigureDoober(item.currencyId, (int)item.currencyAmount);
        Show();
        var name = QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: "", item.currencyId);
        confirmationText.Text = string.Format(QvTranslation.Get(confirmationLocTerm), name);
    }

    public void ConfigureDoober(string? currencyId, int amount)
    {
        currencyIdRewarded = currencyId;
        amountRewarded = amount;
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (PanelManager.Instance!.GetActivePanel() is StorePanel store) store.Close();
        if (currencyIdRewarded is not null) DooberManager.Instance?.CreateDoober(currencyIdRewarded, spawnPoint, true, amountRewarded, 0, storeDoober: true);
    }
}
