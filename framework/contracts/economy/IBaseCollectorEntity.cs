namespace Vantor.Framework;

/// <summary>A producer: bought once, it works in timed cycles that are collected for a payout.</summary>
public interface IBaseCollectorEntity : IEntity, IInjectable, IModifiable
{
    IBaseCollectorEntityData baseCollectorEntityData { get; }
    IBaseCollectorData baseCollectorData { get; }
    IBaseCollectorBalanceData baseCollectorBalanceData { get; }
    IBaseCollectorEntitySavedData baseCollectorEntitySavedData { get; }
    /// <summary>Null before the initialisation and after the clean-up.</summary>
    IGeneratorState? generatorState { get; }
    /// <summary>Milliseconds of a cycle, modifiers included.</summary>
    long duration { get; }
    /// <summary>Payout of a cycle, modifiers included.</summary>
    double payoutAmount { get; }
    /// <summary>"Null" without a state.</summary>
    string generatorStateType { get; }
    /// <summary>The currency or reward in which a cycle pays.</summary>
    IPayoutEntity payoutEntity { get; }
    double costToBuy { get; }
    bool CanBuy();
    void Buy();
    bool IsBought();
    bool CanCollect();
    /// <param name="count">Finished cycles to pay.</param>
    void Collect(long count);
    /// <typeparam name="T">A key of the state table; a contract and its class name two different states.</typeparam>
    void ChangeState<T>() where T : class, IGeneratorState;
    double GetPayoutAmount(bool applyModifiers, IModifier[]? excludedModifiers = null);
    long GetDuration(bool applyModifiers, IModifier[]? excludedModifiers = null);
}

/// <summary>The numbers of a producer.</summary>
public interface IBaseCollectorBalanceData : IStaticData
{
    double costToBuy { get; }
    string buyCurrencyId { get; }
    UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements { get; }
    double basePayoutAmount { get; }
    string payoutEntityId { get; }
    /// <summary>Milliseconds.</summary>
    long baseDuration { get; }
}

public interface IBaseCollectorData : IStaticData, IModifiableData
{
    /// <summary>Cards that the purchase makes available and obtained.</summary>
    string[] associatedUpgradeableCurrencyIds { get; }
}

public interface IBaseCollectorEntityData : IEntityData, ISavedDataProvider
{
    string dataId { get; }
    string balanceDataId { get; }
}

public interface IBaseCollectorEntitySavedData : ISavedData
{
    bool isPurchased { get; }
    /// <summary>Game time at which the running cycle began.</summary>
    long timeStarted { get; }
    void Buy();
    void BeginProduction(long timestamp);
}
