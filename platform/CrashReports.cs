using Engine.Core;

namespace Platform;

/// <summary>Stands in for the crash-reporting services. What they would get goes to the log file.</summary>
public static class CrashReports
{
    static readonly SortedDictionary<string, string> facts = [];

    public static void Report(Exception exception) => Log.Exception(exception, string.Join(", ", facts.Select(f => $"{f.Key} {f.Value}")) is { Length: > 0 } all ? all : null);

    /// <summary>Every later report carries it.</summary>
    public static void SetFact(string section, string key, string value) => facts[$"{section}.{key}"] = value;

    public static string? GetFact(string section, string key) => facts.GetValueOrDefault($"{section}.{key}");

    /// <summary>What happened last, to be read beside a report.</summary>
    public static void LeaveBreadcrumb(string text) => Log.Info(text);

    [BeforeFirstScene(0)]
    static void Reset() => facts.Clear();
}
