using System.Globalization;
using Engine.Core;

namespace Platform;

/// <summary>The time that all stand-ins for a server give. Whatever is done to the computer's clock, it never runs backwards.</summary>
/// <remarks>The time is kept beside the backend's data, for all profiles. Each save has a copy that goes with it: on another computer its rooms would wait for a time that is still to come.</remarks>
public sealed class ServerTime
{
    const string Name = "server-time.txt", Second = ".copy";
    /// <summary>A file that names a later time is damaged.</summary>
    static readonly DateTime Latest = new(3000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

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
    readonly string? ofSave;
    readonly Func<DateTime> computer;
    readonly Func<double> running;
    readonly Lock writing = new();
    Entry? noted;
    /// <summary>The time by which the computer's clock is slow.</summary>
    TimeSpan ahead;
    /// <summary>The start of the program, by the latest time that the computer's clock has said.</summary>
    DateTime started;

    /// <param name="folder">The backend's folder.</param>
    /// <param name="computer">The computer's time in UTC.</param>
    /// <param name="running">Seconds since the program's start, which nobody can set.</param>
    /// <param name="saveFolder">The folder of the profile that is played.</param>
    public ServerTime(string folder, Func<DateTime>? computer = null, Func<double>? running = null, string? saveFolder = null)
    {
        file = Path.Combine(folder, Name);
        if (saveFolder is not null && saveFolder != folder) ofSave = Path.Combine(saveFolder, Name);
        this.computer = computer ?? (() => Clock.UtcNow);
        this.running = running ?? (() => Clock.RealNow);
        _ = Read(file) || Read(file + Second);
        _ = ofSave is not null && (Read(ofSave) || Read(ofSave + Second));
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
                foreach (var copy in (string?[])[file, file + Second, ofSave])
                {
                    // Another profile may be played meanwhile, by a later time.
                    if (copy is null || File.Exists(copy) && Entry.Read(copy)?.Now > entry.Now) continue;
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
                var begun = new DateTime(entry.Now, DateTimeKind.Utc).AddSeconds(-running());
                if (begun > started)
                {
                    started = begun;
                    ahead = new TimeSpan(entry.Ahead);
                }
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

    /// <summary>Writes the time down while the program runs, as it may end without a word.</summary>
    sealed class Keeper : Component
    {
        const double Interval = 5;
        double next;
        Task writing = Task.CompletedTask;

        [BeforeFirstScene(0)]
        static void Open()
        {
            Current = new ServerTime(App.SharedFolder, saveFolder: App.DataFolder);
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
