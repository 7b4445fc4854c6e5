using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Another sequence is over.</summary>
[Unused]
public class PlotPointSequenceEndedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<PlotPointSequenceEndedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<PlotPointSequenceEndedAction>(OnPlotPointSequenceEnded);
    public override void Unsubscribe() => _actionService.Unsubscribe<PlotPointSequenceEndedAction>(OnPlotPointSequenceEnded);

    protected virtual void OnPlotPointSequenceEnded(PlotPointSequenceEndedAction action)
    {
        if (action.sequenceData.id == _plotPointActivationConditionData?.targetPlotPointSequenceId) FireConditionMet();
    }
}

[Unused]
public class PlotPointSequenceEndedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IPlotPointSequenceData))] string _targetPlotPointSequenceId = "";

    public PlotPointSequenceEndedActivationConditionData() { }
    public PlotPointSequenceEndedActivationConditionData(PlotPointSequenceEndedActivationConditionData source) : this(source._id, source._targetPlotPointSequenceId) { }
    public PlotPointSequenceEndedActivationConditionData(string id, string targetPlotPointSequenceId) : base(id) => _targetPlotPointSequenceId = targetPlotPointSequenceId;

    public virtual string targetPlotPointSequenceId => _targetPlotPointSequenceId;
    public override IPlotPointActivationCondition CreateCondition() => new PlotPointSequenceEndedActivationCondition(id);
}

[Unused]
public class PlotPointSequenceEndedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<PlotPointSequenceEndedActivationConditionData>;
