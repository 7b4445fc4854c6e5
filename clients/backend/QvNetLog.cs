using Engine.Core;

namespace QvNet;

/// <summary>Lines of the backend client, as many as its settings want.</summary>
public static class QvNetLog
{
    public static void Info(string message, LoggingMode mode)
    {
        if (mode == LoggingMode.Verbose) Log.Info(AddSuffix(message, "darkblue"));
    }

    public static void Warning(string message, LoggingMode mode)
    {
        if (mode == LoggingMode.Verbose) Log.Warning(AddSuffix(message, "orange"));
    }

    public static void Error(string message, LoggingMode mode)
    {
        if (mode != LoggingMode.Silent) Log.Error(AddSuffix(message, "maroon"));
    }

    /// <summary>Colours the first line and the rest each for itself, as a console shows only one line of a list.</summary>
    public static string AddSuffix(string message, string colour)
    {
        var lineEnd = message.IndexOf('\n');
        return lineEnd < 0 ? $"<color={colour}>QvNet: {message}</color>"
            : $"<color={colour}>QvNet: {message[..lineEnd]}</color>\n<color={colour}>{message[(lineEnd + 1)..]}";
    }
}
