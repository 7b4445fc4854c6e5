/*
 * Lets UpgradeGoal count upgrades of whichever cards can still rise; the data class only adds the
 * creation of this goal to the common goal data.
 */
namespace Vantor.Implementation;

/// <summary>Make a number of upgrades.</summary>
public class UpgradeAnyCurrencyGoal(string instanceId, string staticDataId) : UpgradeGoal<UpgradeAnyCurrencyGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// A card at its top level has no upgrade left to count, so it is not listened to.
    /// </summary>
    protected override bool IsValid(IUpgradeableCurrency upgradeableCurrency) => !upgradeableCurrency.isMaxLevel;
}

public class UpgradeAnyCurrencyGoalData : GoalData
{
    public UpgradeAnyCurrencyGoalData() { }

    public UpgradeAnyCurrencyGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new UpgradeAnyCurrencyGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class UpgradeAnyCurrencyGoalDataAsset : GoalDataAsset<UpgradeAnyCurrencyGoalData>;
