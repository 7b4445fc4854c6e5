using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>The trade on offer. The main game finds one from time to time; elsewhere this view draws them itself.</summary>
public class CanvasTradeView : CanvasView
{
    ITrade[]? _tradePool;
    IActionService _actionService;
    ITradeService _tradeService;
    ITrade? _activeTrade;
    IStandardContent? _standardContent;
    [Data] Label _tradeText;
    [Data] Button _acceptButton, _rejectButton;
    /// <summary>The way to the next trade.</summary>
    [Data] Slider _timerSlider;

    protected override void HandleWake()
    {
        _acceptButton.onClick.Add(HandleAcceptButtonClick);
        _rejectButton.onClick.Add(HandleRejectButtonClicked);
    }

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _tradeService = resolver.Resolve<ITradeService>();
    }

    public virtual void Initialize(ITrade[] trades, IContent content)
    {
        _tradePool = trades;
        _standardContent = content as IStandardContent;
        Listeners.On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    public virtual void Cleanup()
    {
        StopListening();
        _tradePool = null;
        _activeTrade = null;
        _standardContent = null;
    }

    protected override void HandleFrame()
    {
        if (_activeTrade is not null || _tradePool is null) return;
        if (_standardContent is null) _activeTrade = _tradeService.GetRandomValidTradeFromTrades(_tradePool);
        else
        {
            if (_standardContent.tradeTimerProgression < 1) _timerSlider.Value = _standardContent.tradeTimerProgression;
            _activeTrade = _standardContent.activeTrade;
        }
        UpdateView();
    }

    public virtual void UpdateView()
    {
        if (_activeTrade is null)
        {
            ResetView();
            return;
        }
        _timerSlider.Value = 1;
        _acceptButton.CanInteract = _activeTrade.IsValid();
        _rejectButton.CanInteract = true;
        var (input, output) = (_activeTrade.inputCurrencyAmount, _activeTrade.outputCurrencyAmount);
        _tradeText.Text = $"Last Timer Found Trade: {NumberFormatter.FormatDouble(input.currencyAmount)} of {input.currencyId} " +
            $"for {NumberFormatter.FormatDouble(output.currencyAmount, true)} of {output.currencyId}";
    }

    protected virtual void ResetView()
    {
        _acceptButton.CanInteract = _rejectButton.CanInteract = false;
        _tradeText.Text = "No Trades Available";
        _activeTrade = null;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        if (action.currency.instanceId == _activeTrade?.inputCurrencyAmount.currencyId) _acceptButton.CanInteract = _activeTrade.IsValid();
    }

    protected virtual void HandleAcceptButtonClick()
    {
        if (_activeTrade?.IsValid() == true) _activeTrade.MakeTrade();
        ResetView();
    }

    protected virtual void HandleRejectButtonClicked()
    {
        _activeTrade?.DeclineTrade();
        ResetView();
    }
}
