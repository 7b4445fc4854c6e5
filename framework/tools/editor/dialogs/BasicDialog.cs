using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Fills its controls whenever it is shown, and closes by the context provider beside it.</summary>
[Unused]
public class BasicDialog : ContextReceiver
{
    [Data] protected PlotPointEditor _editor;
    [Data] protected Button _confirmButton;
    [Data] Button _cancelButton;

    protected override void HandleWake()
    {
        _confirmButton.onClick.Add(HandleConfirmClick);
        _cancelButton.onClick.Add(HandleCancelClick);
    }

    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        if (active) Fill();
    }

    protected virtual void Fill() { }
    protected virtual void HandleConfirmClick() { }
    protected virtual void HandleCancelClick() => CloseDialog();
    protected virtual void CloseDialog() => Get<ContextProvider>()!.ProvideContext();

    /// <summary>The place that was chosen stays, as far as it is still there. Of nothing, nothing can be confirmed.</summary>
    protected void Offer(Dropdown dropdown, IEnumerable<string> texts)
    {
        var chosen = dropdown.Value;
        dropdown.SetOptions(texts);
        dropdown.Value = chosen;
        _confirmButton.CanInteract = dropdown.options.Count > 0;
    }
}
