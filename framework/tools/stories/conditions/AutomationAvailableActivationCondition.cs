/*
 * Narrows the shared test for a generator within reach to automation. The condition supplies the
 * currency, the card requirements and CanAutomate, while its base finds the generator, listens and
 * fires. The data record names the generator and creates the condition, which finds that record
 * again by id during Inject.
 */
namespace Vantor.Implementation;

/// <summary>A generator can be automated.</summary>
[Unused]
public class AutomationAvailableActivationCondition(string staticDataId) : GeneratorReadyActivationCondition<AutomationAvailableActivationConditionData>(staticDataId)
{
    protected override string? generatorId => _plotPointActivationConditionData?.generatorId;
    /// <summary>
    /// This and the two members below need the generator that Subscribe finds; the base checks it
    /// for null before it reads them.
    /// </summary>
    protected override string currencyId => _generatorEntity!.generatorBalanceData.automateCurrencyId;
    protected override UpgradeableCurrencyRequirement[] requirements => _generatorEntity!.generatorBalanceData.upgradeableCurrencyAutomationRequirements;
    protected override bool IsReady() => _generatorEntity!.CanAutomate();
}

[Unused]
public class AutomationAvailableActivationConditionData(string id, string generatorId) : GeneratorActivationConditionData(id, generatorId)
{
    public AutomationAvailableActivationConditionData() : this("", "") { }
    public AutomationAvailableActivationConditionData(AutomationAvailableActivationConditionData source) : this(source.id, source.generatorId) { }

    public override IPlotPointActivationCondition CreateCondition() => new AutomationAvailableActivationCondition(id);
}

[Unused]
public class AutomationAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<AutomationAvailableActivationConditionData>;
