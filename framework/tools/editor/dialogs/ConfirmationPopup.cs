using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>A question with yes, no and a way out. It lies over any context, and changes none.</summary>
[Unused]
public class ConfirmationPopup : Component
{
    [Data] Label _title, _text;
    [Data] Button _confirmButton, _denyButton, _cancelButton;

    public void Initialize(string title, string text, Action? onConfirm, Action? onDeny, Action? onCancel = null)
    {
        _title.Text = title;
        _text.Text = text;
        Answer(_confirmButton, onConfirm);
        Answer(_denyButton, onDeny);
        Answer(_cancelButton, onCancel);
        Object.SetActive(true);
    }

    /// <summary>No question: it can only be closed.</summary>
    public void Tell(string title, string text)
    {
        Initialize(title, text, null, null);
        _confirmButton.Object.SetActive(false);
        _denyButton.Object.SetActive(false);
    }

    void Answer(Button button, Action? callback)
    {
        button.Object.SetActive(true);
        button.onClick.RemoveAll();
        // First, as the callback may have more to say.
        button.onClick.Add(CloseDialog);
        if (callback is not null) button.onClick.Add(callback);
    }

    public void CloseDialog() => Object.SetActive(false);
}
