// Early form.
namespace Nerith;

public class StorePanel : ScrollPanel
{
    public void SnapToCurrency(string currencyId) { }
}
