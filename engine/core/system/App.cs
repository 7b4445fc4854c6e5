using System.Runtime.InteropServices;

namespace Engine.Core;

/// <summary>Facts about the running program, and what it can ask of the machine.</summary>
public static class App
{
    static readonly (string Code, string Name)[] languages =
    [
        ("en", "English"), ("de", "German"), ("fr", "French"), ("es", "Spanish"), ("it", "Italian"), ("pt", "Portuguese"), ("nl", "Dutch"),
        ("sv", "Swedish"), ("nb", "Norwegian"), ("da", "Danish"), ("fi", "Finnish"), ("pl", "Polish"), ("cs", "Czech"), ("hu", "Hungarian"),
        ("ro", "Romanian"), ("el", "Greek"), ("tr", "Turkish"), ("ru", "Russian"), ("uk", "Ukrainian"), ("ja", "Japanese"), ("ko", "Korean"),
        ("zh", "Chinese"), ("ar", "Arabic"), ("he", "Hebrew"), ("th", "Thai"), ("vi", "Vietnamese"), ("id", "Indonesian"),
    ];

    static string clipboard = "";

    /// <summary>Folder of this profile's saves, preferences and log.</summary>
    public static string DataFolder { get; internal set; } = "";
    /// <summary>Folder for all that the profiles of the machine have in common.</summary>
    public static string SharedFolder { get; internal set; } = "";
    /// <summary>Folder for what this profile has on this machine alone. Players copy their data folder and give it away, but not this one.</summary>
    public static string DeviceFolder => Path.Combine(SharedFolder, Path.GetFileName(DataFolder) + ".device");
    /// <summary>The content that came with the program.</summary>
    public static string ShippedFolder { get; internal set; } = "";
    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);
    public static string Identifier => "nerith.makedo";
    public static string Platform { get; } = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public static bool IsDebug { get; private set; }
    public static bool Focused { get; internal set; } = true;

    /// <summary>Language and region of the machine, such as "en-GB".</summary>
    public static string Locale { get; internal set; } = "en-GB";

    /// <summary>English name of the machine's language; "Unknown" for a rare one.</summary>
    public static string SystemLanguage => Array.Find(languages, l => Locale.Split('-')[0] == l.Code).Name ?? "Unknown";

    /// <summary>Frames a second that the window aims at.</summary>
    public static int FrameRate { get; set; } = 60;

    /// <summary>Whether something loads, a step in each frame: the window then runs frames as fast as they come, and draws only a few of them.</summary>
    public static bool Hurries { get; set; }

    /// <summary>Whether a screen in front hides the game, which may then take its time to draw its art.</summary>
    public static bool IsCovered { get; set; }

    /// <summary>Keeps the screen from going dark while nobody touches anything.</summary>
    public static bool KeepScreenOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Window?.KeepScreenOn(value);
        }
    }

    /// <summary>Without a window, a clipboard of the program's own.</summary>
    public static string Clipboard
    {
        get => Window?.Clipboard ?? clipboard;
        set
        {
            clipboard = value;
            if (Window is { } window) window.Clipboard = value;
        }
    }

    /// <summary>Shows a web page in the player's browser. Refuses all but absolute http and https addresses.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"\"{address}\" is no web address and was not opened.");
            return false;
        }
        Log.Info($"Opens {uri.GetLeftPart(UriPartial.Path)}");
        return Window?.Open(uri) ?? false;
    }

    /// <summary>Shows a notice among the desktop's own. Where there are none, the window asks for attention.</summary>
    public static void Notify(Notice notice) => Window?.Notify(notice);

    /// <summary>Hands notices to the system, where it has timers for them: they come while the program is closed. For the quit.</summary>
    public static void LeaveReminders(IEnumerable<(DateTime Time, Notice Notice)> reminders) => Window?.LeaveReminders([.. reminders]);

    /// <summary>Cancels what the last run left.</summary>
    public static void TakeBackReminders() => Window?.TakeBackReminders();

    /// <summary>Ends the program early in the next frame, after a pause, as closing the window does.</summary>
    public static void Quit() => QuitAsked = true;

    internal static bool QuitAsked { get; private set; }

    /// <summary>Null in tests.</summary>
    internal static IWindow? Window { get; set; }

    internal static void Start(string shippedFolder, string dataFolder, string sharedFolder, bool debug)
    {
        ShippedFolder = shippedFolder;
        DataFolder = dataFolder;
        SharedFolder = sharedFolder;
        IsDebug = debug;
        Focused = true;
        QuitAsked = false;
        FrameRate = 60;
        Hurries = IsCovered = false;
    }
}

/// <summary>Services that only a real window can give.</summary>
interface IWindow
{
    string Clipboard { get; set; }
    void KeepScreenOn(bool on);
    bool Open(Uri address);
    void Notify(Notice notice);
    void LeaveReminders((DateTime Time, Notice Notice)[] reminders);
    void TakeBackReminders();
    void Hide();
}

/// <summary>Facts about the machine, for support requests.</summary>
public static class Device
{
    public static string Model { get; } = $"PC ({RuntimeInformation.ProcessArchitecture.ToString().ToLowerInvariant()})";
    public static string System => RuntimeInformation.OSDescription;
    public static string Processor { get; } = $"{RuntimeInformation.ProcessArchitecture} x {Environment.ProcessorCount}";
    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    /// <summary>Empty where pictures are drawn without a graphics card.</summary>
    public static string GraphicsCard { get; internal set; } = "";
}
