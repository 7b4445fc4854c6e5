/*
 * Narrows MakeTradeGoal to the trade named by tradeId in the goal data; the base does the
 * listening and adds 1 per accepted trade.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Make one trade a number of times.</summary>
public class MakeTradeTypeGoal(string instanceId, string staticDataId) : MakeTradeGoal<MakeTradeTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// Compares the static data id, not the instance id, so different instances made from the same
    /// trade data all match.
    /// </summary>
    protected override bool IsEligible(ITrade trade) => trade.staticDataId == _goalData.tradeId;
}

public class MakeTradeTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(ITradeData))] string _tradeId = "";

    public MakeTradeTypeGoalData() { }

    public MakeTradeTypeGoalData(string id, string rewardId, string tradeId, int targetAmount) : base(id, rewardId, targetAmount) =>
        _tradeId = tradeId;

    public virtual string tradeId => _tradeId;

    public override IEntity CreateEntity(string instanceId) => new MakeTradeTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class MakeTradeTypeGoalDataAsset : GoalDataAsset<MakeTradeTypeGoalData>;
