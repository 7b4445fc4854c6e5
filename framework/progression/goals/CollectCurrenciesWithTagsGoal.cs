/*
 * Adds up the gains of the currencies whose tags match the goal's data. The goal supplies only the
 * filter; CollectGoal listens and counts.
 */
namespace Vantor.Implementation;

/// <summary>Gain an amount over all currencies with certain tags.</summary>
public class CollectCurrenciesWithTagsGoal(string instanceId, string staticDataId) : CollectGoal<CollectCurrenciesWithTagsGoalData>(instanceId, staticDataId)
{
    public virtual bool targetAllTags => _goalData.tagConsumerData.targetAll;

    /// <summary>
    /// Used when the goal is activated, to choose the currencies to listen to. Gains of different
    /// matching currencies go into one total.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) => HasTags(currency, _goalData.tagConsumerData);
}

public class CollectCurrenciesWithTagsGoalData : CurrenciesWithTagsGoalData
{
    public CollectCurrenciesWithTagsGoalData() { }

    public CollectCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    public override IEntity CreateEntity(string instanceId) => new CollectCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectCurrenciesWithTagsGoalDataAsset : GoalDataAsset<CollectCurrenciesWithTagsGoalData>;
