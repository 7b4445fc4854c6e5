/*
 * Declares the events through which services follow frames and pauses, with delegates for further
 * engine callbacks.
 */
namespace Vantor.Framework;

/// <summary>Passes the engine's frames and pauses on to services.</summary>
public interface IEngineEventListener
{
    event OnApplicationPauseHandler? OnApplicationPaused;
    event OnUpdateHandler? OnUpdate;
}

/// <summary>
/// Both times are floats, so swapping them would still compile and mislead subscribers.
/// </summary>
public delegate void OnUpdateHandler(float deltaTime, float unscaledDeltaTime);
public delegate void OnLateUpdateHandler(float deltaTime, float unscaledDeltaTime);
public delegate void OnFixedUpdateHandler(float fixedDeltaTime);
public delegate void OnApplicationPauseHandler(bool pauseStatus);
public delegate void OnApplicationTerminateHandler();
