/*
 * Matches a claim by the number of goals the stage has completed, whichever goal was claimed. The
 * record holds that number and creates the condition by id.
 */
namespace Vantor.Implementation;

/// <summary>So many goals of the stage are claimed, and not one more.</summary>
public class NumGoalsClaimedActivationCondition(string staticDataId)
    : ActionActivationCondition<NumGoalsClaimedActivationConditionData, ClaimGoalStateAction>(staticDataId)
{
    /// <summary>
    /// Equality, not a minimum: with a count of 3, a claim matches when the stage reports 3
    /// completed goals, but not at 2 or 4.
    /// </summary>
    protected override bool IsMet(ClaimGoalStateAction action, NumGoalsClaimedActivationConditionData data) =>
        action.stage.stageSavedData.GetNumberOfCompletedGoals() == data.count;
}

public class NumGoalsClaimedActivationConditionData(string id, int count) : CountActivationConditionData(id, count)
{
    public NumGoalsClaimedActivationConditionData() : this("", 0) { }
    public NumGoalsClaimedActivationConditionData(NumGoalsClaimedActivationConditionData source) : this(source.id, source.count) { }

    public override IPlotPointActivationCondition CreateCondition() => new NumGoalsClaimedActivationCondition(id);
}

public class NumGoalsClaimedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<NumGoalsClaimedActivationConditionData>;
