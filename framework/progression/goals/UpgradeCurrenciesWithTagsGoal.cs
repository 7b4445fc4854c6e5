/*
 * Lets UpgradeGoal count upgrades only on cards that match the tag record of the goal data and can
 * still rise; the base listens, counts and compares the amount with the levels left.
 */
namespace Vantor.Implementation;

/// <summary>Make a number of upgrades of cards with certain tags.</summary>
public class UpgradeCurrenciesWithTagsGoal(string instanceId, string staticDataId) : UpgradeGoal<UpgradeCurrenciesWithTagsGoalData>(instanceId, staticDataId)
{
    public virtual bool targetAllTags => _goalData.tagConsumerData.targetAll;

    /// <summary>
    /// Both conditions must hold. The level is checked first, so the tags of a card at its top
    /// level are not looked at.
    /// </summary>
    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) =>
        !upgradeableCurrency.isMaxLevel && HasTags(upgradeableCurrency, _goalData.tagConsumerData);
}

public class UpgradeCurrenciesWithTagsGoalData : CurrenciesWithTagsGoalData
{
    public UpgradeCurrenciesWithTagsGoalData() { }

    public UpgradeCurrenciesWithTagsGoalData(string id, string rewardId, int targetAmount, TagConsumerData tagConsumerData)
        : base(id, rewardId, targetAmount, tagConsumerData) { }

    public override IEntity CreateEntity(string instanceId) => new UpgradeCurrenciesWithTagsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class UpgradeCurrenciesWithTagsGoalDataAsset : GoalDataAsset<UpgradeCurrenciesWithTagsGoalData>;
