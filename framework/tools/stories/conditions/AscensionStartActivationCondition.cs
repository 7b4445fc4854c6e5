namespace Vantor.Implementation;

/// <summary>An ascension begins.</summary>
public class AscensionStartActivationCondition(string staticDataId)
    : ActionActivationCondition<AscensionStartActivationConditionData, AscensionStartAction>(staticDataId);

public class AscensionStartActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionStartActivationConditionData() { }
    public AscensionStartActivationConditionData(AscensionStartActivationConditionData source) : this(source._id) { }
    public AscensionStartActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new AscensionStartActivationCondition(id);
}

public class AscensionStartActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionStartActivationConditionData>;
