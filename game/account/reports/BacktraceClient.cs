using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Adds to each crash report where the player was. The reporter's client stands beside or above it.</summary>
public class BacktraceClient : Component
{
    /// <summary>Has no effect.</summary>
    public bool sendReportsInEditor;

    CrashReportClient? _client;

    protected override void HandleWake()
    {
        _client = InParents<CrashReportClient>();
        _client?.SkipReport = ShouldSkipReport;
        _client?.BeforeSend = AddCustomAttributes;
    }

    static bool ShouldSkipReport(CrashReport report) => false;

    /// <summary>Facts that the report holds already stay as they are.</summary>
    public static CrashReport AddCustomAttributes(CrashReport report)
    {
        (string Key, string Value)[] facts =
            [.. ReportFacts.Build, .. ReportFacts.Player, .. ReportFacts.LastAd.Select(fact => ("last_ad_watch_" + fact.Key, fact.Value)), .. ReportFacts.Progress];
        report.Attributes.AddDictionary(facts.ToDictionary());
        return report;
    }
}
