using Engine.Controls;

namespace Vantor.Tools.Common;

/// <summary>The trade that a view shows to developers: the one that its content offers, or elsewhere one drawn from a pool.</summary>
public sealed class TradeOnOffer
{
    ITrade[]? _pool;
    IStandardContent? _content;
    ITrade? _trade;

    public bool IsThere => _trade is not null;
    public bool CanBeMade => _trade?.IsValid() == true;

    public string Description => _trade is not { inputCurrencyAmount: var input, outputCurrencyAmount: var output } ? "No Trades Available"
        : $"Last Timer Found Trade: {NumberFormatter.FormatDouble(input.currencyAmount)} of {input.currencyId} " +
            $"for {NumberFormatter.FormatDouble(output.currencyAmount, roundDown: true)} of {output.currencyId}";

    public void LookIn(ITrade[]? pool, IContent? content)
    {
        _pool = pool;
        _content = content as IStandardContent;
    }

    public void Forget()
    {
        _pool = null;
        _content = null;
        _trade = null;
    }

    /// <summary>Looks for a trade while there is none, and tells whether it looked.</summary>
    /// <param name="timer">Shows the way to the content's next offer.</param>
    public bool Find(ITradeService tradeService, Slider timer)
    {
        if (_trade is not null || _pool is null && _content is null) return false;
        if (_content is null) _trade = tradeService.GetRandomValidTradeFromTrades(_pool!);
        else
        {
            if (_content.tradeTimerProgression < 1) timer.Value = _content.tradeTimerProgression;
            _trade = _content.activeTrade;
        }
        if (_trade is not null) timer.Value = 1;
        return true;
    }

    public bool IsPaidIn(ICurrency currency) => currency.instanceId == _trade?.inputCurrencyAmount.currencyId;

    public void Accept()
    {
        if (CanBeMade) _trade!.MakeTrade();
        _trade = null;
    }

    public void Decline()
    {
        _trade?.DeclineTrade();
        _trade = null;
    }
}
