/*
 * Splits levelling into a live object, its authored steps and the saved level reached. Each
 * authored level lists its requirements, and a card joins these contracts with those of a
 * currency.
 */
namespace Vantor.Framework;

public interface IUpgradeable
{
    IUpgradeableSavedData upgradeableSavedData { get; }
    string upgradeableId { get; }
    /// <summary>Counts from 0; screens show one more.</summary>
    int level { get; }
    int maxLevel { get; }
    bool isMaxLevel { get; }
    IUpgradeLevelData? GetLevelUpgradeData(int upgradeLevel);
    bool CanUpgrade();
    void Upgrade();
}

public interface IUpgradeableData
{
    IUpgradeLevelData[] upgradeLevelDatas { get; }
    IUpgradeLevelData? GetUpgradeDataForLevel(int upgradeLevel);
}

public interface IUpgradeableSavedData
{
    int upgradeLevel { get; }
    void Upgrade();
}

public interface IUpgradeLevelData
{
    IUpgradeRequirement[] upgradeRequirements { get; }
}

public interface IUpgradeRequirement
{
    string requirementId { get; }
    double requiredAmount { get; }
    /// <summary>
    /// The caller passes in the balance to be held against requiredAmount, so it must first look up
    /// the one that belongs to requirementId.
    /// </summary>
    bool CanUpgrade(double playerCurrencyAmount);
}
