/*
 * Writes the number of units on the buy button, taking the fixed purchase amount if there is one
 * and the affordable amount otherwise.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Says how many crew units the next press adds.</summary>
public class GeneratorPurchaseUnitCrewToAddView : GeneratorPurchaseUnitView
{
    const string AffordableAmount = "Affordable_Amount";

    [Data] TermParameters paramsManager;

    public void SetAffordablePurchaseAmount(int value)
    {
        paramsManager[AffordableAmount] = value.ToString();
        UpdatePurchaseAmountText();
    }

    protected override void UpdatePurchaseAmountText()
    {
        base.UpdatePurchaseAmountText();
        // A cached amount of 10 gives " +10"; 0 falls back to the value stored by
        // SetAffordablePurchaseAmount.
        purchaseAmountText!.Text = " +" + (cachedPurchaseAmount != 0 ? cachedPurchaseAmount.ToString() : paramsManager[AffordableAmount]);
    }
}
