namespace Bellhaven;

/// <summary>Lets simulated advertisements draw themselves in every frame. It goes with its scene.</summary>
public class FakeAdOverlay : Singleton<FakeAdOverlay>
{
    static event Action? onGuiCalls;

    /// <summary>Registering a second time changes nothing.</summary>
    public static void Register(Action onGui)
    {
        onGuiCalls = onGuiCalls - onGui + onGui;
        Revive();
    }

    public static void UnRegister(Action onGui) => onGuiCalls -= onGui;

    internal static void Revive()
    {
        if (!Exists && onGuiCalls is not null) Utils.AutoInstantiate.FromScript<FakeAdOverlay>(dontDestroyOnLoad: false);
    }

    protected override void HandleFrame() => PlainOverlay.Draw(this, onGuiCalls);
}
