/*
 * Shows one notice at a time and keeps the others in a queue. While the panel is active,
 * Show(DialogData) only enqueues; otherwise it opens the notice or, if its kind is ignored,
 * suppresses it. Hide and Suppress both end in ShowNext, which feeds the head of the queue back
 * into Show, or raises onAllDialogsClosed once nothing waits.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Logging;

namespace Nerith;

/// <summary>Shows notices for developers, one after another. Players never see it.</summary>
public class NerithGenericDialogue : Panel
{
    public enum DialogId
    {
        None, Ascension, GoalClaimed, UnitTargetHit, GachaReceived, EventRewardsClaimed, Modifier, EventEnded, ContentComplete,
        TimedActivatableEnded, TrackComplete, MilestoneTrackClaimed, TimedTrackClaimed,
    }

    public readonly record struct DialogData(DialogId dialogId, string title, string body, string button, Action? onClose);

    [Data] Label _titleText, _bodyText;
    [Data] PushButton _button;
    /// <summary>Ticked, it stops all further notices of this kind.</summary>
    [Data] Toggle _toggle;
    [Data] ScrollView _scrollRect;
    [Data] Toggle _scrollableToggle;

    readonly List<DialogData> _dialogQueue = [];
    /// <summary>
    /// Held in memory only: Hide adds a kind when the toggle is ticked, and Clear forgets them.
    /// </summary>
    readonly List<DialogId> _ignoredIds = [];
    DialogId _currentDialogId;
    Action? _onClose;

    public event Action? onDialogOpened, onAllDialogsClosed;

    public DialogId currentDialogId => _currentDialogId;
    public bool ShowsNotices { get; set; } = Utils.IsDebug && Utils.ShowDebug;

    protected override void Initialise()
    {
        base.Initialise();
        _button.onClickActions.Add(HandleButtonClick);
        _scrollableToggle.Changed += _ => ChangeMovementTypeToUnrestricted();
    }

    public void Show(DialogId id, string title, string body, string button, Action? onClose = null)
    {
        // With notices switched off, nothing is queued and onClose is not called.
        if (ShowsNotices) Show(new DialogData(id, title, body, button, onClose));
    }

    public void Show(DialogData data)
    {
        _toggle.Value = false;
        if (Object.Active) _dialogQueue.Add(data);
        else if (_ignoredIds.Contains(data.dialogId)) Suppress(data);
        else Open(data);
        if (!ShowsNotices) Hide();
    }

    void Suppress(DialogData data)
    {
        // The entry must leave the queue before ShowNext, which would otherwise pick it again
        // without end.
        _dialogQueue.Remove(data);
        data.onClose?.Invoke();
        VantorLog.Log($"Suppressed Dialog: {data.title} - {data.body}");
        ShowNext();
    }

    void Open(DialogData data)
    {
        _dialogQueue.Remove(data);
        Show();
        (_currentDialogId, _titleText.Text, _bodyText.Text, _button.InChildren<Label>(inactive: true)[0].Text, _onClose) = data;
        onDialogOpened.Raise();
    }

    public override void Hide()
    {
        base.Hide();
        // Taken out of the field before it runs, so that a Hide from within the callback can't run
        // it a second time.
        var closed = _onClose;
        _onClose = null;
        closed?.Invoke();
        // Must come before ShowNext, because Show unticks the toggle and Open replaces the current
        // id.
        if (_toggle.Value) _ignoredIds.Add(_currentDialogId);
        _currentDialogId = DialogId.None;
        ShowNext();
    }

    void HandleButtonClick() => Hide();

    void ShowNext()
    {
        if (_dialogQueue.Count > 0) Show(_dialogQueue[0]);
        else onAllDialogsClosed.Raise();
    }

    public void Clear()
    {
        // Emptied first, so that Hide finds no next notice to open. The ignored kinds go last,
        // since Hide may still add the current one.
        _dialogQueue.Clear();
        Hide();
        _ignoredIds.Clear();
    }

    public void ChangeMovementTypeToUnrestricted() => _scrollRect.Movement = _scrollableToggle.Value ? ScrollMovement.Elastic : ScrollMovement.Clamped;
}
