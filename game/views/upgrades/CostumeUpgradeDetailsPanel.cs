using Bellhaven.EffectControlSystem;
using Engine.Core;

namespace Nerith;

/// <summary>A costume's card. The panel stays open when the costume is improved, and celebrates it.</summary>
public class CostumeUpgradeDetailsPanel : BaseUpgradeDetailsPanel
{
    [Data] EffectCue? costumeUpgradeVfx;
    /// <summary>Stands in for the level's cost while the player lacks the costume.</summary>
    [Data] SceneObject[] obtainedObjects = [], lockedObjects = [];

    public void ConfigureForCostume(IUpgradeableCurrency costume)
    {
        ConfigureForCurrency(costume);
        foreach (var part in obtainedObjects) part.SetActive(costume.obtained);
        foreach (var part in lockedObjects) part.SetActive(!costume.obtained);
    }

    protected override void OnUpgradedWhileShown(IUpgradeableCurrency upgraded)
    {
        if (upgraded != _upgradeableCurrency) return;
        RefreshAll();
        costumeUpgradeVfx?.PlayEffect();
    }
}
