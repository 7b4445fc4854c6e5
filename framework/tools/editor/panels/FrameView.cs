/*
 * Stands for one frame in the row: it shows the frame's number, reports a click with itself as the
 * argument, and is highlighted from outside.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class FrameView : Component, IDataView<IPlotPointFrameData>
{
    [Data] PlotPointEditor _editor;
    [Data] Image _highlight;
    [Data] Label _frameNumber;
    /// <summary>
    /// Is -1 while the view stands for no frame, so that it matches no valid index.
    /// </summary>
    int _index = -1;

    public Action<FrameView>? onFrameSelected { get; set; }
    public int index => _index;

    protected override void HandleWake() => Get<Button>()!.onClick.Add(() => onFrameSelected?.Invoke(this));

    public void Set(IPlotPointFrameData datum, int index)
    {
        Object.SetActive(true);
        _index = index;
        // Numbers start at 1: with a padding of 3, index 4 is shown as "005".
        _frameNumber.Text = $"{index + 1}".PadLeft(_editor.framePadding, '0');
    }

    public void Clear()
    {
        Object.SetActive(false);
        _index = -1;
    }

    public void SetSelected(bool selected) => _highlight.On = selected;
}
