using Engine.Core;

namespace Vantor.Tools;

/// <summary>Keeps one handle over each actor. The one that it holds is the pattern of the others.</summary>
[Unused]
public class ActorHandleManager : Component
{
    [Data] EditorPlotPointController _controller;
    ActorHandle[] _handles = [];

    public IReadOnlyList<ActorHandle> handles => _handles;

    protected override void HandleWake() => _controller.onFrameSet += HandleFrameSet;

    /// <summary>The handles are hidden during play, in which the actors are panned away from under them.</summary>
    protected override void HandleEnable() => RefreshHandles();

    void HandleFrameSet(int index) => RefreshHandles();

    public void RefreshHandles() => _handles = this.PopulateViewList<ActorHandle, PlotPointBaseActor>(_controller.actors);
}
