/*
 * Lets a story wait until one particular generator is automated. The data names the generator, and
 * the condition compares it with the one in each action it hears.
 */
namespace Vantor.Implementation;

/// <summary>A generator was automated.</summary>
public class AutomateGeneratorActivationCondition(string staticDataId)
    : ActionActivationCondition<AutomateGeneratorActivationConditionData, AutomateGeneratorStateAction>(staticDataId)
{
    /// <summary>
    /// Other generators leave the condition waiting: with generatorId "mill", automating "well"
    /// does nothing. The ids must match exactly, including case.
    /// </summary>
    protected override bool IsMet(AutomateGeneratorStateAction action, AutomateGeneratorActivationConditionData data) =>
        action.generatorEntity.generatorData.id == data.generatorId;
}

public class AutomateGeneratorActivationConditionData(string id, string generatorId) : GeneratorActivationConditionData(id, generatorId)
{
    public AutomateGeneratorActivationConditionData() : this("", "") { }
    public AutomateGeneratorActivationConditionData(AutomateGeneratorActivationConditionData source) : this(source.id, source.generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new AutomateGeneratorActivationCondition(id);
}

public class AutomateGeneratorActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AutomateGeneratorActivationConditionData>;
