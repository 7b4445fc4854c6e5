namespace Vantor.Framework;

public interface IRewardService : IService
{
    /// <summary>Prepared for the next ascension, and shown before it; null or empty when nothing is.</summary>
    CurrencyAmount[]? AscensionPayoutRewards { get; set; }
    TReward? GetReward<TReward>(string? id) where TReward : class, IReward;
    TReward[] GetAllRewards<TReward>() where TReward : class, IReward;
    /// <summary>The same seed gives the same payouts. Nothing is granted.</summary>
    CurrencyAmount[] CalculateRewards(string[] rewardIds, int randomSeed);
    void CalculateAscensionRewards(double ascensionScore);
}
