/*
 * Narrows the shared test for a generator within reach to buying. The condition supplies the
 * buying currency, the card requirements and CanBuy, and its base does the lookup, the listening
 * and the firing. The record names the generator and creates the condition by id.
 */
namespace Vantor.Implementation;

/// <summary>A generator can be bought.</summary>
[Unused]
public class GeneratorAvailableActivationCondition(string staticDataId) : GeneratorReadyActivationCondition<GeneratorAvailableActivationConditionData>(staticDataId)
{
    /// <summary>
    /// Null before Inject and after Cleanup, when there is no record to read.
    /// </summary>
    protected override string? generatorId => _plotPointActivationConditionData?.generatorId;
    protected override string currencyId => _generatorEntity!.generatorBalanceData.buyCurrencyId;
    protected override UpgradeableCurrencyRequirement[] requirements => _generatorEntity!.generatorBalanceData.upgradeableCurrencyBuyRequirements;
    /// <summary>
    /// Asks the generator itself; the currency and requirements above merely choose which changes
    /// are worth asking about.
    /// </summary>
    protected override bool IsReady() => _generatorEntity!.CanBuy();
}

[Unused]
public class GeneratorAvailableActivationConditionData(string id, string generatorId) : GeneratorActivationConditionData(id, generatorId)
{
    public GeneratorAvailableActivationConditionData() : this("", "") { }
    public GeneratorAvailableActivationConditionData(GeneratorAvailableActivationConditionData source) : this(source.id, source.generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new GeneratorAvailableActivationCondition(id);
}

[Unused]
public class GeneratorAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GeneratorAvailableActivationConditionData>;
