using Engine.Core;

namespace Vantor.Implementation;

/// <summary>So many trades were made since the stage was loaded.</summary>
[Unused]
public class NumTradesMadeActivationCondition(string staticDataId) : BasePlotPointActivationCondition<NumTradesMadeActivationConditionData>(staticDataId)
{
    int _trades;

    public override void Subscribe() => _actionService.Subscribe<TradeAcceptedAction>(OnTradeAccepted);
    public override void Unsubscribe() => _actionService.Unsubscribe<TradeAcceptedAction>(OnTradeAccepted);

    protected virtual void OnTradeAccepted(TradeAcceptedAction action)
    {
        if (++_trades >= _plotPointActivationConditionData?.count) FireConditionMet();
    }

    public override void Cleanup()
    {
        _trades = 0;
        base.Cleanup();
    }
}

[Unused]
public class NumTradesMadeActivationConditionData : BasePlotPointActivationConditionData
{
    [Data] int _count;

    public NumTradesMadeActivationConditionData() { }
    public NumTradesMadeActivationConditionData(NumTradesMadeActivationConditionData source) : this(source._id, source._count) { }
    public NumTradesMadeActivationConditionData(string id, int count) : base(id) => _count = count;

    public virtual int count => _count;
    public override IPlotPointActivationCondition CreateCondition() => new NumTradesMadeActivationCondition(id);
}

[Unused]
public class NumTradesMadeActivationConditionDataAsset : PlotPointActivationConditionDataAsset<NumTradesMadeActivationConditionData>;
