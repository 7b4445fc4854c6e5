/*
 * Turns the engine's frame, fixed step, pause and quit callbacks into C# events and then into
 * actions on the bus. The events work from the start, while the actions need the service that
 * Inject resolves. In each callback the event's subscribers run before the action is dispatched.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Passes the engine's callbacks on: as events at once, and as actions once it has the bus.</summary>
public class EngineEventListener : Component, IEngineEventListener, IInjectable
{
    public event OnUpdateHandler? OnUpdate;
    public event OnLateUpdateHandler? OnLateUpdate;
    public event OnFixedUpdateHandler? OnFixedUpdate;
    public event OnApplicationPauseHandler? OnApplicationPaused;
    public event OnApplicationTerminateHandler? OnApplicationTerminated;
    protected IActionService? _actionService;

    public virtual void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    protected override void HandleFrame()
    {
        OnUpdate?.Invoke(Clock.Delta, Clock.RealDelta);
        // Without a service, or without an action from it, the frame ends here; the event has
        // already been raised.
        if (_actionService?.Get<EngineUpdatedAction>() is not { } action) return;
        action.deltaTime = Clock.Delta;
        action.unscaledDeltaTime = Clock.RealDelta;
        _actionService.Dispatch(action);
    }

    /// <summary>
    /// The step is cast to float for both ways, so subscribers and action handlers get the same
    /// number.
    /// </summary>
    protected override void HandleFixedStep()
    {
        OnFixedUpdate?.Invoke((float)Clock.FixedStep);
        if (_actionService?.Get<EngineFixedUpdatedAction>() is not { } action) return;
        action.fixedDeltaTime = (float)Clock.FixedStep;
        _actionService.Dispatch(action);
    }

    protected override void HandleLateFrame()
    {
        OnLateUpdate?.Invoke(Clock.Delta, Clock.RealDelta);
        if (_actionService?.Get<EngineLateUpdatedAction>() is not { } action) return;
        action.deltaTime = Clock.Delta;
        action.unscaledDeltaTime = Clock.RealDelta;
        _actionService.Dispatch(action);
    }

    protected override void HandlePause(bool paused)
    {
        RaisePause(paused);
        DispatchPause(paused);
    }

    /// <summary>The game clock listens here, also while a load keeps the action back.</summary>
    protected void RaisePause(bool paused) => OnApplicationPaused?.Invoke(paused);

    /// <summary>
    /// Kept apart from RaisePause so that a subclass can raise the event at once and dispatch the
    /// action later.
    /// </summary>
    protected void DispatchPause(bool paused)
    {
        if (_actionService?.Get<EnginePausedAction>() is not { } action) return;
        action.pauseStatus = paused;
        _actionService.Dispatch(action);
    }

    /// <summary>
    /// This action is dispatched by type alone, as there is no value to fill in.
    /// </summary>
    protected override void HandleQuit()
    {
        OnApplicationTerminated?.Invoke();
        _actionService?.Dispatch<EngineTerminatedAction>();
    }
}
