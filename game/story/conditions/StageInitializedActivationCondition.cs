/*
 * Ties a story condition to StorySequencesLoadedAction, which NerithLoadPlotPointDataLoadPhase
 * sends after the plot points are loaded. A stage without such data sends none and so does not
 * meet it. Nothing else is compared here, so the record holds only an id.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the stories of the stage are there: at every load, until its story was seen.</summary>
public class StageInitializedActivationCondition(string staticDataId)
    : ActionActivationCondition<StageInitializedActivationConditionData, StorySequencesLoadedAction>(staticDataId);

public class StageInitializedActivationConditionData : BasePlotPointActivationConditionData
{
    public StageInitializedActivationConditionData() { }
    public StageInitializedActivationConditionData(StageInitializedActivationConditionData source) : base(source._id) { }
    public StageInitializedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new StageInitializedActivationCondition(id);
}

public class StageInitializedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<StageInitializedActivationConditionData>;
