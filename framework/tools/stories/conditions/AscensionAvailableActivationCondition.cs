namespace Vantor.Implementation;

/// <summary>The episode can be ended.</summary>
public class AscensionAvailableActivationCondition(string staticDataId) : BasePlotPointActivationCondition<AscensionAvailableActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<AscensionAvailableAction>(OnAscensionAvailable);
    public override void Unsubscribe() => _actionService.Unsubscribe<AscensionAvailableAction>(OnAscensionAvailable);

    protected virtual void OnAscensionAvailable(AscensionAvailableAction action) => FireConditionMet();
}

public class AscensionAvailableActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionAvailableActivationConditionData() { }
    public AscensionAvailableActivationConditionData(AscensionAvailableActivationConditionData source) : this(source._id) { }
    public AscensionAvailableActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new AscensionAvailableActivationCondition(id);
}

public class AscensionAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionAvailableActivationConditionData>;
