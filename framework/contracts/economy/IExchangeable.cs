namespace Vantor.Framework;

public interface IExchangeable
{
    double GetExchangeValue();
}

/// <summary>Turns an amount of one exchangeable into another.</summary>
public interface IExchangeRateMultiplier : IEntity
{
    double GetRate(IExchangeable inputExchangeable, IExchangeable outputExchangeable);
}

public interface IExchangeRateMultiplierData : IEntityData
{
    double multiplier { get; }
}
