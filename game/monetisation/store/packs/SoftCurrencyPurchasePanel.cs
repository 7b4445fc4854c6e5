/*
 * Sells a pack of soft currency: Show keeps the purchase, which the analytics and the confirmation
 * after a success read later.
 */
namespace Nerith;

public class SoftCurrencyPurchasePanel : PackPurchasePanel
{
    ICurrencyStorePurchase currencyPurchaseObject;

    public override void Show(IStorePurchase purchase)
    {
        // Must be set before a purchase can start, as the methods below read it unchecked.
        currencyPurchaseObject = purchase as ICurrencyStorePurchase
            ?? throw new ArgumentException("SoftCurrencyPurchasePanel given purchase item of unsupported type.");
        base.Show(purchase);
        ShowPack(currencyPurchaseObject.currencyStorePurchaseData.Reward);
    }

    protected override AnalyticsContext InitializeAnalyticsObject()
    {
        // The first tag picks the translated name; an item without tags passes an empty string
        // instead of failing.
        var name = QvTranslation.Get(QvTranslation.Key.Purchases.Name, currencyPurchaseObject.storePurchaseData.tagIds.FirstOrDefault(""));
        return new()
        {
            currencyInContext = { Source = AnalyticsContext.SourceStore, SubSource = name },
            currencyOutContext = { Source = "Bought Vessium", ItemType = "vessium", ItemName = name },
        };
    }

    protected override void OnPurchaseSuccess()
    {
        base.OnPurchaseSuccess();
        PanelManager.Instance!.GetPanel<GenericPurchaseConfirmationPanel>()?.Show(currencyPurchaseObject.currencyStorePurchaseData.Reward);
    }
}
