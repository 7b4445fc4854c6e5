/*
 * The price list of an upgrade level: each requirement names a currency and an amount, and a level
 * holds any number of them. Requirements know nothing of the player; the balance is passed in by
 * the caller.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>An amount of one currency that a level costs.</summary>
public class UpgradeRequirement : IUpgradeRequirement
{
    [Data, GuidReference(typeof(ICurrencyData))] string _requirementId = "";
    [Data] double _requiredAmount;

    public UpgradeRequirement() { }

    public UpgradeRequirement(string requirementId, double requiredAmount)
    {
        _requirementId = requirementId;
        _requiredAmount = requiredAmount;
    }

    public virtual string requirementId => _requirementId;
    public virtual double requiredAmount => _requiredAmount;

    /// <summary>0 to 1.</summary>
    public virtual float GetUpgradeProgression(double playerCurrencyAmount)
    {
        CheckAmount();
        // 25 of 100 gives 0.25, while 150 gives 1 and a negative balance 0. The test for 0 avoids
        // 0 / 0, which would be NaN.
        return requiredAmount == 0 ? 1 : (float)Math.Clamp(playerCurrencyAmount / requiredAmount, 0, 1);
    }

    public virtual bool CanUpgrade(double playerCurrencyAmount)
    {
        CheckAmount();
        return playerCurrencyAmount >= requiredAmount;
    }

    void CheckAmount()
    {
        // Reports bad data when a requirement is used, not when it is loaded.
        if (requiredAmount <= 0)
            VantorLog.LogException(new InvalidUpgradeRequirementException("Required Amount must be greater than 0"));
    }
}

/// <summary>The price of going from one level to the next.</summary>
public class UpgradeLevelData : IUpgradeLevelData
{
    [Data] UpgradeRequirement[] _upgradeRequirements = [];

    public UpgradeLevelData() { }
    public UpgradeLevelData(params UpgradeRequirement[] upgradeRequirements) => _upgradeRequirements = upgradeRequirements;

    public virtual IUpgradeRequirement[] upgradeRequirements => _upgradeRequirements;
}
