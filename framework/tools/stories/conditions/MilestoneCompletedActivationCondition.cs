/*
 * Matches a MilestoneClaimableAction against the milestone named in the record. Completed
 * therefore means claimable here, not claimed. The record creates the condition with its own id,
 * and Inject uses that id to resolve the record.
 */
namespace Vantor.Implementation;

/// <summary>A milestone was reached.</summary>
[Unused]
public class MilestoneCompletedActivationCondition(string staticDataId)
    : ActionActivationCondition<MilestoneCompletedActivationConditionData, MilestoneClaimableAction>(staticDataId)
{
    /// <summary>
    /// Compares static data ids, so the same action for another milestone is passed over.
    /// </summary>
    protected override bool IsMet(MilestoneClaimableAction action, MilestoneCompletedActivationConditionData data) =>
        action.milestone.staticDataId == data.milestoneId;
}

[Unused]
public class MilestoneCompletedActivationConditionData(string id, string milestoneId) : MilestoneActivationConditionData(id, milestoneId)
{
    public MilestoneCompletedActivationConditionData() : this("", "") { }
    public MilestoneCompletedActivationConditionData(MilestoneCompletedActivationConditionData source) : this(source.id, source.milestoneId) { }

    public override IPlotPointActivationCondition CreateCondition() => new MilestoneCompletedActivationCondition(id);
}

[Unused]
public class MilestoneCompletedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<MilestoneCompletedActivationConditionData>;
