/*
 * Persists a standard content's trade state and its card refresh time. While a trade is on offer,
 * its id and both amounts are stored; when the offer ends, they are emptied and the end time is
 * kept, from which StandardContentFeatures works out the next cooldown. Activate, Deactivate and
 * SetStoreRefreshTime save at once, so their callers need not.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class StandardContentSavedData : ContentSavedData, IStandardContentSavedData
{
    /// <summary>Empty while no trade is on offer.</summary>
    [Data] string _activeTradeId = "";
    [Data] CurrencyAmount _inputCurrencyAmount;
    [Data] CurrencyAmount _outputCurrencyAmount;
    [Data] long _lastActiveTradeDeactivationTime;
    [Data] long _lastCardRefreshTime;

    public StandardContentSavedData() { }

    public StandardContentSavedData(string savedId) : base(savedId) { }

    public virtual string activeTradeId => _activeTradeId;
    public virtual CurrencyAmount tradeInputCurrencyAmount => _inputCurrencyAmount;
    public virtual CurrencyAmount tradeOutputCurrencyAmount => _outputCurrencyAmount;
    public virtual long lastActiveTradeDeactivationTime => _lastActiveTradeDeactivationTime;
    public virtual long lastCardRefreshTime => _lastCardRefreshTime;

    /// <summary>A new content waits a whole cooldown for its first trade.</summary>
    protected override bool Deserialize(out ISavedData? savedData)
    {
        var found = base.Deserialize(out savedData);
        // Nothing was stored yet, so both times start at the present instead of 0; at 0 the
        // cooldown would already seem over and a trade could come at once.
        if (!found)
            _lastActiveTradeDeactivationTime = _lastCardRefreshTime = _timerService.gameTimestamp;
        return found;
    }

    public virtual void SetStoreRefreshTime(long lastRefreshTime)
    {
        _lastCardRefreshTime = lastRefreshTime;
        Save();
    }

    public virtual void Activate(ITrade trade)
    {
        // The amounts are stored along with the id, because after a restart the trade takes them
        // back from here.
        _activeTradeId = trade.staticDataId;
        _inputCurrencyAmount = new CurrencyAmount(trade.inputCurrencyAmount.currencyId, trade.inputCurrencyAmount.currencyAmount);
        _outputCurrencyAmount = new CurrencyAmount(trade.outputCurrencyAmount.currencyId, trade.outputCurrencyAmount.currencyAmount);
        Save();
    }

    public virtual void Deactivate(long endTime)
    {
        _activeTradeId = "";
        _inputCurrencyAmount = _outputCurrencyAmount = new CurrencyAmount("", 0);
        _lastActiveTradeDeactivationTime = endTime;
        Save();
    }

    public override void Reset()
    {
        _activeTradeId = "";
        _inputCurrencyAmount = _outputCurrencyAmount = default;
        _lastCardRefreshTime = 0;
        base.Reset();
    }
}
