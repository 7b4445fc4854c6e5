/*
 * Counts accepted trades in the condition itself and matches once the number in the record is
 * reached. The count lives as long as the condition and goes back to zero in Cleanup, not in
 * Unsubscribe.
 */
namespace Vantor.Implementation;

/// <summary>So many trades were made since the stage was loaded.</summary>
[Unused]
public class NumTradesMadeActivationCondition(string staticDataId)
    : ActionActivationCondition<NumTradesMadeActivationConditionData, TradeAcceptedAction>(staticDataId)
{
    int _trades;

    /// <summary>
    /// Asking changes the count, so ask once per trade. With a count of 3 the third call is the
    /// first to match, and later calls match too.
    /// </summary>
    protected override bool IsMet(TradeAcceptedAction action, NumTradesMadeActivationConditionData data) => ++_trades >= data.count;

    public override void Cleanup()
    {
        _trades = 0;
        base.Cleanup();
    }
}

[Unused]
public class NumTradesMadeActivationConditionData(string id, int count) : CountActivationConditionData(id, count)
{
    public NumTradesMadeActivationConditionData() : this("", 0) { }
    public NumTradesMadeActivationConditionData(NumTradesMadeActivationConditionData source) : this(source.id, source.count) { }

    public override IPlotPointActivationCondition CreateCondition() => new NumTradesMadeActivationCondition(id);
}

[Unused]
public class NumTradesMadeActivationConditionDataAsset : PlotPointActivationConditionDataAsset<NumTradesMadeActivationConditionData>;
