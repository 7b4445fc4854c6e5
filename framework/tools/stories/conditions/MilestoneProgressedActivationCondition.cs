using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The player came nearer to a milestone.</summary>
[Unused]
public class MilestoneProgressedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<MilestoneProgressedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<ProgressMilestoneStateAction>(OnMilestoneProgressed);
    public override void Unsubscribe() => _actionService.Unsubscribe<ProgressMilestoneStateAction>(OnMilestoneProgressed);

    protected virtual void OnMilestoneProgressed(ProgressMilestoneStateAction action)
    {
        if (action.milestone.staticDataId == _plotPointActivationConditionData?.milestoneId) FireConditionMet();
    }
}

[Unused]
public class MilestoneProgressedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IMilestoneData))] string _milestoneId = "";

    public MilestoneProgressedActivationConditionData() { }
    public MilestoneProgressedActivationConditionData(MilestoneProgressedActivationConditionData source) : this(source._id, source._milestoneId) { }
    public MilestoneProgressedActivationConditionData(string id, string milestoneId) : base(id) => _milestoneId = milestoneId;

    public virtual string milestoneId => _milestoneId;
    public override IPlotPointActivationCondition CreateCondition() => new MilestoneProgressedActivationCondition(id);
}

[Unused]
public class MilestoneProgressedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<MilestoneProgressedActivationConditionData>;
