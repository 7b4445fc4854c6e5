/*
 * A loaded sequence rebuilds the row of views, and a newly set frame moves the highlight and
 * updates the shift buttons. Clicks go the other way: the editor changes the frames, and the
 * controller is told which index to show.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>The row of frames, and the keys that copy, shift and delete the one on show.</summary>
[Unused]
public class FramePanel : CanvasGroupContextReceiver
{
    [Data] PlotPointEditor _editor;
    [Data] EditorPlotPointController _controller;
    [Data] Button _deleteButton, _copyButton, _shiftLeftButton, _shiftRightButton;
    FrameView[] _views = [];

    int Current => _controller.currentFrameIndex;
    int Last => _controller.frames.Length - 1;

    protected override void HandleWake()
    {
        _controller.onSequenceLoaded += HandleSequenceSet;
        _controller.onFrameSet += HandleFrameSet;
        _deleteButton.onClick.Add(HandleDeleteClick);
        _copyButton.onClick.Add(HandleNewClick);
        _shiftLeftButton.onClick.Add(HandleShiftLeftClick);
        _shiftRightButton.onClick.Add(HandleShiftRightClick);
    }

    /// <summary>
    /// The base only dims the panel. Whether it is present at all depends on there being frames,
    /// not on the context.
    /// </summary>
    protected override void Toggle(bool active)
    {
        base.Toggle(active);
        Object.SetActive(_views.Length > 0);
    }

    void HandleSequenceSet(IPlotPointSequenceData sequence)
    {
        _views = this.PopulateViewList<FrameView, IPlotPointFrameData>([.. _controller.frames]);
        // Assigned rather than added, so a view that is used again for another sequence still
        // reports a click once.
        foreach (var view in _views) view.onFrameSelected = HandleFrameSelected;
        Object.SetActive(_views.Length > 0);
        UpdateButtonStates();
    }

    void HandleFrameSet(int index)
    {
        foreach (var view in _views) view.SetSelected(view.index == index);
        UpdateButtonStates();
    }

    void HandleFrameSelected(FrameView view) => _controller.SetFrameIndex(view.index);

    void HandleDeleteClick()
    {
        // Last is 0 when a single frame is left, so that one is kept.
        if (Last > 0) _editor.DeleteFrame(Current);
    }

    void HandleNewClick() => _editor.CopyFrame(Current);

    void HandleShiftLeftClick()
    {
        _editor.ShiftFrameLeft(Current);
        // Keeps the moved frame on show: shifted from place 3, it is now at 2. Max holds the index
        // at 0.
        _controller.SetFrameIndex(Math.Max(Current - 1, 0));
    }

    void HandleShiftRightClick()
    {
        _editor.ShiftFrameRight(Current);
        _controller.SetFrameIndex(Math.Min(Current + 1, Last));
    }

    void UpdateButtonStates()
    {
        // Of three frames, Last is 2: the first can only go right, the last only left, and the
        // middle one both ways.
        _shiftLeftButton.CanInteract = Current > 0;
        _shiftRightButton.CanInteract = Current < Last;
    }
}
