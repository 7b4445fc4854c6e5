namespace Engine.Core;

/// <summary>Lines for the console, the log file and the in-game console.</summary>
public static class Log
{
    public static void Info(string message) => throw new NotImplementedException();
    public static void Warning(string message) => throw new NotImplementedException();
    public static void Error(string message) => throw new NotImplementedException();
    /// <summary>The same failure from the same place is written once and then counted.</summary>
    public static void Exception(Exception failure, string? place = null) => throw new NotImplementedException();

    /// <summary>The newest 2,000 lines, oldest first.</summary>
    public static IReadOnlyList<LogLine> Lines => throw new NotImplementedException();
    public static event Action<LogLine>? Written { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
}

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text);
