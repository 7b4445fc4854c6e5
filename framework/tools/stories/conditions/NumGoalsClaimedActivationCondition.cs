using Engine.Core;

namespace Vantor.Implementation;

/// <summary>So many goals of the stage are claimed, and not one more.</summary>
public class NumGoalsClaimedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<NumGoalsClaimedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<ClaimGoalStateAction>(OnClaimGoal);
    public override void Unsubscribe() => _actionService.Unsubscribe<ClaimGoalStateAction>(OnClaimGoal);

    protected virtual void OnClaimGoal(ClaimGoalStateAction action)
    {
        if (action.stage.stageSavedData.GetNumberOfCompletedGoals() == _plotPointActivationConditionData?.count) FireConditionMet();
    }
}

public class NumGoalsClaimedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data] int _count;

    public NumGoalsClaimedActivationConditionData() { }
    public NumGoalsClaimedActivationConditionData(NumGoalsClaimedActivationConditionData source) : this(source._id, source._count) { }
    public NumGoalsClaimedActivationConditionData(string id, int count) : base(id) => _count = count;

    public virtual int count => _count;
    public override IPlotPointActivationCondition CreateCondition() => new NumGoalsClaimedActivationCondition(id);
}

public class NumGoalsClaimedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<NumGoalsClaimedActivationConditionData>;
