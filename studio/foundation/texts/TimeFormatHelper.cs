namespace Bellhaven;

/// <summary>Durations in words.</summary>
[Unused]
public static class TimeFormatHelper
{
    static (int Count, string Name)[] PartsOf(TimeSpan span) =>
        [(span.Days, "day"), (span.Hours, "hour"), (span.Minutes, "minute"), (span.Seconds, "second")];

    /// <summary>"1 hour, 5 seconds"; empty below a second.</summary>
    public static string GetFormattedTimeSpanBaseStringLong(TimeSpan span) =>
        string.Join(", ", PartsOf(span).Where(p => p.Count != 0).Select(p => $"{p.Count} {p.Name}{(p.Count == 1 ? "" : "s")}"));

    /// <summary>"1h 0m 5s": from the first part that is not 0.</summary>
    public static string GetFormattedTimeSpanBaseString(TimeSpan span) =>
        PartsOf(span).SkipWhile(p => p.Count == 0).Select(p => $"{p.Count}{p.Name[0]}").ToArray() is { Length: > 0 } parts ? string.Join(' ', parts) : "0s";

    public static string TimeInPlainEnglish(TimeSpan span) => GetFormattedTimeSpanBaseStringLong(span) is { Length: > 0 } text ? text : "0 seconds";
}
