namespace Vantor.Framework;

/// <summary>Something that pays currencies: a currency itself, or a reward.</summary>
public interface IPayoutEntity : IEntity
{
    IPayoutEntityData payoutEntityData { get; }
    /// <summary>Works out one payment; whoever grants it changes the balances.</summary>
    CurrencyAmount[] CalculatePayouts();
}

public interface IPayoutEntityData : IEntityData
{
}

public interface IReward : IPayoutEntity
{
    IRewardData rewardData { get; }
    /// <param name="ignoreFallback">Whether it would pay what it is meant to, not a substitute.</param>
    bool CanClaim(bool ignoreFallback);
}

public interface IRewardData : IPayoutEntityData
{
}

public interface IRewardDataAsset<out T> : IGuidReferenceableAsset<T> where T : IRewardData
{
}

public interface IRangeRewardData : IRewardData
{
    double min { get; }
    double max { get; }
}

public interface IFallbackRewardData : IRewardData
{
    string fallbackRewardId { get; }
}

public interface ITagRewardData : IRewardData
{
    ITagConsumerData tagConsumerData { get; }
}
