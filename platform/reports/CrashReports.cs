using Engine.Core;

namespace Platform;

/// <summary>Stands in for the crash-reporting services. What they would get goes to the log file.</summary>
public static class CrashReports
{
    const int KeptBreadcrumbs = 25;

    static readonly SortedDictionary<string, string> facts = [];
    static readonly Queue<string> breadcrumbs = [];

    /// <summary>Null while the scene has none; reports are then written as they come.</summary>
    internal static CrashReportClient? Client { get; set; }

    internal static IReadOnlyDictionary<string, string> Facts => facts;
    /// <summary>The last things that happened, oldest first.</summary>
    public static IReadOnlyCollection<string> Breadcrumbs => breadcrumbs;

    /// <param name="isWarning">The game has reckoned with it, as with a partner that fails.</param>
    public static void Report(Exception exception, bool isWarning = false)
    {
        var report = new CrashReport(exception, new(facts));
        if (Client?.SkipReport?.Invoke(report) == true) return;
        report = Client?.BeforeSend?.Invoke(report) ?? report;
        var circumstances = report.Attributes.Count > 0 ? Describe(report.Attributes) : null;
        if (isWarning) Log.Warning($"{report.Exception.Message}\n{circumstances}".TrimEnd());
        else Log.Exception(report.Exception, circumstances);
    }

    internal static string Describe(IEnumerable<KeyValuePair<string, string>> entries) => string.Join(", ", entries.Select(entry => $"{entry.Key} {entry.Value}"));

    /// <summary>Every later report carries it.</summary>
    public static void SetFact(string section, string key, string value) => facts[$"{section}.{key}"] = value;

    public static string? GetFact(string section, string key) => facts.GetValueOrDefault($"{section}.{key}");

    public static void LeaveBreadcrumb(string text)
    {
        if (breadcrumbs.Count == KeptBreadcrumbs) breadcrumbs.Dequeue();
        breadcrumbs.Enqueue(text);
        Log.Info(text);
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        facts.Clear();
        breadcrumbs.Clear();
    }
}
