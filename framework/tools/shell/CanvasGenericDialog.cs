using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Shows notices one after another; the player may switch off a whole kind. Its object is active while one is shown.</summary>
[Unused]
public class CanvasGenericDialog : Component
{
    public enum DialogId
    {
        None = 0,
        Ascension = 1,
        GoalClaimed = 2,
        UnitTargetHit = 3,
        GachaReceived = 4,
        EventRewardsClaimed = 5,
        Modifier = 6,
        EventEnded = 7,
        ContentComplete = 8,
        TimedActivatableEnded = 9,
        TrackComplete = 10,
        MilestoneTrackClaimed = 11,
        TimedTrackClaimed = 12,
    }

    /// <param name="button">The text on the button.</param>
    public readonly record struct DialogData(DialogId dialogId, string title, string body, string button, Action? onClose);

    [Data] Label _titleText, _bodyText;
    [Data] Button _button;
    /// <summary>Ticked: no more notices of this kind.</summary>
    [Data] Toggle _toggle;

    readonly List<DialogData> _dialogQueue = [];
    readonly List<DialogId> _ignoredIds = [];
    DialogId _currentDialogId;
    Action? _onClose;

    public event Action? onDialogOpened;
    public event Action? onAllDialogsClosed;

    public virtual DialogId currentDialogId => _currentDialogId;

    protected override void HandleWake() => _button.onClick.Add(HandleButtonClick);

    public virtual void Show(DialogId dialogId, string title, string body, string button, Action? onClose = null) =>
        Show(new DialogData(dialogId, title, body, button, onClose));

    public virtual void Show(DialogData data)
    {
        _toggle.Value = false;
        if (Object.Active)
        {
            _dialogQueue.Add(data);
            return;
        }

        _dialogQueue.Remove(data);
        _onClose = data.onClose;
        if (_ignoredIds.Contains(data.dialogId))
        {
            VantorLog.Log($"Suppressed Dialog: {data.title} - {data.body}");
            FireCallback();
            ShowNextDialog();
            return;
        }
        Object.SetActive(true);
        _currentDialogId = data.dialogId;
        _titleText.Text = data.title;
        _bodyText.Text = data.body;
        _button.SetText(data.button);
        onDialogOpened?.Invoke();
    }

    public virtual void Hide()
    {
        Object.SetActive(false);
        // Before the callback, which may show another notice or clear them all.
        if (_toggle.Value) _ignoredIds.Add(_currentDialogId);
        _currentDialogId = DialogId.None;
        FireCallback();
        ShowNextDialog();
    }

    /// <summary>Forgets what waits, and which kinds were switched off. No callback runs.</summary>
    public virtual void Clear()
    {
        Object.SetActive(false);
        _dialogQueue.Clear();
        _ignoredIds.Clear();
        _onClose = null;
        _currentDialogId = DialogId.None;
        onAllDialogsClosed?.Invoke();
    }

    protected virtual void HandleButtonClick() => Hide();

    protected virtual void FireCallback()
    {
        var callback = _onClose;
        _onClose = null;
        callback?.Invoke();
    }

    protected virtual void ShowNextDialog()
    {
        // The callback's own notice comes first.
        if (Object.Active) return;
        if (_dialogQueue.Count > 0) Show(_dialogQueue[0]);
        else onAllDialogsClosed?.Invoke();
    }
}
