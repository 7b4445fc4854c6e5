/*
 * Lets a story wait for AscensionCompleteStateAction, whatever that action carries, because the
 * inherited IsMet accepts it unseen. The data class supplies the id and builds the condition.
 */
namespace Vantor.Implementation;

/// <summary>An ascension is over.</summary>
[Unused]
public class AscensionCompleteActivationCondition(string staticDataId)
    : ActionActivationCondition<AscensionCompleteActivationConditionData, AscensionCompleteStateAction>(staticDataId);

[Unused]
public class AscensionCompleteActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionCompleteActivationConditionData() { }
    public AscensionCompleteActivationConditionData(AscensionCompleteActivationConditionData source) : this(source._id) { }
    public AscensionCompleteActivationConditionData(string id) : base(id) { }

    /// <summary>
    /// Returns a new condition that listens to nothing yet; PlotPointService subscribes it after
    /// binding.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new AscensionCompleteActivationCondition(id);
}

[Unused]
public class AscensionCompleteActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionCompleteActivationConditionData>;
