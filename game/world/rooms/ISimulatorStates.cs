namespace Nerith;

/// <summary>The events of a generator that reach its room and the room's parts.</summary>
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

/// <summary>A part of a room that fades while the room changes level.</summary>
[Unused]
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
