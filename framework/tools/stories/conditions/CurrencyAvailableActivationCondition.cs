/*
 * Matches the action that announces a currency as available against the currency named in the
 * record. The record creates the condition with its own id, under which Inject later resolves the
 * same type of record, so the two stay paired by id and not by reference.
 */
namespace Vantor.Implementation;

/// <summary>A currency became available.</summary>
[Unused]
public class CurrencyAvailableActivationCondition(string staticDataId)
    : ActionActivationCondition<CurrencyAvailableActivationConditionData, CurrencyAvailableAction>(staticDataId)
{
    protected override bool IsMet(CurrencyAvailableAction action, CurrencyAvailableActivationConditionData data) =>
        action.currency.staticDataId == data.currencyId;
}

[Unused]
public class CurrencyAvailableActivationConditionData(string id, string currencyId) : CurrencyActivationConditionData(id, currencyId)
{
    public CurrencyAvailableActivationConditionData() : this("", "") { }
    /// <summary>
    /// Goes through the public properties, so a subclass that overrides id or currencyId has its
    /// own values copied.
    /// </summary>
    public CurrencyAvailableActivationConditionData(CurrencyAvailableActivationConditionData source) : this(source.id, source.currencyId) { }
    public CurrencyAvailableActivationConditionData(string id) : this(id, "") { }

    public override IPlotPointActivationCondition CreateCondition() => new CurrencyAvailableActivationCondition(id);
}

[Unused]
public class CurrencyAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<CurrencyAvailableActivationConditionData>;
