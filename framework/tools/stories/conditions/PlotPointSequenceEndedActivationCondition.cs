/*
 * Lets the end of one plot point sequence activate another plot point. The record names the
 * awaited sequence and creates the condition by id; the condition compares that name with the
 * sequence in a PlotPointSequenceEndedAction.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Another sequence is over.</summary>
[Unused]
public class PlotPointSequenceEndedActivationCondition(string staticDataId)
    : ActionActivationCondition<PlotPointSequenceEndedActivationConditionData, PlotPointSequenceEndedAction>(staticDataId)
{
    /// <summary>
    /// The target is the sequence that is waited for, not the plot point that this condition
    /// activates.
    /// </summary>
    protected override bool IsMet(PlotPointSequenceEndedAction action, PlotPointSequenceEndedActivationConditionData data) =>
        action.sequenceData.id == data.targetPlotPointSequenceId;
}

[Unused]
public class PlotPointSequenceEndedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IPlotPointSequenceData))] string _targetPlotPointSequenceId = "";

    public PlotPointSequenceEndedActivationConditionData() { }
    /// <summary>
    /// Reads the fields, not the virtual properties, so an override in a subclass does not change
    /// what is copied.
    /// </summary>
    public PlotPointSequenceEndedActivationConditionData(PlotPointSequenceEndedActivationConditionData source) : this(source._id, source._targetPlotPointSequenceId) { }
    public PlotPointSequenceEndedActivationConditionData(string id, string targetPlotPointSequenceId) : base(id) => _targetPlotPointSequenceId = targetPlotPointSequenceId;

    public virtual string targetPlotPointSequenceId => _targetPlotPointSequenceId;
    public override IPlotPointActivationCondition CreateCondition() => new PlotPointSequenceEndedActivationCondition(id);
}

[Unused]
public class PlotPointSequenceEndedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<PlotPointSequenceEndedActivationConditionData>;
