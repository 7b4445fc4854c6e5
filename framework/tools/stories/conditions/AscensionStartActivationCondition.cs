/*
 * Lets a story wait for AscensionStartAction. No details of the action are compared, so data with
 * different ids all react to the same ascension.
 */
namespace Vantor.Implementation;

/// <summary>An ascension begins.</summary>
[Unused]
public class AscensionStartActivationCondition(string staticDataId)
    : ActionActivationCondition<AscensionStartActivationConditionData, AscensionStartAction>(staticDataId);

[Unused]
public class AscensionStartActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionStartActivationConditionData() { }
    public AscensionStartActivationConditionData(AscensionStartActivationConditionData source) : this(source._id) { }
    public AscensionStartActivationConditionData(string id) : base(id) { }

    /// <summary>
    /// Each call builds a separate condition; PlotPointService avoids a second one by checking
    /// whether the id is bound.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new AscensionStartActivationCondition(id);
}

[Unused]
public class AscensionStartActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionStartActivationConditionData>;
