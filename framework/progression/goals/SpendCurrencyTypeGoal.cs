/*
 * Supplies SpendGoal with a filter for a single currency, the one whose static data id equals
 * currencyId in the goal data.
 */
namespace Vantor.Implementation;

/// <summary>Spend an amount of one currency.</summary>
public class SpendCurrencyTypeGoal(string instanceId, string staticDataId) : SpendGoal<SpendCurrencyTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// An exact string comparison: an id that matches no currency leaves the goal with nothing
    /// eligible.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}

public class SpendCurrencyTypeGoalData : CurrencyTypeGoalData
{
    public SpendCurrencyTypeGoalData() { }

    public SpendCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, currencyId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new SpendCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class SpendCurrencyTypeGoalDataAsset : GoalDataAsset<SpendCurrencyTypeGoalData>;
