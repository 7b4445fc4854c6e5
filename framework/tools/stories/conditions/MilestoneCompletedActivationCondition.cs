using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A milestone was reached.</summary>
[Unused]
public class MilestoneCompletedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<MilestoneCompletedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<MilestoneClaimableAction>(OnMilestoneClaimable);
    public override void Unsubscribe() => _actionService.Unsubscribe<MilestoneClaimableAction>(OnMilestoneClaimable);

    protected virtual void OnMilestoneClaimable(MilestoneClaimableAction action)
    {
        if (action.milestone.staticDataId == _plotPointActivationConditionData?.milestoneId) FireConditionMet();
    }
}

[Unused]
public class MilestoneCompletedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IMilestoneData))] string _milestoneId = "";

    public MilestoneCompletedActivationConditionData() { }
    public MilestoneCompletedActivationConditionData(MilestoneCompletedActivationConditionData source) : this(source._id, source._milestoneId) { }
    public MilestoneCompletedActivationConditionData(string id, string milestoneId) : base(id) => _milestoneId = milestoneId;

    public virtual string milestoneId => _milestoneId;
    public override IPlotPointActivationCondition CreateCondition() => new MilestoneCompletedActivationCondition(id);
}

[Unused]
public class MilestoneCompletedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<MilestoneCompletedActivationConditionData>;
