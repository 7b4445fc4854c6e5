using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A purchase with money didn't come about, or hasn't yet.</summary>
public class PaymentFailedPanel : Panel
{
    [Data] LocalisedText errorLoc;

    public void ShowGenericFailure() => ShowError("UI/GenericPurchaseFailurePanel/GenericError");
    public void ShowTimeoutError() => ShowError("UI/GenericPurchaseFailurePanel/TimeoutError");

    void ShowError(string term)
    {
        errorLoc.Term = term;
        Show();
    }
}
