using Engine.Core;

namespace Bellhaven;

/// <summary>Whether the program is paused and in front, for code that is no component.</summary>
public class QvApplicationStatus : PersistentSingleton<QvApplicationStatus>
{
    public static event Action<bool>? OnGamePaused;
    public static event Action<bool>? OnGameFocused;

    public static bool AppPaused { get; private set; }
    public static bool AppFocused { get; private set; } = true;
    public static bool GamePaused => AppPaused && !AppFocused;
    public static bool GameFocused => !AppPaused && AppFocused;

    protected override void HandleFocus(bool focused)
    {
        AppFocused = focused;
        // Coming to the front while paused changes nothing yet.
        if (GameFocused == focused) OnGameFocused?.Invoke(focused);
    }

    protected override void HandlePause(bool paused)
    {
        AppPaused = paused;
        if (GamePaused == paused) OnGamePaused?.Invoke(paused);
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        AppPaused = false;
        AppFocused = true;
        OnGamePaused = OnGameFocused = null;
    }
}
