using Engine.Core;

namespace Nerith;

/// <summary>Shows a room at its new level when it is not in this episode, as the world can't show it.</summary>
public class GeneratorUpgradeConfirmationLockedPanel : NerithEntityPanel<IUpgradeableCurrency, GeneratorUpgradeConfirmationLockedView>
{
    [Data] GeneratorUpgradeConfirmationLockedView generatorUpgradeConfirmationLockedView;

    public void Show(IUpgradeableCurrency card)
    {
        generatorUpgradeConfirmationLockedView.Configure(card);
        Show();
    }

    protected override void OnHide() => generatorUpgradeConfirmationLockedView.Cleanup();
}
