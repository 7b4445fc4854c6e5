/*
 * Shows the current trade and lets the user accept or reject it. Initialize hands the possible
 * trades to the TradeOnOffer, which HandleFrame then asks every frame, redrawing only when Find
 * returns true. Cleanup stops the currency listener and forgets the trade.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>The trade on offer. The main game finds one from time to time; elsewhere this view draws them itself.</summary>
[Unused]
public class CanvasTradeView : CanvasView
{
    readonly TradeOnOffer _trade = new();
    ITradeService _tradeService;
    [Data] Label _tradeText;
    [Data] Button _acceptButton, _rejectButton;
    /// <summary>The way to the next trade.</summary>
    [Data] Slider _timerSlider;

    protected override void HandleWake()
    {
        _acceptButton.onClick.Add(HandleAcceptButtonClick);
        _rejectButton.onClick.Add(HandleRejectButtonClicked);
    }

    protected override void OnInject(IResolver resolver) => _tradeService = resolver.Resolve<ITradeService>();

    public virtual void Initialize(ITrade[] trades, IContent content)
    {
        _trade.LookIn(trades, content);
        Listeners.On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    public virtual void Cleanup()
    {
        StopListening();
        _trade.Forget();
    }

    protected override void HandleFrame()
    {
        if (_trade.Find(_tradeService, _timerSlider)) UpdateView();
    }

    public virtual void UpdateView()
    {
        _acceptButton.CanInteract = _trade.CanBeMade;
        _rejectButton.CanInteract = _trade.IsThere;
        _tradeText.Text = _trade.Description;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // A balance affects only whether the trade can be made, so the text and the reject button
        // stay as they are, and currencies the trade isn't paid in are skipped.
        if (_trade.IsPaidIn(action.currency)) _acceptButton.CanInteract = _trade.CanBeMade;
    }

    protected virtual void HandleAcceptButtonClick()
    {
        _trade.Accept();
        // The offer has changed by now, and the buttons must follow without waiting for Find.
        UpdateView();
    }

    protected virtual void HandleRejectButtonClicked()
    {
        _trade.Decline();
        UpdateView();
    }
}
