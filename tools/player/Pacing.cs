using static Playing.Diary;

namespace Playing;

/// <summary>How long one chapter took the middle one of several players.</summary>
/// <param name="Minutes">The time from the chapter's first moment to its end; NaN when fewer than half have ended it.</param>
/// <param name="FirstEntrusted">Minutes into the chapter.</param>
/// <param name="LongestWait">Seconds at the screen with nothing useful to buy or claim.</param>
/// <param name="LongestQuiet">Seconds without a new room, mark, job or entrusted room.</param>
/// <param name="GoodVisits">The share of all players' visits that offered enough; NaN without visits.</param>
/// <param name="LongestWithoutJob">Hours, of the unluckiest player.</param>
public sealed record Pacing(string Stage, double Minutes, double Played, double FirstEntrusted, double LongestWait, double LongestQuiet, double Nuts,
    double GoodVisits, double LongestWithoutJob)
{
    /// <summary>Useful purchases and claims.</summary>
    public const int GoodVisit = 3;

    public double Days => Minutes / (24 * 60);

    public static Pacing[] Of(IReadOnlyList<Diary> diaries) =>
    [
        .. diaries.MaxBy(diary => diary.Chapters.Count)!.Chapters.Select((chapter, index) =>
        {
            double Middle(Func<Diary, Chapter, double?> value) => MiddleOf(diaries.Select(diary => diary.Chapters.Count > index ? value(diary, diary.Chapters[index]) : null));
            var here = diaries.Where(diary => diary.Chapters.Count > index).ToList();
            var visits = here.SelectMany(diary => diary.Chapters[index].Visits).ToList();
            return new Pacing(chapter.Stage, Middle((_, c) => (c.End - c.Start) / 60), Middle((_, c) => c.Played / 60),
                Middle((diary, _) => diary.First(Kind.Entrust, index + 1) / 60), Middle((_, c) => c.Wait.Seconds),
                Middle((diary, _) => diary.LongestQuiet(index + 1)), Middle((_, c) => c.NutsEarned),
                1.0 * visits.Count(useful => useful >= GoodVisit) / visits.Count, here.Max(diary => diary.LongestWithoutJob(index + 1)) / 3600);
        })
    ];

    /// <summary>A player who hasn't come so far counts as the slowest.</summary>
    static double MiddleOf(IEnumerable<double?> values)
    {
        var inOrder = values.Select(value => value ?? double.PositiveInfinity).Order().ToArray();
        var middle = inOrder[inOrder.Length / 2];
        return double.IsInfinity(middle) ? double.NaN : middle;
    }

    public static void Print(IReadOnlyList<Diary> diaries, TextWriter to)
    {
        to.WriteLine($"\n{(diaries.Count > 1 ? $"the middle of {diaries.Count}" : "in short"),-16} {"took",12} {"at the screen",14} {"first entrusted",16} {"longest wait",13} {"quiet",9} {"Nuts",6} {"good visits",12} {"without a job",14}");
        foreach (var chapter in Of(diaries))
            to.WriteLine($"{chapter.Stage,-16} {Time(chapter.Minutes),12} {Time(chapter.Played),14} {Time(chapter.FirstEntrusted),16} {chapter.LongestWait,11:0} s {chapter.LongestQuiet,7:0} s {chapter.Nuts,6:0}"
                + $" {(double.IsNaN(chapter.GoodVisits) ? "-" : $"{chapter.GoodVisits * 100:0} %"),12} {chapter.LongestWithoutJob,12:0.0} h");

        static string Time(double minutes) => double.IsNaN(minutes) ? "-" : Text(minutes * 60);
    }
}
