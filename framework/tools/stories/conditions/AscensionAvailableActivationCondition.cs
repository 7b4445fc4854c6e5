/*
 * Lets a story wait for AscensionAvailableAction. IsMet isn't overridden, so the first such action
 * heard while the data is present meets the condition.
 */
namespace Vantor.Implementation;

/// <summary>The episode can be ended.</summary>
public class AscensionAvailableActivationCondition(string staticDataId)
    : ActionActivationCondition<AscensionAvailableActivationConditionData, AscensionAvailableAction>(staticDataId);

public class AscensionAvailableActivationConditionData : BasePlotPointActivationConditionData
{
    public AscensionAvailableActivationConditionData() { }
    public AscensionAvailableActivationConditionData(AscensionAvailableActivationConditionData source) : this(source._id) { }
    public AscensionAvailableActivationConditionData(string id) : base(id) { }

    /// <summary>
    /// Only the id is handed over. PlotPointService binds the new condition under it and then
    /// subscribes.
    /// </summary>
    public override IPlotPointActivationCondition CreateCondition() => new AscensionAvailableActivationCondition(id);
}

public class AscensionAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AscensionAvailableActivationConditionData>;
