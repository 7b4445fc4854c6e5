/*
 * Hands the received amount to the view first and opens itself afterwards, so that the panel comes
 * up with its contents already filled in.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Shows what a swap has brought.</summary>
public class TradeCompletePanel : NerithEntityPanel<ITrade, TradeCompleteView>
{
    [Data] TradeCompleteView view;

    public void Show(ITrade trade, PanelBackButtonAction backButtonAction) => Show(trade.outputCurrencyAmount, backButtonAction);

    public void Show(CurrencyAmount received, PanelBackButtonAction backButtonAction)
    {
        view.Configure(received);
        Show(backButtonAction);
    }
}
