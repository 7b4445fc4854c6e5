using Engine.Core;

namespace Platform;

/// <summary>Lets the game look at each report of <see cref="CrashReports"/> before it is written. It stays for the whole run.</summary>
public sealed class CrashReportClient : Component
{
    public Func<CrashReport, bool>? SkipReport { get; set; }
    public Func<CrashReport, CrashReport>? BeforeSend { get; set; }

    protected override void HandleWake()
    {
        Scenes.Keep(Object);
        CrashReports.Client = this;
    }

    protected override void HandleDestroy()
    {
        if (ReferenceEquals(CrashReports.Client, this)) CrashReports.Client = null;
    }
}
