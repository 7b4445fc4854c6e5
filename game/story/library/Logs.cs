/*
 * Passes messages of the story library on to the engine's log. Warn and Error supply a severity
 * and the default category and go through Log, which picks the engine call by severity alone.
 */
namespace StorySequence;

public enum LogSeverity { Log, Warning, Error, Exception }

public interface ILogCategory;

/// <summary>Names where a line comes from. The log makes no use of it.</summary>
public class LogCategory : ILogCategory
{
    public LogCategory(string id, string tag, string darkThemeColour, string lightThemeColour) { }
}

public static class StorySequenceLogging
{
    const string Colour = "#00AECC";

    public static ILogCategory Default { get; } = new LogCategory("StorySequences", "STORY", Colour, Colour);
    public static ILogCategory CSV { get; } = new LogCategory("StorySequenceCSV", "STORY-CSV", Colour, Colour);
}

/// <summary>The story library's way into the log.</summary>
public static class Logs
{
    public static void Log(LogSeverity severity, string message, ILogCategory? category = null)
    {
        switch (severity)
        {
            case LogSeverity.Warning: Engine.Core.Log.Warning(message); break;
            case LogSeverity.Error: Engine.Core.Log.Error(message); break;
            // The engine's call takes an exception object, so the text is wrapped in a new one. It
            // is not thrown here and therefore carries no stack trace.
            case LogSeverity.Exception: Engine.Core.Log.Exception(new Exception(message)); break;
            // Takes the plain Log severity and also a value outside the enum, so that no message
            // is dropped.
            default: Engine.Core.Log.Info(message); break;
        }
    }

    public static void Warn(string message) => Log(LogSeverity.Warning, message, StorySequenceLogging.Default);
    public static void Error(string message) => Log(LogSeverity.Error, message, StorySequenceLogging.Default);
}
