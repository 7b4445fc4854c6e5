namespace Nerith;

/// <summary>The tile of a pack for money. It works only while the backend answers.</summary>
public abstract class IapStoreItemButton : StoreItemButton<IIapStorePurchase, IapPurchasePanel>
{
    protected override void Initialise()
    {
        base.Initialise();
        Utils.NetworkConnection.ConnectionStatusChanged += SetButtonInteractable;
        SetButtonInteractable(Utils.NetworkConnection.HasQvNetConnection);
    }

    protected override void Deinitialise()
    {
        base.Deinitialise();
        Utils.NetworkConnection.ConnectionStatusChanged -= SetButtonInteractable;
    }
}
