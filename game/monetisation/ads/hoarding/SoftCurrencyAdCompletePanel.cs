/*
 * Fills in title, icon and amount through SoftCurrencyAdLook before the panel opens, so no old
 * values show. SoftCurrencyAdWatchPanel calls Show once the currency has been added, and this
 * panel pays nothing itself.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows the sample that was just paid.</summary>
public class SoftCurrencyAdCompletePanel : Panel
{
    [Data] LocalisedText titleLoc;
    [Data] TermParameters titleParams;
    [Data] Image currencyIcon;
    [Data] Label amountText;

    public void Show(int softCurrencyAmount, string currencyId)
    {
        SoftCurrencyAdLook.ShowTitle(currencyId, titleLoc, titleParams);
        SoftCurrencyAdLook.ShowIcon(currencyId, currencyIcon);
        amountText.Text = SoftCurrencyAdLook.Amount(softCurrencyAmount);
        Show(PanelBackButtonAction.Close);
    }
}
