namespace Vantor.Framework;

/// <summary>Foretells what automated generators earn, the ends of running boosts included.</summary>
/// <remarks>With refreshPayout false a question uses the rates of the last refresh. The largest long means never.</remarks>
public interface IProjectionService : IService, IInjectable
{
    void RefreshPayoutProjections();
    long GetTimeToTargetAmount(CurrencyAmount targetAmount, bool refreshPayout);
    long GetTimeToTargetAmount(CurrencyAmount targetAmount, long startTime, bool refreshPayout);
    CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long endTime, bool refreshPayout);
    CurrencyAmount[] GetProjectedEarnings(long endTime, bool refreshPayout);
}

/// <summary>A span of time with steady rates.</summary>
public interface IPayoutProjection
{
    long timeExpired { get; }
    bool HasPayoutRate(string currencyId);
    /// <summary>Currency for each millisecond.</summary>
    double GetPayoutRate(string currencyId);
}

public interface IProjectionCalculator
{
    long CalculateTimeToTarget(IPayoutProjection[] payoutProjections, CurrencyAmount targetAmount, long startTime);
    CurrencyAmount CalculateEarningsByTime(IPayoutProjection[] payoutProjections, ICurrency targetCurrency, long startTime, long endTime);
}
