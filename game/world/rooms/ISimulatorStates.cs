namespace Nerith;

/// <summary>What a room and its parts hear of their generator.</summary>
public interface ISimulatorStates
{
    void OnWaitToPurchase();
    void OnWaitToCollect();
    void OnPurchase();
    void OnCollect();
    void OnCollectAutomated();
    void OnAutomate();
    void OnUpgrade(int level, bool automated, GeneratorAlignment generatorAlignment);
}

/// <summary>Something that fades while its room changes level.</summary>
public interface ISimulatorUpgradeableStates
{
    void OnUpgradeIn(int level);
    void OnUpgradeOut(int level);
}

public interface ISimulatorWorkerStates
{
    void OnWorkerPurchased(string workerId);
    void OnWorkerUpgrade(int level);
}

public interface IProp
{
    void OnUpgradeOut(int level);
    void OnUpgradeIn(int level);
}
