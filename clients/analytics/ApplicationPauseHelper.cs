using Engine.Core;

namespace Nerith;

/// <summary>Tells a service of pauses and of the focus, also while a load keeps the game's own news back.</summary>
public class ApplicationPauseHelper : Component
{
    public event Action<bool>? OnGamePaused;
    public event Action<bool>? OnGameHasFocus;

    protected override void HandlePause(bool paused) => OnGamePaused?.Invoke(paused);
    protected override void HandleFocus(bool focused) => OnGameHasFocus?.Invoke(focused);
}
