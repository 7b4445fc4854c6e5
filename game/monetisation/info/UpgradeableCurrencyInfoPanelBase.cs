// Early form.
namespace Nerith;

public abstract class UpgradeableCurrencyInfoPanelBase : Panel
{
    public struct UpgradeableCurrencyInfo(IUpgradeableCurrency card, bool isGenerator = false)
    {
        public string entityId = card.instanceId;
        public bool isGenerator = isGenerator;
    }

    public virtual void Show(UpgradeableCurrencyInfo info) => Show();
}
