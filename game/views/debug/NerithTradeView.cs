using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows developers the trade on offer, or one drawn from a pool, and lets them take it or leave it.</summary>
[Unused]
public class NerithTradeView : NerithCanvasView
{
    [Data] Label _tradeText;
    [Data] PushButton _acceptButton, _rejectButton;
    [Data] Slider _timerSlider;

    ITrade[]? _tradePool;
    ITrade? _activeTrade;
    IStandardContent? _standardContent;
    IActionService? _actionService;
    ActionListeners? listeners, currencyListeners;
    ITradeService _tradeService;
    bool contentInitialised;

    protected override void Initialise()
    {
        _acceptButton.onClickActions.Add(HandleAcceptButtonClick);
        _rejectButton.onClickActions.Add(HandleRejectButtonClicked);
    }

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _tradeService = resolver.Resolve<ITradeService>();
        contentInitialised = false;
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentPostInitializedAction>(OnContentPostInitialized)
            .On<PreClearContentAction>(OnPreClearContent);
    }

    protected override void Deinitialise()
    {
        Cleanup();
        listeners?.Stop();
    }

    void OnContentPostInitialized(ContentPostInitializedAction action) => contentInitialised = true;
    void OnPreClearContent(PreClearContentAction action) => contentInitialised = false;

    public virtual void Initialize(ITrade[]? trades, IContent? content)
    {
        _tradePool = trades;
        _standardContent = content as IStandardContent;
        currencyListeners?.Stop();
        currencyListeners = new ActionListeners(_actionService!).On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    public virtual void Cleanup()
    {
        currencyListeners?.Stop();
        _tradePool = null;
        _activeTrade = null;
        _standardContent = null;
    }

    protected override void HandleFrame()
    {
        if (!contentInitialised || _activeTrade is not null) return;
        if (_standardContent is not null)
        {
            if (_standardContent.tradeTimerProgression < 1) _timerSlider.Value = _standardContent.tradeTimerProgression;
            _activeTrade = _standardContent.activeTrade;
        }
        else if (_tradePool is not null) _activeTrade = _tradeService.GetRandomValidTradeFromTrades(_tradePool);
        else return;
        UpdateView();
    }

    protected virtual void UpdateView()
    {
        if (_activeTrade is not { inputCurrencyAmount: var input, outputCurrencyAmount: var output })
        {
            ResetView();
            return;
        }
        _timerSlider.Value = 1;
        _acceptButton.Interactable = _activeTrade.IsValid();
        _rejectButton.Interactable = true;
        _tradeText.Text = $"Last Timer Found Trade: {NumberFormatter.FormatDouble(input.currencyAmount)} of {input.currencyId} "
            + $"for {NumberFormatter.FormatDouble(output.currencyAmount, roundDown: true)} of {output.currencyId}";
    }

    protected virtual void ResetView()
    {
        _acceptButton.Interactable = _rejectButton.Interactable = false;
        _tradeText.Text = "No Trades Available";
        _activeTrade = null;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        if (action.currency.instanceId == _activeTrade?.inputCurrencyAmount.currencyId) _acceptButton.Interactable = _activeTrade.IsValid();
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
