/*
 * Shows a pack sold for money and lets its button be pressed only while there is a connection.
 */
namespace Nerith;

/// <summary>Leads to the shop. What comes of it is told by the purchasing service.</summary>
public class IapPurchasePanel : PackPurchasePanel
{
    protected override void Initialise()
    {
        base.Initialise();
        Utils.NetworkConnection.ConnectionStatusChanged += SetButtonInteractable;
        // The event tells only of later changes, so the present state has to be applied once by
        // hand.
        SetButtonInteractable(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void Deinitialise()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= SetButtonInteractable;
        base.Deinitialise();
    }

    public void SetButtonInteractable(bool value) => costButton.Interactable = value;

    public override void Show(IStorePurchase purchase)
    {
        // Checked before base.Show, so a wrong item throws before the panel takes it over.
        var iapPurchaseObject = purchase as IIapStorePurchase ?? throw new ArgumentException("IapPurchasePanel given purchase item of unsupported type.");
        base.Show(purchase);
        ShowPack(iapPurchaseObject.iapStorePurchaseData.Reward);
        // Follows base.Show so that the unavailable text is written over the price.
        if (!purchase.IsPurchasable()) costDisplay?.SetIAPCost(PurchasingService.UnavailableString, canPurchase: false);
    }
}
