/*
 * Narrows the random currency reward to currencies the player can still gain, and supplies the
 * data and asset types that go with it; the data creates the reward entity for an instance id and
 * passes on its own id as the static one.
 */
namespace Vantor.Implementation;

/// <summary>Pays a currency the player doesn't own yet.</summary>
public class RandomUnobtainedCurrencyReward(string instanceId, string staticDataId)
    : BaseRandomCurrencyReward<IRandomUnobtainedCurrencyRewardData>(instanceId, staticDataId), IRandomUnobtainedCurrencyReward
{
    /// <summary>
    /// The pattern also fails on null, so the base check only sees a real currency.
    /// </summary>
    public override bool IsCurrencyValid(ICurrency currency) => currency is { available: true, obtained: false } && base.IsCurrencyValid(currency);
}

public class RandomUnobtainedCurrencyRewardData : BaseRandomCurrencyRewardData, IRandomUnobtainedCurrencyRewardData
{
    public RandomUnobtainedCurrencyRewardData() { }

    public RandomUnobtainedCurrencyRewardData(string id, double min, double max, TagConsumerData tagConsumerData, string fallbackRewardId)
        : base(id, min, max, tagConsumerData, fallbackRewardId) { }

    public override IEntity CreateEntity(string instanceId) => new RandomUnobtainedCurrencyReward(instanceId, _id);
}

[GuidReferenceable(typeof(IRewardData))]
public class RandomUnobtainedCurrencyRewardDataAsset : RewardDataAsset<RandomUnobtainedCurrencyRewardData>;
