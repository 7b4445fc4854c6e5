/*
 * Ties a story condition to MiniGameCompleteAction. It has no test of its own, so which game was
 * completed is not compared here, and the record carries only the id that the condition is made
 * with.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the tapping game's reward was asked for.</summary>
public class MiniGameCompleteActivationCondition(string staticDataId)
    : ActionActivationCondition<MiniGameCompleteActivationConditionData, MiniGameCompleteAction>(staticDataId);

public class MiniGameCompleteActivationConditionData : BasePlotPointActivationConditionData
{
    public MiniGameCompleteActivationConditionData() { }
    public MiniGameCompleteActivationConditionData(MiniGameCompleteActivationConditionData source) : base(source._id) { }
    public MiniGameCompleteActivationConditionData(string id) : base(id) { }

    /// <summary>
    /// Each call makes a new condition; only the id links it to this record.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new MiniGameCompleteActivationCondition(id);
}

[Unused]
public class MiniGameCompleteActivationConditionDataAsset : PlotPointActivationConditionDataAsset<MiniGameCompleteActivationConditionData>;
