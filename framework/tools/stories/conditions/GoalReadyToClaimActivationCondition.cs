using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A goal can be claimed.</summary>
public class GoalReadyToClaimActivationCondition(string staticDataId) : BasePlotPointActivationCondition<GoalReadyToClaimActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<ProgressGoalStateAction>(OnGoalProgress);
    public override void Unsubscribe() => _actionService.Unsubscribe<ProgressGoalStateAction>(OnGoalProgress);

    protected virtual void OnGoalProgress(ProgressGoalStateAction action)
    {
        if (action.goal.staticDataId == _plotPointActivationConditionData?.goalId && action.goal.canClaim) FireConditionMet();
    }
}

public class GoalReadyToClaimActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGoalData))] string _goalId = "";

    public GoalReadyToClaimActivationConditionData() { }
    public GoalReadyToClaimActivationConditionData(GoalReadyToClaimActivationConditionData source) : this(source._id, source._goalId) { }
    public GoalReadyToClaimActivationConditionData(string id, string goalId) : base(id) => _goalId = goalId;

    public virtual string goalId => _goalId;
    public override IPlotPointActivationCondition CreateCondition() => new GoalReadyToClaimActivationCondition(id);
}

public class GoalReadyToClaimActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GoalReadyToClaimActivationConditionData>;
