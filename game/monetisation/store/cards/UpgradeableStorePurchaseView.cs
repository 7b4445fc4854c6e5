using Engine.Core;

namespace Nerith;

/// <summary>A place for one of the cards on the shelf. All places of a rarity share one item, which is told its card at the click.</summary>
public class UpgradeableStorePurchaseView : StoreItemButton<IUpgradeableStorePurchase, CharacterCurrencyPurchasePanel>
{
    [Data] LevelProgressBar progressBarDisplay;
    [Data] UpgradeableCurrencyDisplay currencyDisplay;
    [Data] PushButton openButton;

    /// <summary>Empty while the place is unused.</summary>
    public string AssignedCurrency { get; private set; } = "";
    public int PurchasedCount { get; private set; }
    public bool InUse => AssignedCurrency.Length > 0;

    public void SetCurrencyToShow(string currencyId, int purchasedCount)
    {
        AssignedCurrency = currencyId;
        PurchasedCount = purchasedCount;
        Object.SetActive(InUse);
        Refresh();
    }

    protected override void OnInitializeView() => openButton.AppendDetailsToObjectName($"_{Object.Parent!.Children.ToList().IndexOf(Object)}");

    protected override void CleanupView()
    {
        AssignedCurrency = "";
        PurchasedCount = 0;
    }

    public void Refresh()
    {
        if (_entity is null || !InUse) return;
        if (_currencyService.GetCurrency(AssignedCurrency) is not IUpgradeableCurrency card)
        {
            NerithLog.LogError($"Null currency provided for character item in store {Name}");
            return;
        }
        currencyDisplay.Configure(card, 1);
        progressBarDisplay.ShowProgressOf(card);
        RefreshCostDisplay();
    }

    // A level that was paid with cards rises after their balance has changed.
    protected override void HandleEnable() => Refresh();

    protected override void RefreshCostDisplay()
    {
        if (_entity?.storePurchaseData is null) return;
        var price = _entity.CostAfter(PurchasedCount);
        costDisplay?.SetCost(price, _currencyService.GetCurrencyAmount(price.currencyId) >= price.currencyAmount);
    }

    protected override void OnClicked()
    {
        if (!InUse) return;
        _entity?.SetNewRewardId(AssignedCurrency, PurchasedCount);
        base.OnClicked();
    }

    protected override void OnCurrencyChangedAction(CurrencyChangedAction action)
    {
        if (action.currency.staticDataId == AssignedCurrency) Refresh();
    }
}
