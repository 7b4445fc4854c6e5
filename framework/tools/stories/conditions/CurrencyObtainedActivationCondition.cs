/*
 * Matches a CurrencyObtainedAction against the currency named in the record. Whether this is the
 * first time is not tested here: the condition relies on the action for that and compares ids
 * alone. The record creates the condition and passes on its id for the lookup in Inject.
 */
namespace Vantor.Implementation;

/// <summary>The player has a currency for the first time.</summary>
[Unused]
public class CurrencyObtainedActivationCondition(string staticDataId)
    : ActionActivationCondition<CurrencyObtainedActivationConditionData, CurrencyObtainedAction>(staticDataId)
{
    /// <summary>
    /// The amount plays no part; a record for one currency ignores the same action for another.
    /// </summary>
    protected override bool IsMet(CurrencyObtainedAction action, CurrencyObtainedActivationConditionData data) =>
        action.currency.staticDataId == data.currencyId;
}

[Unused]
public class CurrencyObtainedActivationConditionData(string id, string currencyId) : CurrencyActivationConditionData(id, currencyId)
{
    public CurrencyObtainedActivationConditionData() : this("", "") { }
    public CurrencyObtainedActivationConditionData(CurrencyObtainedActivationConditionData source) : this(source.id, source.currencyId) { }
    public CurrencyObtainedActivationConditionData(string id) : this(id, "") { }

    public override IPlotPointActivationCondition CreateCondition() => new CurrencyObtainedActivationCondition(id);
}

[Unused]
public class CurrencyObtainedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<CurrencyObtainedActivationConditionData>;
