/*
 * Limits the random draw of BaseRandomCurrencyReward to currencies that are available and already
 * owned; the draw, the amount and the fallback stay with the base.
 */
namespace Vantor.Implementation;

/// <summary>Pays a currency the player owns.</summary>
public class RandomObtainedCurrencyReward(string instanceId, string staticDataId)
    : BaseRandomCurrencyReward<IRandomObtainedCurrencyRewardData>(instanceId, staticDataId), IRandomObtainedCurrencyReward
{
    /// <summary>
    /// The pattern also rejects null. The tags are checked last, so a player who owns no currency
    /// with fitting tags is sent to the fallback reward.
    /// </summary>
    public override bool IsCurrencyValid(ICurrency currency) => currency is { available: true, obtained: true } && base.IsCurrencyValid(currency);
}

public class RandomObtainedCurrencyRewardData : BaseRandomCurrencyRewardData, IRandomObtainedCurrencyRewardData
{
    public RandomObtainedCurrencyRewardData() { }

    public RandomObtainedCurrencyRewardData(string id, double min, double max, TagConsumerData tagConsumerData, string fallbackRewardId)
        : base(id, min, max, tagConsumerData, fallbackRewardId) { }

    public override IEntity CreateEntity(string instanceId) => new RandomObtainedCurrencyReward(instanceId, _id);
}

[GuidReferenceable(typeof(IRewardData))]
public class RandomObtainedCurrencyRewardDataAsset : RewardDataAsset<RandomObtainedCurrencyRewardData>;
