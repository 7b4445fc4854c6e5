using System.Collections;

namespace Vantor.Tools;

/// <summary>Keeps stories and notices apart: none plays while a notice is open, and the next stage waits for those of the last one.</summary>
[Unused]
public class StandardUI : CanvasUI
{
    /// <summary>Stories that were asked for and have not ended.</summary>
    int _pendingSequences;
    /// <summary>Listeners that serve while the next stage waits for the stories of the last one.</summary>
    ActionListeners? _lastStoryListeners;

    protected override int noticePriority => 750;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _pendingSequences = 0;
        Listeners
            .On<PlotPointSequenceQueuedAction>(OnPlotPointSequenceQueued)
            .On<PlotPointSequenceEndedAction>(OnAnyPlotPointSequenceEnded, 1000);
        // The dialog outlives a reset, which injects the scene anew.
        _dialog.onDialogOpened -= OnDialogOpened;
        _dialog.onAllDialogsClosed -= OnAllDialogsClosed;
        _dialog.onDialogOpened += OnDialogOpened;
        _dialog.onAllDialogsClosed += OnAllDialogsClosed;
    }

    protected virtual void OnDialogOpened() => SetPlayback(false);
    protected virtual void OnAllDialogsClosed() => SetPlayback(true);

    void SetPlayback(bool canPlay)
    {
        var action = _actionService.Get<SetPlotPointPlaybackAvailabilityAction>();
        action.canPlay = canPlay;
        _actionService.Dispatch(action);
    }

    void OnPlotPointSequenceQueued(PlotPointSequenceQueuedAction action) => _pendingSequences++;
    void OnAnyPlotPointSequenceEnded(PlotPointSequenceEndedAction action) => _pendingSequences = Math.Max(0, _pendingSequences - 1);

    protected override void OnClearContent(ClearContentAction action)
    {
        base.OnClearContent(action);
        _pendingSequences = 0;
        _lastStoryListeners?.Stop();
    }

    protected override void OnAscend(AscensionCompleteStateAction action) => ShowAscension(action, () => StartRoutine(LeaveStage()));

    IEnumerator LeaveStage()
    {
        // A notice that nobody wants to see closes at once, before the stories have heard of the ascension.
        yield return null;
        if (_pendingSequences > 0) _lastStoryListeners = new ActionListeners(_actionService).On<PlotPointSequenceEndedAction>(OnPlotPointSequenceEnded);
        else _startup.SwitchStage();
    }

    protected virtual void OnPlotPointSequenceEnded(PlotPointSequenceEndedAction action)
    {
        if (_pendingSequences > 0) return;
        _lastStoryListeners?.Stop();
        _startup.SwitchStage();
    }
}
