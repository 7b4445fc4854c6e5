using Platform;

namespace Bellhaven;

public enum LogLevel { None, Debug, Information, Warning, Error, Critical }

/// <summary>Lines with a severity, which may also be reported as a crash.</summary>
public static class NerithLog
{
    public delegate void LogDelegate(string message, string? color);

    public static string DateTimeNow => Engine.Core.Clock.UtcNow.ToString("s");

    /// <summary>Drops what has no level. Errors are red, whatever colour was asked for.</summary>
    public static void LogPerSeverity(string message, LogLevel logLevel, LogDelegate logMethod, string colorOverride = "",
        bool logToExternalCrashAnalytics = false)
    {
        if (logLevel is < LogLevel.Debug or > LogLevel.Critical) return;
        logMethod(message, logLevel >= LogLevel.Error ? Utils.LogError : colorOverride);
        if (logToExternalCrashAnalytics) LogToExternalCrashAnalytics(message);
    }

    public static void Log(string message, LogLevel logLevel = LogLevel.Debug, string colorOverride = "",
        bool logToExternalCrashAnalytics = false) =>
        LogPerSeverity(message, logLevel, QvLog.Log, colorOverride, logToExternalCrashAnalytics);

    public static void LogInfo(string message, LogLevel logLevel = LogLevel.Warning, string colorOverride = "",
        bool logToExternalCrashAnalytics = false) =>
        LogPerSeverity(message, logLevel, QvLog.LogInfo, colorOverride, logToExternalCrashAnalytics);

    public static void LogToBuild(string message, LogLevel logLevel = LogLevel.Debug, bool logToExternalCrashAnalytics = false)
    {
        QvLog.Log(message);
        if (logToExternalCrashAnalytics) LogToExternalCrashAnalytics(message);
    }

    /// <summary>Tells of something that went wrong and was survived, in the log file alone, or in a crash report too.</summary>
    public static void LogError(string message, LogLevel logLevel = LogLevel.Error, bool logToExternalCrashAnalytics = false)
    {
        if (logToExternalCrashAnalytics) CrashReports.Report(new(message), isWarning: logLevel < LogLevel.Error);
        else if (logLevel >= LogLevel.Error) Engine.Core.Log.Error(message);
        else Engine.Core.Log.Warning(message);
    }

    public static void LogToExternalCrashAnalytics(string message) => LogToExternalCrashAnalytics(new Exception(message));
    public static void LogToExternalCrashAnalytics(Exception exception) => CrashReports.Report(exception);
}
