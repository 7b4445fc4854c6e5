/*
 * Matches the purchase of one particular generator. The record names the generator and creates the
 * condition by id, and the condition compares the generator in a BuyGeneratorStateAction with that
 * name.
 */
namespace Vantor.Implementation;

/// <summary>A generator was bought.</summary>
public class BuyGeneratorActivationCondition(string staticDataId)
    : ActionActivationCondition<BuyGeneratorActivationConditionData, BuyGeneratorStateAction>(staticDataId)
{
    /// <summary>
    /// Compares the id of the generator's static data, so a purchase of any other generator does
    /// not match.
    /// </summary>
    protected override bool IsMet(BuyGeneratorStateAction action, BuyGeneratorActivationConditionData data) =>
        action.generatorEntity.generatorData.id == data.generatorId;
}

public class BuyGeneratorActivationConditionData(string id, string generatorId) : GeneratorActivationConditionData(id, generatorId)
{
    public BuyGeneratorActivationConditionData() : this("", "") { }
    public BuyGeneratorActivationConditionData(BuyGeneratorActivationConditionData source) : this(source.id, source.generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new BuyGeneratorActivationCondition(id);
}

public class BuyGeneratorActivationConditionDataAsset : PlotPointActivationConditionDataAsset<BuyGeneratorActivationConditionData>;
