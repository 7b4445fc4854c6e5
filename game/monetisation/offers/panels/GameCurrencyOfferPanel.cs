/*
 * Shows an offer paid for with game currency: a press on the button either buys it and closes the
 * panel, or leads to the upsell panel when the requirements are not met.
 */
using Engine.Core;

namespace Nerith.Offers;

public class GameCurrencyOfferPanel : OfferPanel<GameCurrencyOffer>
{
    [Data] SimpleCostDisplay _costDisplay;

    protected override void SendOfferShownAnalytics(GameCurrencyOffer offer) =>
        _analyticsService.SendActionEvent(AnalyticsContext.SourceViewPromo, offer.Data.id);

    protected override bool SetPurchaseButton(string cost)
    {
        _costDisplay.SetCost(offer!.Cost, offer.MeetsPurchaseRequirements);
        // The price comes from the offer's Cost and not from the string, so an empty string does
        // not keep this panel closed.
        return true;
    }

    protected override void OnPurchaseButtonPressed(GameCurrencyOffer offer)
    {
        if (offer.MeetsPurchaseRequirements)
        {
            offer.AttemptPurchase();
            Close();
        }
        else PanelManager.Instance!.ShowPanel<ZerriumUpsellPanel>(PanelManager.Instance.CloseAllPanels, clearActive: true);
    }
}
