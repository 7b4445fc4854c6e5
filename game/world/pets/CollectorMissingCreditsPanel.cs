using Engine.Core;

namespace Nerith;

/// <summary>Says how many more of its own cards a pet needs for its next level.</summary>
public class CollectorMissingCreditsPanel : Panel
{
    [Data] CollectorMissingCreditsView collectorMissingCreditsView;

    public void Show(IUpgradeableCurrency currency)
    {
        collectorMissingCreditsView.Configure(currency);
        Show();
    }
}
