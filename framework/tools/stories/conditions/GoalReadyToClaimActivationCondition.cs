/*
 * Matches progress on the goal named in the record, once that progress makes it claimable. The
 * record creates the condition by id, and the condition tests the goal carried by the action.
 */
namespace Vantor.Implementation;

/// <summary>A goal can be claimed.</summary>
public class GoalReadyToClaimActivationCondition(string staticDataId)
    : ActionActivationCondition<GoalReadyToClaimActivationConditionData, ProgressGoalStateAction>(staticDataId)
{
    /// <summary>
    /// Progress that leaves canClaim false does not match, so the condition waits for a later step
    /// of the same goal.
    /// </summary>
    protected override bool IsMet(ProgressGoalStateAction action, GoalReadyToClaimActivationConditionData data) =>
        action.goal.staticDataId == data.goalId && action.goal.canClaim;
}

public class GoalReadyToClaimActivationConditionData(string id, string goalId) : GoalActivationConditionData(id, goalId)
{
    public GoalReadyToClaimActivationConditionData() : this("", "") { }
    public GoalReadyToClaimActivationConditionData(GoalReadyToClaimActivationConditionData source) : this(source.id, source.goalId) { }

    public override IPlotPointActivationCondition CreateCondition() => new GoalReadyToClaimActivationCondition(id);
}

public class GoalReadyToClaimActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GoalReadyToClaimActivationConditionData>;
