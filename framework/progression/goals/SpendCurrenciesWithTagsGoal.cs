/*
 * Supplies SpendGoal with a tag filter: IsEligible passes the tag record of the goal data to
 * HasTags, so the choice of currencies lies in the data and not in this class.
 */
namespace Vantor.Implementation;

/// <summary>Spend an amount over all currencies with certain tags.</summary>
public class SpendCurrenciesWithTagsGoal(string instanceId, string staticDataId) : SpendGoal<SpendCurrenciesWithTagsGoalData>(instanceId, staticDataId)
{
    public virtual bool targetAllTags => _goalData.tagConsumerData.targetAll;

    protected override bool IsEligible(ICurrency currency) => HasTags(currency, _goalData.tagConsumerData);
}

public class SpendCurrenciesWithTagsGoalData : CurrenciesWithTagsGoalData
{
    public SpendCurrenciesWithTagsGoalData() { }

    /// <summary>
    /// The amount is a double, so a target such as 2.5 can be set, unlike the int that the trade
    /// goals take.
    /// </summary>
    public SpendCurrenciesWithTagsGoalData(string id, string rewardId, double targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    public override IEntity CreateEntity(string instanceId) => new SpendCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class SpendCurrenciesWithTagsGoalDataAsset : GoalDataAsset<SpendCurrenciesWithTagsGoalData>;
