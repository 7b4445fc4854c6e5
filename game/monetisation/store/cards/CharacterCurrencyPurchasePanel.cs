/*
 * Sells an upgradeable card: Show finds the currency that the purchase rewards and fills the
 * display, header and progress bar from it. After a successful purchase the bar is drawn again and
 * a doober for one card starts at the cost button. Hiding raises an event, on which the shelf
 * checks whether its cards need a refresh.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Sells one of the cards on the shelf, a little dearer each time.</summary>
public class CharacterCurrencyPurchasePanel : StoreItemPanel
{
    const string Source = "Bought Character Card";

    [Data] LevelProgressBar progressBar;
    [Data] UpgradeableCurrencyDisplay currencyDisplay;

    IUpgradeableCurrency? currency;
    string? currencyIdRewarded;
    int amountRewarded;

    public event Action? PostHidePanel;

    public override void Show(IStorePurchase purchase)
    {
        base.Show(purchase);
        currency = currencyService.GetCurrency((purchase as IUpgradeableStorePurchase)?.upgradeableStorePurchaseData.Reward.currencyId) as IUpgradeableCurrency;
        // Another kind of purchase, or a reward that is no upgradeable currency, ends here with
        // currency null; OnPurchaseSuccess then skips the bar and the doober.
        if (currency is null)
        {
            NerithLog.LogError("Invalid purchase object, expected to contain IUpgradeableCurrency data.");
            return;
        }
        currencyDisplay.Configure(currency, 1);
        headerText.Term = QvTranslation.EntityIdToLocalizationKey(currency.staticDataId);
        RefreshProgressBar();
    }

    public override void Hide()
    {
        base.Hide();
        PostHidePanel.Raise();
    }

    void RefreshProgressBar() => progressBar.ShowProgressOf(currency!);

    protected override AnalyticsContext InitializeAnalyticsObject() => new()
    {
        currencyInContext = { Source = Source },
        currencyOutContext = { Source = Source, ItemType = "character", ItemName = currency?.upgradeableId, ItemAmount = 1 },
    };

    protected override void OnPurchaseSuccess()
    {
        base.OnPurchaseSuccess();
        if (currency is null) return;
        RefreshProgressBar();
        ConfigureDoober(currency.staticDataId, 1);
        ShowDoober();
    }

    /// <summary>
    /// Must come before ShowDoober, which reads the id and the amount stored here.
    /// </summary>
    public void ConfigureDoober(string currencyId, int amount)
    {
        currencyIdRewarded = currencyId;
        amountRewarded = amount;
    }

    public void ShowDoober() => DooberManager.Instance?.CreateDoober(currencyIdRewarded!, costButton.Transform, true, amountRewarded, 0, storeDoober: true);
}
