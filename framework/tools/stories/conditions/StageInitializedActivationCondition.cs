/*
 * Ties a plot point to the PlotPointsLoadedAction. The condition adds no test of its own to its
 * base, and the record carries nothing but an id, which CreateCondition passes on so that Inject
 * can find the record.
 */
namespace Vantor.Implementation;

/// <summary>The stories of the stage are there.</summary>
public class StageInitializedActivationCondition(string staticDataId)
    : ActionActivationCondition<StageInitializedActivationConditionData, PlotPointsLoadedAction>(staticDataId);

public class StageInitializedActivationConditionData : BasePlotPointActivationConditionData
{
    public StageInitializedActivationConditionData() { }
    public StageInitializedActivationConditionData(StageInitializedActivationConditionData source) : this(source._id) { }
    public StageInitializedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new StageInitializedActivationCondition(id);
}

public class StageInitializedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<StageInitializedActivationConditionData>;
