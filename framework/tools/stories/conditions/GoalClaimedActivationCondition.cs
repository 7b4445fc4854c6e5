/*
 * Matches the claim of one particular goal. The record names the goal and creates the condition by
 * id, and the condition compares the goal in a ClaimGoalStateAction with that name.
 */
namespace Vantor.Implementation;

/// <summary>A goal was claimed.</summary>
public class GoalClaimedActivationCondition(string staticDataId)
    : ActionActivationCondition<GoalClaimedActivationConditionData, ClaimGoalStateAction>(staticDataId)
{
    /// <summary>
    /// Looks at the goal's id alone; the action itself stands for the claim having been made.
    /// </summary>
    protected override bool IsMet(ClaimGoalStateAction action, GoalClaimedActivationConditionData data) => action.goal.staticDataId == data.goalId;
}

public class GoalClaimedActivationConditionData(string id, string goalId) : GoalActivationConditionData(id, goalId)
{
    public GoalClaimedActivationConditionData() : this("", "") { }
    public GoalClaimedActivationConditionData(GoalClaimedActivationConditionData source) : this(source.id, source.goalId) { }

    public override IPlotPointActivationCondition CreateCondition() => new GoalClaimedActivationCondition(id);
}

public class GoalClaimedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GoalClaimedActivationConditionData>;
