namespace Vantor.Implementation;

/// <summary>An ascension begins.</summary>
public class AscensionStartActivationCondition(string staticDataId) : BasePlotPointActivationCondition<AscensionStartActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<AscensionStartAction>(OnAscensionAvailable);
    public override void Unsubscribe() => _actionService.Unsubscribe<AscensionStartAction>(OnAscensionAvailable);

    protected virtual void OnAscensionAvailable(AscensionStartAction action) => FireConditionMet();
}

public class AscensionStartActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionStartActivationConditionData() { }
    public AscensionStartActivationConditionData(AscensionStartActivationConditionData source) : this(source._id) { }
    public AscensionStartActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new AscensionStartActivationCondition(id);
}

public class AscensionStartActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionStartActivationConditionData>;
