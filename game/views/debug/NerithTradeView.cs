/*
 * Looks for a trade frame by frame while a content is ready, and shows it with buttons to accept
 * or decline. Initialize tells the TradeOnOffer where to look, HandleFrame asks it to find a
 * trade, and UpdateView copies its state to the controls. OnInject must come before Initialize,
 * which needs the action service. The content listeners last from injection to Deinitialise, the
 * currency listeners from Initialize to Cleanup.
 */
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

    readonly TradeOnOffer trade = new();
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
        // A new injection waits for the next content announcement, and the old listeners stop so
        // that none is handled twice.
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
        trade.LookIn(trades, content);
        // Without this, a second Initialize would leave two listeners answering each currency
        // change.
        currencyListeners?.Stop();
        currencyListeners = new ActionListeners(_actionService!).On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    public virtual void Cleanup()
    {
        currencyListeners?.Stop();
        trade.Forget();
    }

    protected override void HandleFrame()
    {
        // Find is not called before the content is ready, and the view is redrawn only when Find
        // returns true.
        if (contentInitialised && trade.Find(_tradeService, _timerSlider)) UpdateView();
    }

    protected virtual void UpdateView()
    {
        _acceptButton.Interactable = trade.CanBeMade;
        _rejectButton.Interactable = trade.IsThere;
        _tradeText.Text = trade.Description;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action)
    {
        // A change in a currency touches just the accept button; the text and the reject button
        // wait for UpdateView.
        if (trade.IsPaidIn(action.currency)) _acceptButton.Interactable = trade.CanBeMade;
    }

    protected virtual void HandleAcceptButtonClick()
    {
        trade.Accept();
        // Redrawn at once, since HandleFrame does so only after Find reports something.
        UpdateView();
    }

    protected virtual void HandleRejectButtonClicked()
    {
        trade.Decline();
        UpdateView();
    }
}
