/*
 * Meets a story condition when the claimable effect of the configured milestone has completed. The
 * asset holds the record with both ids: CreateCondition passes on the record's own id, while the
 * milestone's id stays in the data for IsMet to compare.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when a pennant was won, and has been celebrated.</summary>
public class MilestoneClaimableVFXCompletedActivationCondition(string staticDataId)
    : ActionActivationCondition<MilestoneClaimableVFXCompletedActivationConditionData, MilestoneClaimableVFXCompleteAction>(staticDataId)
{
    /// <summary>
    /// An action without a milestone gives null, which does not equal even the empty default id.
    /// </summary>
    protected override bool IsMet(MilestoneClaimableVFXCompleteAction action, MilestoneClaimableVFXCompletedActivationConditionData data) =>
        action.milestone?.staticDataId == data.milestoneId;
}

public class MilestoneClaimableVFXCompletedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IMilestoneData))] string _milestoneId = "";

    public MilestoneClaimableVFXCompletedActivationConditionData() { }
    public MilestoneClaimableVFXCompletedActivationConditionData(MilestoneClaimableVFXCompletedActivationConditionData source)
        : this(source._id, source._milestoneId) { }
    public MilestoneClaimableVFXCompletedActivationConditionData(string id, string milestoneId) : base(id) =>
        _milestoneId = milestoneId;

    public virtual string milestoneId => _milestoneId;
    public override IPlotPointActivationCondition CreateCondition() => new MilestoneClaimableVFXCompletedActivationCondition(id);
}

public class MilestoneClaimableVFXCompletedActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<MilestoneClaimableVFXCompletedActivationConditionData>
{
    /// <summary>
    /// Sets both ids together by replacing the record, so anyone who still holds the old record
    /// does not see the change. The condition's id comes first, then the milestone's.
    /// </summary>
    public void SetIDs(string newId, string newMilestoneId) => _data = new(newId, newMilestoneId);
}
