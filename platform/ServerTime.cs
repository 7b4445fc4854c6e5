using System.Globalization;
using Engine.Core;

namespace Platform;

/// <summary>The time that all stand-ins for a server give. Whatever is done to the computer's clock, it never runs backwards.</summary>
/// <remarks>
/// It is the computer's time and a difference: of all that ever held, the smallest that doesn't set it back. So when a clock fell back and is put right, the game counts the time away and no more.
/// The time goes with the save, as its rooms would wait for one that is still to come. A save from elsewhere changes nobody else's.
/// </remarks>
public sealed class ServerTime
{
    const string Name = "server-time.txt", Second = ".copy";
    /// <summary>A file that names a later time is damaged.</summary>
    static readonly DateTime Latest = new(3000, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    /// <summary>A computer that names an earlier time has lost it.</summary>
    static readonly DateTime Earliest = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    /// <summary>A clock is easily set to a wrong month or year. Whatever is further ahead of it was played elsewhere, or before it lost its time.</summary>
    static readonly TimeSpan Believable = TimeSpan.FromDays(400);
    static readonly TimeSpan Day = TimeSpan.FromDays(1), Week = TimeSpan.FromDays(7);
    /// <summary>An outing that begins so much sooner or later still does on its day.</summary>
    static readonly TimeSpan Trifle = TimeSpan.FromHours(3);
    /// <summary>The share of the time away that passes while the weekday is wrong.</summary>
    const double Slowness = 0.25;
    /// <summary>Of the differences. Each stands for a clock that fell back further than ever before.</summary>
    const int MostKept = 10;

    /// <summary>The contents of a file, in ticks.</summary>
    sealed record Entry(long Now, long[] Differences)
    {
        const int Longest = 20 * (MostKept + 1);

        public static Entry? Read(string file)
        {
            if (new FileInfo(file).Length > Longest) return null;
            var numbers = Array.ConvertAll(File.ReadAllText(file).Split(' '), text => long.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1);
            return numbers is [var now, .. { Length: > 0 } differences] && now >= DateTime.UnixEpoch.Ticks && now < Latest.Ticks
                && Array.TrueForAll(differences, difference => difference >= 0 && difference <= now) ? new(now, differences) : null;
        }

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Now} {string.Join(' ', Differences)}");
    }

    readonly string file;
    readonly Func<DateTime> computer;
    readonly Func<double> running;
    readonly Func<bool> isFromElsewhere;
    readonly Lock writing = new();
    Entry? noted;
    /// <summary>By which this time was ahead of the computer's, the smallest first and the present one last. None stands for zero, which always counts.</summary>
    readonly List<TimeSpan> differences = [];
    /// <summary>The start of the program.</summary>
    readonly DateTime began;

    /// <param name="folder">The folder of the profile that is played.</param>
    /// <param name="computer">The computer's time in UTC.</param>
    /// <param name="running">Seconds since the program's start, which nobody can set.</param>
    /// <param name="isFromElsewhere">Whether the save was last played on another computer.</param>
    public ServerTime(string folder, Func<DateTime>? computer = null, Func<double>? running = null, Func<bool>? isFromElsewhere = null)
    {
        file = Path.Combine(folder, Name);
        this.computer = computer ?? (() => Clock.UtcNow);
        this.running = running ?? (() => Clock.RealNow);
        this.isFromElsewhere = isFromElsewhere ?? (() => false);
        var now = this.computer();
        if ((Read(file) ?? Read(file + Second)) is { } last) now = GoOn(last, now);
        began = now.AddSeconds(-this.running());
    }

    /// <summary>The server time of the running program.</summary>
    public static ServerTime Current { get; private set; } = null!;

    /// <summary>In UTC. The computer's clock may be set while the program runs, so only the next start asks it again.</summary>
    public DateTime Now => began.AddSeconds(running());

    /// <summary>The present time, by that at which the last run ended.</summary>
    DateTime GoOn(Entry entry, DateTime now)
    {
        var last = new DateTime(entry.Now, DateTimeKind.Utc);
        var hasTime = now >= Earliest;
        if (hasTime && last - now > Believable && isFromElsewhere())
        {
            Log.Warning($"{file} is {(last - now).Days} days ahead of the computer's clock, and is passed over.");
            return now;
        }
        differences.AddRange(entry.Differences.Where(difference => difference > 0).Order().Select(TimeSpan.FromTicks));
        var least = last - now;
        var difference = Choose(least);
        differences.Remove(difference);
        if (hasTime) difference -= Surplus(difference, away: difference - least);
        Hold(difference);
        return now + difference;
    }

    /// <summary>The smallest known difference of at least so much, but for a trifle. Nobody is away for years while the clock is wrong: a difference that says so held for a clock that has been put right.</summary>
    TimeSpan Choose(TimeSpan least, TimeSpan trifle = default)
    {
        if (least <= trifle) return TimeSpan.Zero;
        var known = differences.FindIndex(difference => difference >= least - trifle && difference - least < Believable);
        return known < 0 ? least : differences[known];
    }

    /// <summary>Larger ones are over, and nobody goes back to a clock that had lost its time.</summary>
    void Hold(TimeSpan difference)
    {
        differences.RemoveAll(other => other >= difference || other > Believable);
        if (difference <= TimeSpan.Zero) return;
        if (differences.Count == MostKept) differences.RemoveAt(MostKept - 1);
        differences.Add(difference);
    }

    /// <summary>After the computer's clock was ahead for a while, the date stays ahead, as time never runs backwards. Whole weeks of that do no harm; of the rest, each time away takes something back.</summary>
    static TimeSpan Surplus(TimeSpan difference, TimeSpan away)
    {
        // A little may be missing instead: the night before the clock was put right was never counted.
        var wrong = new TimeSpan((difference + Day).Ticks % Week.Ticks) - Day;
        if (wrong.Duration() < Trifle) return TimeSpan.Zero;
        return wrong > TimeSpan.Zero ? Shorter(wrong, away * (1 - Slowness)) : -Shorter(-wrong, away);
    }

    static TimeSpan Shorter(TimeSpan one, TimeSpan other) => one < other ? one : other;

    /// <summary>Writes the time down, so that the next start is not earlier.</summary>
    public void Keep()
    {
        Note();
        Write();
    }

    void Note()
    {
        var now = Now;
        // The program's seconds move on once a frame only. Kept at each start, such trifles would add up.
        Hold(Choose(now - computer(), trifle: TimeSpan.FromSeconds(5)));
        noted = new(now.Ticks, [.. differences.Select(difference => difference.Ticks).DefaultIfEmpty()]);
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

    static Entry? Read(string copy)
    {
        try
        {
            if (!File.Exists(copy)) return null;
            if (Entry.Read(copy) is { } entry) return entry;
            Log.Error($"{copy} is damaged, and is passed over.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, nameof(ServerTime));
        }
        return null;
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
            Current = new ServerTime(App.DataFolder, isFromElsewhere: () => DeviceKeys.IsSaveFromElsewhere);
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
