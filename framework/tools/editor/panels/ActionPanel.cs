using Engine.Core;

namespace Vantor.Tools;

/// <summary>Lists the actions of the frame. It shows when there are any, whatever the context.</summary>
[Unused]
public class ActionPanel : ContextReceiver
{
    [Data] EditorPlotPointController _controller;
    ActionView[] _views = [];

    protected override void HandleWake() => _controller.onFrameSet += HandleFrameSet;

    void HandleFrameSet(int index)
    {
        _views = this.PopulateViewList<ActionView, IPlotPointAction>(_controller.actions[index]);
        Toggle(true);
    }

    protected override void Toggle(bool active) => base.Toggle(_views.Length > 0);
}
