namespace Vantor.Implementation;

/// <summary>The stories of the stage are there.</summary>
public class StageInitializedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<StageInitializedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<PlotPointsLoadedAction>(OnPlotPointDatabaseLoaded);
    public override void Unsubscribe() => _actionService.Unsubscribe<PlotPointsLoadedAction>(OnPlotPointDatabaseLoaded);

    protected virtual void OnPlotPointDatabaseLoaded(PlotPointsLoadedAction action) => OnStageInitialized();
    protected virtual void OnStageInitialized() => FireConditionMet();
}

public class StageInitializedActivationConditionData : BasePlotPointActivationConditionData
{
    public StageInitializedActivationConditionData() { }
    public StageInitializedActivationConditionData(StageInitializedActivationConditionData source) : this(source._id) { }
    public StageInitializedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new StageInitializedActivationCondition(id);
}

public class StageInitializedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<StageInitializedActivationConditionData>;
