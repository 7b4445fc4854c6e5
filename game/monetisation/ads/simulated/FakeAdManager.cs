namespace Bellhaven;

/// <summary>Lets simulated advertisements draw themselves in every frame, whatever scene is loaded.</summary>
public class FakeAdManager : PersistentSingleton<FakeAdManager>
{
    static event Action? onGuiCalls;

    public static bool CreateManager()
    {
        if (Exists || Utils.AutoInstantiate.FromScript<FakeAdManager>()) return true;
        NerithLog.LogError("FakeAdManager failed to load!");
        return false;
    }

    /// <summary>Registering a second time changes nothing.</summary>
    public static bool Register(Action onGui)
    {
        if (!CreateManager()) return false;
        onGuiCalls = onGuiCalls - onGui + onGui;
        return true;
    }

    public static void UnRegister(Action onGui) => onGuiCalls -= onGui;

    protected override void HandleFrame()
    {
        PlainOverlay.Draw(this, onGuiCalls);
        // An advertisement that the last scene was showing must still be there to be ended.
        FakeAdOverlay.Revive();
    }
}
