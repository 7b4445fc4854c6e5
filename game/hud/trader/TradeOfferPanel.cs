/*
 * Configures the view with the trade before opening, with Close as the back-button action.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Hob's stall.</summary>
public class TradeOfferPanel : NerithEntityPanel<ITrade, TradeOfferView>
{
    [Data] TradeOfferView view;

    public void Show(ITrade trade)
    {
        view.Configure(trade);
        Show(PanelBackButtonAction.Close);
    }
}
