using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Another sequence is over.</summary>
public class PlotPointSequenceEndedActivationCondition(string staticDataId)
    : ActionActivationCondition<PlotPointSequenceEndedActivationConditionData, PlotPointSequenceEndedAction>(staticDataId)
{
    protected override bool IsMet(PlotPointSequenceEndedAction action, PlotPointSequenceEndedActivationConditionData data) =>
        action.sequenceData.id == data.targetPlotPointSequenceId;
}

public class PlotPointSequenceEndedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IPlotPointSequenceData))] string _targetPlotPointSequenceId = "";

    public PlotPointSequenceEndedActivationConditionData() { }
    public PlotPointSequenceEndedActivationConditionData(PlotPointSequenceEndedActivationConditionData source) : this(source._id, source._targetPlotPointSequenceId) { }
    public PlotPointSequenceEndedActivationConditionData(string id, string targetPlotPointSequenceId) : base(id) => _targetPlotPointSequenceId = targetPlotPointSequenceId;

    public virtual string targetPlotPointSequenceId => _targetPlotPointSequenceId;
    public override IPlotPointActivationCondition CreateCondition() => new PlotPointSequenceEndedActivationCondition(id);
}

public class PlotPointSequenceEndedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<PlotPointSequenceEndedActivationConditionData>;
