using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Offers to buy what is missing. The caller has worked out the exchanges, and that the player can pay them.</summary>
[Unused]
public class CanvasMissingResourcesDialog : CanvasView
{
    /// <summary>Told once, however the dialog was closed.</summary>
    public event Action? onClose;

    [Data] Label _bodyText;
    [Data] Button _acceptButton, _rejectButton;
    IActionService _actionService;
    Exchange[] _exchanges = [];

    protected override void OnInject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        Listeners.On<ClearContentAction>(OnClearContent);
        // A dialog that is injected again must not exchange twice.
        _acceptButton.onClick.Remove(Exchange);
        _acceptButton.onClick.Add(Exchange);
        _rejectButton.onClick.Remove(Hide);
        _rejectButton.onClick.Add(Hide);
    }

    public virtual void Show(string body, Exchange[] exchanges)
    {
        Object.SetActive(true);
        _bodyText.Text = body;
        _exchanges = exchanges;
    }

    public virtual void Hide()
    {
        Object.SetActive(false);
        FireCallback();
    }

    /// <summary>Closes without a word.</summary>
    public virtual void Clear()
    {
        Object.SetActive(false);
        onClose = null;
    }

    protected virtual void Exchange()
    {
        foreach (var exchange in _exchanges)
        {
            var action = _actionService.Get<MakeExchangeStateAction>();
            action.Initialize(exchange.inputAmount, exchange.outputAmount);
            _actionService.Dispatch(action, this);
        }
        Hide();
    }

    protected virtual void FireCallback()
    {
        var callbacks = onClose;
        onClose = null;
        callbacks?.Invoke();
    }

    protected virtual void OnClearContent(ClearContentAction action)
    {
        if (Object.Active) Hide();
    }
}
