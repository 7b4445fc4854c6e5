using System.Globalization;
using Engine.Core;

namespace Platform;

/// <summary>The time that all stand-ins for a server give. Whatever is done to the computer's clock, it never runs backwards.</summary>
public sealed class ServerTime
{
    readonly string file;
    readonly Func<DateTime> computer;
    readonly Func<double> running;
    /// <summary>By which the computer stands too early.</summary>
    TimeSpan ahead;
    /// <summary>When the program started, by the latest that the computer's clock has said.</summary>
    DateTime started;

    /// <param name="computer">The computer's time in UTC.</param>
    /// <param name="running">Seconds since the program's start, which nobody can set.</param>
    public ServerTime(string folder, Func<DateTime>? computer = null, Func<double>? running = null)
    {
        file = Path.Combine(folder, "server-time.txt");
        this.computer = computer ?? (() => Clock.UtcNow);
        this.running = running ?? (() => Clock.RealNow);
        Read();
    }

    /// <summary>That of the running program.</summary>
    public static ServerTime Current { get; private set; } = null!;

    /// <summary>In UTC.</summary>
    public DateTime Now
    {
        get
        {
            // The clock may be set back while the program runs, too.
            var ran = TimeSpan.FromSeconds(running());
            var now = computer() + ahead - ran;
            if (now > started) started = now;
            return started + ran;
        }
    }

    /// <summary>Writes down how late it is, so that the next start is not earlier.</summary>
    public void Keep()
    {
        var now = Now;
        var early = now - computer();
        // The program's seconds move on once a frame only. Kept at each start, such trifles would add up.
        if (early > ahead + TimeSpan.FromSeconds(5)) ahead = early;
        try
        {
            File.WriteAllText(file + ".new", string.Create(CultureInfo.InvariantCulture, $"{now.Ticks} {ahead.Ticks}"));
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, nameof(ServerTime));
        }
    }

    void Read()
    {
        try
        {
            if (!File.Exists(file)) return;
            var ticks = File.ReadAllText(file).Split(' ').Select(text => long.Parse(text, CultureInfo.InvariantCulture)).ToArray();
            (started, ahead) = (new DateTime(ticks[0], DateTimeKind.Utc).AddSeconds(-running()), new TimeSpan(ticks[1]));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Exception(e, nameof(ServerTime));
        }
    }

    /// <summary>Writes the time down while the program runs, as it may end without a word.</summary>
    sealed class Keeper : Component
    {
        const double Interval = 5;
        double next;

        [BeforeFirstScene(0)]
        static void Open()
        {
            Current = new ServerTime(App.DataFolder);
            var node = new SceneObject(nameof(ServerTime));
            Scenes.Keep(node);
            node.Add<Keeper>();
        }

        protected override void HandleFrame()
        {
            if (Clock.RealNow < next) return;
            next = Clock.RealNow + Interval;
            Current.Keep();
        }

        protected override void HandlePause(bool paused) => Current.Keep();
        protected override void HandleQuit() => Current.Keep();
    }
}
