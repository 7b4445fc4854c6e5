using Engine.Controls;

namespace Vantor.Tools.Common;

/// <summary>The trade that a view shows to developers: the one that its content offers, or elsewhere one drawn from a pool.</summary>
[Unused]
public sealed class TradeOnOffer
{
    ITrade[]? _tradePool;
    IStandardContent? _content;
    ITrade? _activeTrade;

    public bool IsThere => _activeTrade is not null;
    public bool CanBeMade => _activeTrade?.IsValid() == true;

    public string Description => _activeTrade is not { inputCurrencyAmount: var input, outputCurrencyAmount: var output } ? "No Trades Available"
        : $"Last Timer Found Trade: {NumberFormatter.FormatDouble(input.currencyAmount)} of {input.currencyId} " +
            $"for {NumberFormatter.FormatDouble(output.currencyAmount, roundDown: true)} of {output.currencyId}";

    public void LookIn(ITrade[]? pool, IContent? content)
    {
        _tradePool = pool;
        _content = content as IStandardContent;
    }

    public void Forget()
    {
        _tradePool = null;
        _content = null;
        _activeTrade = null;
    }

    /// <summary>Looks for a trade while there is none, and tells whether it looked.</summary>
    /// <param name="timer">Shows the way to the content's next offer.</param>
    public bool Find(ITradeService tradeService, Slider timer)
    {
        if (_activeTrade is not null || _tradePool is null && _content is null) return false;
        if (_content is null) _activeTrade = tradeService.GetRandomValidTradeFromTrades(_tradePool!);
        else
        {
            if (_content.tradeTimerProgression < 1) timer.Value = _content.tradeTimerProgression;
            _activeTrade = _content.activeTrade;
        }
        if (_activeTrade is not null) timer.Value = 1;
        return true;
    }

    public bool IsPaidIn(ICurrency currency) => currency.instanceId == _activeTrade?.inputCurrencyAmount.currencyId;

    public void Accept()
    {
        if (CanBeMade) _activeTrade!.MakeTrade();
        _activeTrade = null;
    }

    public void Decline()
    {
        _activeTrade?.DeclineTrade();
        _activeTrade = null;
    }
}
