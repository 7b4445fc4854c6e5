// Early form.
namespace Nerith;

public class StorePanel : ScrollPanel
{
    public void SnapToCurrency(string currencyId) { }
    public void ShowAndScrollTo(float position) => Show();
}
