namespace Vantor.Framework;

/// <summary>A producer that grows by crew units and can be automated.</summary>
public interface IGeneratorEntity : IBaseCollectorEntity
{
    IGeneratorUnitTargetSequence generatorUnitTargetSequence { get; }
    IGeneratorEntityData generatorEntityData { get; }
    IGeneratorData generatorData { get; }
    IGeneratorBalanceData generatorBalanceData { get; }
    IGeneratorEntitySavedData generatorEntitySavedData { get; }
    double payoutAmountPerMillisecond { get; }
    double costToAutomate { get; }
    bool CanAutomate();
    bool IsAutomated();
    bool MeetsAutomationUnlockRequirements();
    void Automate();
    bool CanIncrementGeneratorUnit(int value);
    void IncrementGeneratorUnit(int value);
    /// <summary>0 once every target is passed.</summary>
    int GetAffordableUnitsToNextTarget(bool applyModifiers, IModifier[]? excludedModifiers = null);
    /// <param name="maxCap">-1 for no limit.</param>
    int GetMaxAffordableUnits(bool applyModifiers, int maxCap, IModifier[]? excludedModifiers = null);
    double GetIncrementGeneratorUnitCost(int unitsToIncrease, bool applyModifiers, IModifier[]? excludedModifiers = null);
}

public interface IGeneratorBalanceData : IBaseCollectorBalanceData, IModifierDataCollection
{
    double costToAutomate { get; }
    string automateCurrencyId { get; }
    UpgradeableCurrencyRequirement[] upgradeableCurrencyAutomationRequirements { get; }
    double baseGeneratorUnitCost { get; }
    string generatorUnitCurrencyId { get; }
    double rampingCoefficient { get; }
}

public interface IGeneratorData : IBaseCollectorData
{
}

public interface IGeneratorEntityData : IBaseCollectorEntityData
{
    string unitTargetSequenceId { get; }
}

public interface IGeneratorEntitySavedData : IBaseCollectorEntitySavedData
{
    int generatorUnit { get; }
    /// <summary>Targets passed, which is also the index of the next one.</summary>
    int generatorUnitTargetHit { get; }
    void IncrementGeneratorUnit(int value);
    void SetGeneratorUnitTargetHit(int index);
    bool isAutomated { get; }
    void Automate();
    /// <summary>Puts the generator back to its beginning; the stored record goes, too.</summary>
    void Ascend();
}
