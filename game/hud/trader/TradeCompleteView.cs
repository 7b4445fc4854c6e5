using Engine.Core;

namespace Nerith;

public class TradeCompleteView : PassiveEntityView<ITrade>
{
    [Data] TradeSide output;

    public void Configure(CurrencyAmount received) => output.Show(received);
}
