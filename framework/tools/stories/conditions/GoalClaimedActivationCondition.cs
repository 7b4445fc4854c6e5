using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A goal was claimed.</summary>
public class GoalClaimedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<GoalClaimedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<ClaimGoalStateAction>(OnClaimGoal);
    public override void Unsubscribe() => _actionService.Unsubscribe<ClaimGoalStateAction>(OnClaimGoal);

    protected virtual void OnClaimGoal(ClaimGoalStateAction action)
    {
        if (action.goal.staticDataId == _plotPointActivationConditionData?.goalId) FireConditionMet();
    }
}

public class GoalClaimedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGoalData))] string _goalId = "";

    public GoalClaimedActivationConditionData() { }
    public GoalClaimedActivationConditionData(GoalClaimedActivationConditionData source) : this(source._id, source._goalId) { }
    public GoalClaimedActivationConditionData(string id, string goalId) : base(id) => _goalId = goalId;

    public virtual string goalId => _goalId;
    public override IPlotPointActivationCondition CreateCondition() => new GoalClaimedActivationCondition(id);
}

public class GoalClaimedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GoalClaimedActivationConditionData>;
