using System.Globalization;

namespace Playing;

/// <summary>Notes what happened when, and tells what that says about the pacing.</summary>
public sealed class Diary
{
    public enum Kind { Buy, Mark, Claim, Entrust, Story, Improve, Store, Pennant, End }

    public sealed record Entry(double Time, int Chapter, Kind Kind, string What);

    public sealed record Chapter(string Stage, double Start)
    {
        /// <summary>Null while it is played.</summary>
        public double? End { get; set; }
        /// <summary>Seconds at the screen.</summary>
        public double Played { get; set; }
        /// <summary>The longest time at the screen without a purchase or claim that got the player on, and when it ended.</summary>
        public (double Seconds, double Until) Wait { get; set; }
        public double EarnedHere { get; set; }
        public double EarnedAway { get; set; }
        public double NutsEarned { get; set; }
        /// <summary>A count for each visit that began in it: jobs and Post Bags claimed, cards improved or bought, and useful purchases with Glints.</summary>
        public List<int> Visits { get; } = [];
    }

    double lastGain;
    List<int>? visits;
    readonly List<double> returns = [];

    public List<Entry> Entries { get; } = [];
    public List<Chapter> Chapters { get; } = [];
    public Chapter Current => Chapters[^1];

    public void Begin(string stage)
    {
        Chapters.Add(new(stage, Ship.Now));
        Pause();
    }

    /// <summary>Reading, the tapping game and times away are no waiting.</summary>
    public void Pause() => lastGain = Ship.Now;

    public void Return()
    {
        visits = Current.Visits;
        visits.Add(0);
        returns.Add(Ship.Now);
        Pause();
    }

    public void CountUseful() => visits?[^1] += 1;

    public void Note(Kind kind, string what)
    {
        if (kind is Kind.Claim or Kind.Improve or Kind.Store) CountUseful();
        // A pennant may be won while the player is away, and a story buys nothing.
        if (kind is not (Kind.Pennant or Kind.Story)) Gain();
        Entries.Add(new(Ship.Now, Chapters.Count, kind, what));
    }

    /// <summary>Something got the player on that is too small for an entry.</summary>
    public void Gain()
    {
        var waited = Ship.Now - lastGain;
        if (waited > Current.Wait.Seconds) Current.Wait = (waited, Ship.Now);
        lastGain = Ship.Now;
    }

    public void End()
    {
        Note(Kind.End, Current.Stage);
        Current.End = Ship.Now;
    }

    public double? First(Kind kind, int chapter) => Entries.Find(e => e.Kind == kind && e.Chapter == chapter)?.Time - Chapters[chapter - 1].Start;

    public double LongestQuiet(int chapter)
    {
        var news = Entries.Where(e => e.Chapter == chapter && e.Kind is not (Kind.Store or Kind.Improve)).Select(e => e.Time).ToList();
        return news.Zip(news.Skip(1), (before, after) => after - before).DefaultIfEmpty(0).Max();
    }

    /// <summary>Seconds, from the chapter's beginning to its end or the last entry.</summary>
    public double LongestWithoutJob(int chapter) => TimesWithoutJob(chapter).Max(time => time.Until - time.Since);

    /// <summary>The longest row of visits in which no job was done.</summary>
    public int MostVisitsWithoutJob(int chapter) =>
        TimesWithoutJob(chapter).Max(time => Math.Max(0, returns.Count(visit => visit > time.Since && visit < time.Until) - 1));

    IEnumerable<(double Since, double Until)> TimesWithoutJob(int chapter)
    {
        List<double> times = [Chapters[chapter - 1].Start, .. Entries.Where(e => e.Chapter == chapter && e.Kind == Kind.Claim).Select(e => e.Time), Chapters[chapter - 1].End ?? Entries[^1].Time];
        return times.Zip(times.Skip(1));
    }

    public void Print(TextWriter to)
    {
        for (var i = 0; i < Chapters.Count; i++)
        {
            var chapter = Chapters[i];
            to.WriteLine($"\n{chapter.Stage}, from {Text(chapter.Start)}");
            foreach (var entry in Entries.Where(e => e.Chapter == i + 1))
                to.WriteLine($"  {Text(entry.Time - chapter.Start),9}  {entry.Kind.ToString().ToLowerInvariant(),-8} {entry.What}");
            to.WriteLine($"  {(chapter.End is { } end ? $"took {Text(end - chapter.Start)}, {Text(chapter.Played)} of it at the screen" : $"goes on, {Text(chapter.Played)} at the screen so far")}; "
                + $"longest wait {chapter.Wait.Seconds:0} s, until {Text(chapter.Wait.Until - chapter.Start)}; "
                + $"earned {Amount(chapter.EarnedHere)} at the screen, {Amount(chapter.EarnedAway)} away, {chapter.NutsEarned:0} Nuts"
                + (chapter.Visits.Count > 0 ? $"; useful at each visit: {string.Join(' ', chapter.Visits)}" : ""));
        }
    }

    static string Amount(double amount) => amount.ToString("0.##e0", CultureInfo.InvariantCulture);

    public static string Text(double seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Round(seconds));
        return (time.Days > 0 ? $"{time.Days}d " : "") + (time.TotalHours >= 1 ? $"{time.Hours}:{time.Minutes:00}:{time.Seconds:00}" : $"{time.Minutes}:{time.Seconds:00}");
    }
}
