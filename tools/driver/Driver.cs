using Engine;
using Engine.Audio;
using Engine.Drawing;
using SkiaSharp;

namespace Driving;

/// <summary>Runs the real program without a window, at a fixed date and seed, and works it as a player would.</summary>
public abstract partial class Driver : IDisposable
{
    public const double Tick = 1 / 60.0;

    /// <summary>A Monday morning.</summary>
    public static readonly DateTime FirstDay = new(2027, 3, 1, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>The source that the running program was built from.</summary>
    public static string Root { get; } = FindRoot(AppContext.BaseDirectory);

    readonly string folder = Path.Combine(Path.GetTempPath(), $"makedo-{Guid.NewGuid():N}");
    Host? host;
    DateTime closedAt = FirstDay;

    public int Seed { get; init; } = 1;
    /// <summary>Starts the game as --debug does.</summary>
    public bool Debug { get; init; }
    /// <summary>The owner of the saves that the next start takes. All profiles share the stand-ins for servers.</summary>
    public string Profile { get; set; } = "player";
    public string ContentFolder { get; init; } = Path.Combine(Root, "content");
    public string SharedFolder => Path.Combine(folder, "live");
    public string DataFolder => Path.Combine(SharedFolder, Profile);

    /// <summary>Spreads long work over frames as the real program does, for tests that time them.</summary>
    public bool InRealTime { get; init; }

    /// <summary>The computer's time, which can be set while the program is closed.</summary>
    public DateTime Date
    {
        get => host is null ? closedAt : Clock.UtcNow;
        set => closedAt = host is null ? value : throw new InvalidOperationException("Close the program first, or let the time pass.");
    }

    /// <summary>Asked before each frame for what to draw it on. A start with one prepares and keeps art as the real program does.</summary>
    public Func<SKCanvas?>? Display { get; set; }

    /// <summary>Passed on to the host of each start.</summary>
    public (Func<SKCanvas?> Begin, Action<SKRectI> Show)? Interludes { get; set; }

    public int Starts { get; private set; }
    public bool IsRunning => host is { HasQuit: false };
    public Devices Devices => Host.Devices;
    Host Host => host ?? throw new InvalidOperationException("The program is not started.");

    /// <summary>The names of all clips that began to play, such as "sfx_tap". To measure what they sound like, see <see cref="Tape"/>.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>Raised before the first frame of each start, which begins without listeners on static events.</summary>
    public event Action? Launched;
    /// <summary>Raised right after each frame, before the workers are waited for.</summary>
    public event Action? Drawn;
    /// <summary>Raised after each frame and the short wait for the workers.</summary>
    public event Action? Framed;

    /// <summary>Which program runs.</summary>
    protected abstract HostOptions Options { get; }
    /// <summary>Whether the game has loaded, and can be played.</summary>
    public abstract bool IsLoaded { get; }

    static string FindRoot(string folder) => File.Exists(Path.Combine(folder, "makedo.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    /// <summary>Begins the program; not one frame has run yet.</summary>
    public void Launch()
    {
        Note("start");
        Directory.CreateDirectory(DataFolder);
        host = new Host(Options with { Date = closedAt, Seed = Seed * 1000 + Starts++, Debug = Debug, InRealTime = InRealTime, KeepsArt = Display is not null, PreparesArt = Display is not null }) { Interludes = Interludes };
        // The real program begins in a new process, without the remains of its last run.
        if (Display is not null && Starts > 1) ManagedHeap.Tidy();
        Sound.Started += clip => Heard.Add(clip.Name);
        Launched?.Invoke();
        // The real program builds its first scene while the window opens.
        if (Display is not null) host.Frame(0);
    }

    /// <summary>Begins the program and waits until it can be played.</summary>
    public void Start()
    {
        Launch();
        WaitForLoad();
    }

    public virtual void WaitForLoad()
    {
        Frames(3);
        WaitUntil(() => IsLoaded, 60, "the end of loading");
        Frames(2);
    }

    /// <summary>Closes the window, so that the game saves.</summary>
    public void Close()
    {
        if (host is null) return;
        Devices.Close();
        Frames();
        End();
    }

    /// <summary>Called by a listener in the middle of a frame: the next <see cref="Kill"/> leaves what is on the disk at this moment.</summary>
    public void CutPower()
    {
        if (Directory.Exists(LeftFolder)) return;
        Workers.WaitForAll(TimeSpan.FromSeconds(10));
        Copy(SharedFolder, LeftFolder);
    }

    string LeftFolder => Path.Combine(folder, "left");

    /// <summary>Ends the program as a power cut does: only what is on the disk now stays.</summary>
    public void Kill()
    {
        // Destroying the objects would save once more.
        CutPower();
        End();
        Directory.Delete(SharedFolder, recursive: true);
        Directory.Move(LeftFolder, SharedFolder);
    }

    void End()
    {
        closedAt = Clock.UtcNow;
        Host.Dispose();
        host = null;
        Workers.WaitForAll(TimeSpan.FromSeconds(10));
    }

    /// <summary>Closes or kills the program, and starts it again when that much time has passed.</summary>
    public void Restart(TimeSpan away = default, bool kill = false)
    {
        if (kill) Kill();
        else Close();
        Date += away;
        Start();
    }

    public void Minimise(TimeSpan away)
    {
        Note($"{away.TotalMinutes:0} min minimised");
        Devices.Minimise(true);
        Frames();
        Frames(1, away.TotalSeconds);
        Devices.Minimise(false);
        Frames(2);
    }

    /// <summary>The computer sleeps with the window open.</summary>
    public void Sleep(TimeSpan away)
    {
        Note($"{away.TotalMinutes:0} min asleep");
        Frames(1, away.TotalSeconds);
        Frames(2);
    }

    /// <summary>Closes the program and copies all that it has written, with the date, for <see cref="TakeSave"/>.</summary>
    public void KeepSave(string target)
    {
        Close();
        CopySave(target);
    }

    /// <summary>The same of what is on the disk now, while the program runs on.</summary>
    public void CopySave(string target)
    {
        Workers.WaitForAll(TimeSpan.FromSeconds(10));
        Copy(SharedFolder, target);
        File.WriteAllText(Path.Combine(target, "date.txt"), Date.ToString("O"));
    }

    /// <summary>Closes the program and hands its save to the real one, as a profile that has none yet.</summary>
    public void LeaveAs(string name)
    {
        Close();
        using var profile = NewProfile(name);
        Copy(DataFolder, profile.Folder);
    }

    /// <summary>Tells before a long play what would keep <see cref="LeaveAs"/> from that name after it.</summary>
    /// <exception cref="IOException">The profile has a save, is being played or can't be written.</exception>
    public static void CheckIsFree(string name) => NewProfile(name).Dispose();

    static MakeDo.Profile NewProfile(string name)
    {
        var profile = new MakeDo.Profile(name);
        if (Directory.GetDirectories(profile.Folder).Length == 0) return profile;
        profile.Dispose();
        throw new IOException($"The profile \"{name}\" has a save already.");
    }

    /// <summary>The next start goes on from a kept save.</summary>
    public void TakeSave(string source)
    {
        Close();
        if (Directory.Exists(SharedFolder)) Directory.Delete(SharedFolder, recursive: true);
        Copy(source, SharedFolder);
        Date = DateTime.Parse(File.ReadAllText(Path.Combine(source, "date.txt"))).ToUniversalTime();
    }

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    public void Frames(int count = 1, double seconds = Tick)
    {
        for (var i = 0; i < count; i++)
        {
            Host.Frame(seconds, Display?.Invoke());
            Drawn?.Invoke();
            // The wait is short, as a download that is switched to be slow waits for the frames in its turn.
            Workers.WaitForAll(TimeSpan.FromSeconds(0.05));
            Framed?.Invoke();
        }
    }

    /// <summary>Lets seconds pass at the screen, in long frames.</summary>
    public void Play(double seconds)
    {
        const double step = 0.1;
        Frames((int)Math.Round(seconds / step), step);
    }

    /// <param name="seconds">Fails when it takes longer.</param>
    public void WaitUntil(Func<bool> done, double seconds = 10, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(done))] string what = "")
    {
        if (!TryWait(done, seconds)) throw Stuck($"Waited {seconds} s in vain for {what}.");
    }

    /// <summary>Short frames at first, so that nothing quick is missed.</summary>
    public bool TryWait(Func<bool> done, double seconds)
    {
        for (var start = Clock.RealNow; !done(); Frames(1, Clock.RealNow - start < 1 ? 2 * Tick : 0.1))
            if (Clock.RealNow - start >= seconds || !IsRunning) return false;
        return true;
    }

    /// <summary>Writes what the screen shows as a PNG file. No time passes.</summary>
    public void Shoot(string file, int width = 540)
    {
        using var image = Snapshot(width);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, png.ToArray());
    }

    /// <summary>What the screen shows. No time passes.</summary>
    public SKImage Snapshot(int width)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, width * 16 / 9, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        // The first pictures tell each sprite how large it is needed, and workers draw it so.
        for (var i = 0; i < 4; i++)
        {
            SpinWait.SpinUntil(() => Sprite.AreAllMade, TimeSpan.FromSeconds(30));
            Camera.DrawAll(surface.Canvas);
        }
        return surface.Snapshot();
    }

    /// <summary>The same into the folder that the variable PICTURES names, for whoever wants to look; without it, nothing.</summary>
    public void Picture(string name, int width = 540)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } pictures) Shoot(Path.Combine(pictures, name + ".png"), width);
    }

    public StuckException Stuck(string why)
    {
        if (!IsRunning) return new($"{why} The program has ended.");
        Picture("stuck");
        var warnings = Log.Lines.Where(line => line.Level > LogLevel.Info).TakeLast(5).Select(line => line.Text.Split('\n')[0]);
        return new($"{why}\nLast steps: {string.Join(", ", steps)}\n{Sight.Describe()}\nLog: {string.Join("\n     ", warnings)}");
    }

    public void Dispose()
    {
        Close();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
