/*
 * Sets a player the target of earning, in one currency, what a given time is expected to bring.
 * The base class works out the target from projected earnings and asks IsEligible which of them
 * count; here that is a comparison of ids. The record takes its amount as seconds, and duration
 * turns it into the milliseconds that the projection needs.
 */
namespace Vantor.Implementation;

/// <summary>Gain as much of one currency as is earned in a given time.</summary>
public class DynamicCollectCurrencyTypeGoal(string instanceId, string staticDataId) : DynamicCollectGoal<DynamicCollectCurrencyTypeGoalData>(instanceId, staticDataId)
{
    protected override bool IsEligible(ICurrency currency) => currency.staticDataId == _goalData.currencyId;
}

public class DynamicCollectCurrencyTypeGoalData : CollectCurrencyTypeGoalData, IDynamicGoalData
{
    public DynamicCollectCurrencyTypeGoalData() { }

    /// <summary>
    /// The check comes after the base constructor because it reads amount, which is set there.
    /// </summary>
    public DynamicCollectCurrencyTypeGoalData(string id, string rewardId, string currencyId, double targetAmount) : base(id, rewardId, currencyId, targetAmount)
    {
        DynamicGoalDuration.Check(this);
    }

    public virtual long duration => DynamicGoalDuration.Of(this);

    public override IEntity CreateEntity(string instanceId) => new DynamicCollectCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class DynamicCollectCurrencyTypeGoalDataAsset : GoalDataAsset<DynamicCollectCurrencyTypeGoalData>;
