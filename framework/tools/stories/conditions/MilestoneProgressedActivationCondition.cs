/*
 * Matches progress on the milestone named in the record. The record creates the condition by id,
 * and the condition compares that name with the milestone in a ProgressMilestoneStateAction.
 */
namespace Vantor.Implementation;

/// <summary>The player came nearer to a milestone.</summary>
[Unused]
public class MilestoneProgressedActivationCondition(string staticDataId)
    : ActionActivationCondition<MilestoneProgressedActivationConditionData, ProgressMilestoneStateAction>(staticDataId)
{
    /// <summary>
    /// The size of the step and the distance left are not looked at: any such action for this
    /// milestone matches, the first one included.
    /// </summary>
    protected override bool IsMet(ProgressMilestoneStateAction action, MilestoneProgressedActivationConditionData data) =>
        action.milestone.staticDataId == data.milestoneId;
}

[Unused]
public class MilestoneProgressedActivationConditionData(string id, string milestoneId) : MilestoneActivationConditionData(id, milestoneId)
{
    public MilestoneProgressedActivationConditionData() : this("", "") { }
    public MilestoneProgressedActivationConditionData(MilestoneProgressedActivationConditionData source) : this(source.id, source.milestoneId) { }

    public override IPlotPointActivationCondition CreateCondition() => new MilestoneProgressedActivationCondition(id);
}

[Unused]
public class MilestoneProgressedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<MilestoneProgressedActivationConditionData>;
