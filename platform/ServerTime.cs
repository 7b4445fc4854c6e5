using System.Globalization;
using Engine.Core;

namespace Platform;

/// <summary>The time that all stand-ins for a server give. Whatever is done to the computer's clock, it never runs backwards.</summary>
/// <remarks>The time goes with the save, as its rooms would wait for one that is still to come. A save from elsewhere changes nobody else's.</remarks>
public sealed class ServerTime
{
    const string Name = "server-time.txt", Second = ".copy";
    /// <summary>A file that names a later time is damaged.</summary>
    static readonly DateTime Latest = new(3000, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    /// <summary>A computer that names an earlier time has lost it.</summary>
    static readonly DateTime Earliest = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    /// <summary>A clock is easily set to a wrong month or year. Whatever is further ahead of it comes from elsewhere.</summary>
    static readonly TimeSpan Believable = TimeSpan.FromDays(400);
    static readonly TimeSpan Week = TimeSpan.FromDays(7);
    /// <summary>An outing that begins so much sooner or later still does on its day.</summary>
    static readonly TimeSpan Trifle = TimeSpan.FromHours(3);
    /// <summary>The share of the time away that passes while the weekday is wrong.</summary>
    const double Slowness = 0.25;

    /// <summary>The contents of a file, in ticks.</summary>
    sealed record Entry(long Now, long Ahead)
    {
        public static Entry? Read(string file) =>
            new FileInfo(file).Length < 100 && File.ReadAllText(file).Split(' ') is [var first, var second]
            && long.TryParse(first, CultureInfo.InvariantCulture, out var now) && now >= DateTime.UnixEpoch.Ticks && now < Latest.Ticks
            && long.TryParse(second, CultureInfo.InvariantCulture, out var ahead) && ahead >= 0 && ahead <= now ? new(now, ahead) : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Now} {Ahead}");
    }

    readonly string file;
    readonly Func<DateTime> computer;
    readonly Func<double> running;
    readonly Lock writing = new();
    Entry? noted;
    /// <summary>The time by which the computer's clock is slow.</summary>
    TimeSpan ahead;
    /// <summary>The start of the program, by the latest time that the computer's clock has said.</summary>
    DateTime started;

    /// <param name="folder">The folder of the profile that is played.</param>
    /// <param name="computer">The computer's time in UTC.</param>
    /// <param name="running">Seconds since the program's start, which nobody can set.</param>
    public ServerTime(string folder, Func<DateTime>? computer = null, Func<double>? running = null)
    {
        file = Path.Combine(folder, Name);
        this.computer = computer ?? (() => Clock.UtcNow);
        this.running = running ?? (() => Clock.RealNow);
        if (Read(file) || Read(file + Second)) MendWeekday();
    }

    /// <summary>The server time of the running program.</summary>
    public static ServerTime Current { get; private set; } = null!;

    /// <summary>In UTC.</summary>
    public DateTime Now
    {
        get
        {
            // The clock may be set back while the program runs, too.
            var ran = TimeSpan.FromSeconds(running());
            var byComputer = computer() - ran;
            // A clock that has been put right again needs no difference any more. The second allows for the length of a frame.
            if (byComputer.AddSeconds(1) >= started) ahead = TimeSpan.Zero;
            var now = byComputer + ahead;
            if (now > started) started = now;
            return started + ran;
        }
    }

    /// <summary>Writes the time down, so that the next start is not earlier.</summary>
    public void Keep()
    {
        Note();
        Write();
    }

    void Note()
    {
        var now = Now;
        var early = now - computer();
        // The program's seconds move on once a frame only. Kept at each start, such trifles would add up.
        if (early > ahead + TimeSpan.FromSeconds(5)) ahead = early;
        noted = new(now.Ticks, ahead.Ticks);
    }

    /// <summary>Writes what was noted last. Safe on any thread.</summary>
    void Write()
    {
        try
        {
            lock (writing)
            {
                if (Interlocked.Exchange(ref noted, null) is not { } entry) return;
                foreach (var copy in (string[])[file, file + Second])
                {
                    var fresh = $"{copy}.{Environment.ProcessId}.new";
                    File.WriteAllText(fresh, $"{entry}");
                    File.Move(fresh, copy, overwrite: true);
                }
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, nameof(ServerTime));
        }
    }

    bool Read(string copy)
    {
        try
        {
            if (!File.Exists(copy)) return false;
            if (Entry.Read(copy) is { } entry)
            {
                var last = new DateTime(entry.Now, DateTimeKind.Utc);
                var now = computer();
                if (now >= Earliest && last - now > Believable) Log.Warning($"{copy} is {(last - now).Days} days ahead of the computer's clock, and is passed over.");
                else (started, ahead) = (last.AddSeconds(-running()), new TimeSpan(entry.Ahead));
                return true;
            }
            Log.Error($"{copy} is damaged, and is passed over.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, nameof(ServerTime));
        }
        return false;
    }

    /// <summary>After the computer's clock was ahead for a while, the date stays ahead, as time never runs backwards. Whole weeks of that do no harm; of the rest, each time away takes something back.</summary>
    void MendWeekday()
    {
        var away = computer().AddSeconds(-running()) + ahead - started;
        var wrong = new TimeSpan(ahead.Ticks % Week.Ticks);
        if (away <= TimeSpan.Zero || wrong < Trifle || Week - wrong < Trifle) return;
        var back = away * (1 - Slowness);
        ahead -= back < wrong ? back : wrong;
    }

    /// <summary>Writes the time down while the program runs, as it may end without a word.</summary>
    sealed class Keeper : Component
    {
        const double Interval = 5;
        double next;
        Task writing = Task.CompletedTask;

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
            Current.Note();
            // A busy disk would hold up the frame.
            if (writing.IsCompleted) writing = Workers.Run(Current.Write);
        }

        // The folder may be taken away as soon as the game has ended.
        protected override void HandleDestroy() => writing.GetAwaiter().GetResult();

        protected override void HandlePause(bool paused) => Current.Keep();
        protected override void HandleQuit() => Current.Keep();
    }
}
