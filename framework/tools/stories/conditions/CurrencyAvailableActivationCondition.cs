using Engine.Core;

namespace Vantor.Implementation;

/// <summary>A currency became available.</summary>
[Unused]
public class CurrencyAvailableActivationCondition(string staticDataId) : BasePlotPointActivationCondition<CurrencyAvailableActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<CurrencyAvailableAction>(OnCurrencyAvailable);
    public override void Unsubscribe() => _actionService.Unsubscribe<CurrencyAvailableAction>(OnCurrencyAvailable);

    protected virtual void OnCurrencyAvailable(CurrencyAvailableAction action)
    {
        if (action.currency.staticDataId == _plotPointActivationConditionData?.currencyId) FireConditionMet();
    }
}

[Unused]
public class CurrencyAvailableActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";

    public CurrencyAvailableActivationConditionData() { }
    public CurrencyAvailableActivationConditionData(CurrencyAvailableActivationConditionData source) : this(source._id, source._currencyId) { }
    public CurrencyAvailableActivationConditionData(string id) : base(id) { }
    public CurrencyAvailableActivationConditionData(string id, string currencyId) : base(id) => _currencyId = currencyId;

    public virtual string currencyId => _currencyId;
    public override IPlotPointActivationCondition CreateCondition() => new CurrencyAvailableActivationCondition(id);
}

[Unused]
public class CurrencyAvailableActivationConditionDataAsset : PlotPointActivationConditionDataAsset<CurrencyAvailableActivationConditionData>;
