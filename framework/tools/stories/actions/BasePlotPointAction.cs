/*
 * Keeps the state, progress and completion callback of a story action. Execute starts it and
 * listens to the engine's updates, Step does the work in subclasses, and Complete, Skip or Reset
 * stop the listening. Only Complete reports back.
 */
namespace Vantor.Implementation;

/// <summary>An action gets the engine's frames only while it is processing.</summary>
[Unused]
public abstract class BasePlotPointAction(IEngineEventListener? relay) : IPlotPointAction
{
    PlotPointActionState _state;
    Action<IPlotPointAction>? _onComplete;
    protected float _progress;

    public abstract string name { get; }
    public virtual PlotPointActionState state => _state;
    public virtual float progress => _state switch { PlotPointActionState.Pending => 0, PlotPointActionState.Complete => 1, _ => _progress };

    public virtual void Execute(Action<IPlotPointAction>? onComplete)
    {
        Enter(PlotPointActionState.Processing, onComplete);
        _progress = 0;
        // Enter has just removed the handler, so executing twice doesn't make Step run twice a
        // frame.
        relay?.OnUpdate += OnUpdate;
    }

    public virtual void Reset() => Enter(PlotPointActionState.Pending, null);
    public virtual void Skip() => Enter(PlotPointActionState.Complete, null);

    protected void Complete()
    {
        // Taken out before Enter clears it, and called last, so the callback meets a finished
        // action and may start it again.
        var onComplete = _onComplete;
        Enter(PlotPointActionState.Complete, null);
        onComplete?.Invoke(this);
    }

    void Enter(PlotPointActionState next, Action<IPlotPointAction>? onComplete)
    {
        _state = next;
        _onComplete = onComplete;
        relay?.OnUpdate -= OnUpdate;
    }

    void OnUpdate(float deltaTime, float unscaledDeltaTime)
    {
        // An earlier listener of this very frame may have ended it.
        if (_state == PlotPointActionState.Processing) Step(deltaTime);
    }

    protected virtual void Step(float seconds) { }
}
