namespace Engine.Core;

/// <summary>Facts about the running program and the machine, and what it can ask of them.</summary>
public static class App
{
    /// <summary>Where this profile's saves, preferences and log lie.</summary>
    public static string DataFolder { get; internal set; } = "";
    /// <summary>The content that came with the program.</summary>
    public static string ShippedFolder { get; internal set; } = "";
    public static string Version { get; internal set; } = "";
    public static string Identifier { get; internal set; } = "";
    public static bool Focused { get; internal set; } = true;

    internal static bool QuitAsked { get; private set; }

    internal static void Start(string shippedFolder, string dataFolder)
    {
        ShippedFolder = shippedFolder;
        DataFolder = dataFolder;
        Focused = true;
        QuitAsked = false;
    }

    /// <summary>Ends the program early in the next frame, after a pause, as closing the window does.</summary>
    /// <summary>What programs share by copying. Without a window that connects it, it is only kept here.</summary>
    public static string Clipboard { get => ReadClipboard?.Invoke() ?? clipboard; set { clipboard = value; WriteClipboard?.Invoke(value); } }
    static string clipboard = "";
    internal static Func<string>? ReadClipboard { get; set; }
    internal static Action<string>? WriteClipboard { get; set; }

    public static void Quit() => QuitAsked = true;
}
