using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A generator can be bought.</summary>
[Unused]
public class GeneratorAvailableActivationCondition(string staticDataId) : GeneratorReadyActivationCondition<GeneratorAvailableActivationConditionData>(staticDataId)
{
    protected override string? generatorId => _plotPointActivationConditionData?.generatorId;
    protected override string currencyId => _generatorEntity!.generatorBalanceData.buyCurrencyId;
    protected override UpgradeableCurrencyRequirement[] requirements => _generatorEntity!.generatorBalanceData.upgradeableCurrencyBuyRequirements;
    protected override bool IsReady() => _generatorEntity!.CanBuy();
}

[Unused]
public class GeneratorAvailableActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGeneratorData))] string _generatorId = "";

    public GeneratorAvailableActivationConditionData() { }
    public GeneratorAvailableActivationConditionData(GeneratorAvailableActivationConditionData source) : this(source._id, source._generatorId) { }
    public GeneratorAvailableActivationConditionData(string id, string generatorId) : base(id) => _generatorId = generatorId;

    public virtual string generatorId => _generatorId;
    public override IPlotPointActivationCondition CreateCondition() => new GeneratorAvailableActivationCondition(id);
}

[Unused]
public class GeneratorAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GeneratorAvailableActivationConditionData>;
