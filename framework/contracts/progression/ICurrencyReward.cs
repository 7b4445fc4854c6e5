/*
 * Describes rewards that pay a currency, each contract split from the data record that holds its
 * numbers. A fixed reward names its currency by id and inherits a min and max. The two random
 * kinds carry tags and a fallback reward id instead of a currency id.
 */
namespace Vantor.Framework;

public interface ICurrencyReward : IReward
{
    ICurrencyRewardData currencyRewardData { get; }
}

public interface ICurrencyRewardData : IRangeRewardData
{
    string currencyId { get; }
}

/// <summary>Also unlocks its currency; once that is owned, it pays its fallback range.</summary>
public interface ICurrencyUnlockReward : ICurrencyReward
{
    ICurrencyUnlockRewardData currencyUnlockRewardData { get; }
}

public interface ICurrencyUnlockRewardData : ICurrencyRewardData
{
    double fallbackMin { get; }
    double fallbackMax { get; }
}

public interface IRandomObtainedCurrencyReward : IReward
{
}

public interface IRandomObtainedCurrencyRewardData : IRangeRewardData, IFallbackRewardData, ITagRewardData
{
}

public interface IRandomUnobtainedCurrencyReward : IReward
{
}

public interface IRandomUnobtainedCurrencyRewardData : IRangeRewardData, IFallbackRewardData, ITagRewardData
{
}
