/*
 * Passes the received amount on to its one trade side.
 */
using Engine.Core;

namespace Nerith;

public class TradeCompleteView : NerithEntityView<ITrade>
{
    [Data] TradeSide output;

    public void Configure(CurrencyAmount received) => output.Show(received);
}
