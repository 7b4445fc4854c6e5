/*
 * Shows an offer paid for with real money, priced by the string that the offer supplies. The
 * purchase button follows the network connection from Initialise to Deinitialise, and an empty
 * price keeps the panel closed.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith.Offers;

public class IAPOfferPanel : OfferPanel<IAPOffer>
{
    [Data] Label costText;

    protected override void Initialise()
    {
        base.Initialise();
        // The event reports changes only, so the state at this moment is applied by hand.
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    protected override void Deinitialise()
    {
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        base.Deinitialise();
    }

    void OnConnectionStatusChanged(bool connected) => confirmButton.Interactable = connected;

    protected override void SendOfferShownAnalytics(IAPOffer offer)
    {
        // Analytics gets the product's store id; without a product or an id no event is sent.
        if (ProductManager.GetProduct(offer.IapName)?.Definition.StoreId is { Length: > 0 } id)
            _analyticsService.SendActionEvent(AnalyticsContext.SourceViewPromo, id);
    }

    protected override bool SetPurchaseButton(string cost)
    {
        if (cost.Length == 0) NerithLog.LogError("Invalid or empty cost string provided for IAP offer: " + offer!.instanceId);
        costText.Text = cost;
        return cost.Length > 0;
    }

    protected override void OnPurchaseButtonPressed(IAPOffer offer)
    {
        offer.AttemptPurchase();
        Close();
    }
}
