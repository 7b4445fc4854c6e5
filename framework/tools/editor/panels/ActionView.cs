/*
 * Shows the name of one action and, in each late frame, copies its progress to a bar that is
 * hidden while the action is pending.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class ActionView : Component, IDataView<IPlotPointAction>
{
    [Data] Label _actionName;
    [Data] Slider _progressBar;
    IPlotPointAction? _action;

    public void Set(IPlotPointAction datum, int index)
    {
        Object.SetActive(true);
        _action = datum;
        _actionName.Text = datum.name;
    }

    public void Clear() => Object.SetActive(false);

    protected override void HandleLateFrame()
    {
        // Before the first Set there is no action to read.
        if (_action is null) return;
        _progressBar.Share = _action.progress;
        _progressBar.Object.SetActive(_action.state != PlotPointActionState.Pending);
    }
}
