/*
 * Adds up the gains of a single currency. The goal only picks the currency by its id, and
 * CollectGoal does the counting.
 */
namespace Vantor.Implementation;

/// <summary>Gain an amount of one currency.</summary>
public class CollectCurrencyTypeGoal(string instanceId, string staticDataId) : CollectGoal<CollectCurrencyTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// Compares the static id from the data, not the instance id of the currency entity.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}

public class CollectCurrencyTypeGoalData : CurrencyTypeGoalData
{
    public CollectCurrencyTypeGoalData() { }

    public CollectCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount)
        : base(id, rewardId, currencyId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new CollectCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectCurrencyTypeGoalDataAsset : GoalDataAsset<CollectCurrencyTypeGoalData>;
