namespace Vantor.Framework;

/// <summary>A producer without units, always collected by hand.</summary>
public interface ICollectorEntity : IBaseCollectorEntity
{
    ICollectorBalanceData collectorBalanceData { get; }
    ICollectorData collectorData { get; }
}

public interface ICollectorBalanceData : IBaseCollectorBalanceData
{
    /// <summary>Whether the first cycle counts as finished at the purchase.</summary>
    bool canCollectOnBuy { get; }
}

public interface ICollectorData : IBaseCollectorData
{
}

public interface ICollectorEntityData : IBaseCollectorEntityData
{
}
