/*
 * Advances by one for each accepted trade, since its filter lets every trade through;
 * MakeTradeGoal listens and counts, while the data class holds the amount and creates the goal
 * under its own id.
 */
namespace Vantor.Implementation;

/// <summary>Make a number of trades.</summary>
public class MakeAnyTradeGoal(string instanceId, string staticDataId) : MakeTradeGoal<MakeAnyTradeGoalData>(instanceId, staticDataId)
{
    protected override bool IsEligible(ITrade trade) => true;
}

public class MakeAnyTradeGoalData : GoalData
{
    public MakeAnyTradeGoalData() { }

    public MakeAnyTradeGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new MakeAnyTradeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class MakeAnyTradeGoalDataAsset : GoalDataAsset<MakeAnyTradeGoalData>;
