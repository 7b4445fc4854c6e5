using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The player has a currency for the first time.</summary>
[Unused]
public class CurrencyObtainedActivationCondition(string staticDataId) : BasePlotPointActivationCondition<CurrencyObtainedActivationConditionData>(staticDataId)
{
    public override void Subscribe() => _actionService.Subscribe<CurrencyObtainedAction>(OnCurrencyObtained);
    public override void Unsubscribe() => _actionService.Unsubscribe<CurrencyObtainedAction>(OnCurrencyObtained);

    protected virtual void OnCurrencyObtained(CurrencyObtainedAction action)
    {
        if (action.currency.staticDataId == _plotPointActivationConditionData?.currencyId) FireConditionMet();
    }
}

[Unused]
public class CurrencyObtainedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";

    public CurrencyObtainedActivationConditionData() { }
    public CurrencyObtainedActivationConditionData(CurrencyObtainedActivationConditionData source) : this(source._id, source._currencyId) { }
    public CurrencyObtainedActivationConditionData(string id) : base(id) { }
    public CurrencyObtainedActivationConditionData(string id, string currencyId) : base(id) => _currencyId = currencyId;

    public virtual string currencyId => _currencyId;
    public override IPlotPointActivationCondition CreateCondition() => new CurrencyObtainedActivationCondition(id);
}

[Unused]
public class CurrencyObtainedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<CurrencyObtainedActivationConditionData>;
