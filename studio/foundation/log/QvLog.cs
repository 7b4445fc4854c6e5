using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;
using Engine.Core;

namespace Bellhaven;

/// <summary>Lines that name the class they come from, with the way there.</summary>
public static class QvLog
{
    const int KeptLines = 2000;

    /// <summary>Unless this is set, only a debug build writes.</summary>
    public static bool enableOnRelease = true;
    /// <summary>The newest lines, without their traces.</summary>
    public static readonly List<string> logs = [];

    /// <summary>The name in square brackets.</summary>
    public static string CallingClass => NameOf(Callers());
    public static string StackTrace => Describe(Callers());

    /// <param name="color">A colour for consoles that show one; the log has none.</param>
    public static void Log(string message, string? color = null) => Write(message, Engine.Core.Log.Info);

    /// <summary>Writes a warning, in spite of its name.</summary>
    public static void LogInfo(string message, string? color = null) => Write(message, Engine.Core.Log.Warning);

    public static void LogError(string message, string? color = null) => Write(message, Engine.Core.Log.Error);

    static void Write(string message, Action<string> write)
    {
        var callers = Callers();
        var line = $"{NameOf(callers)} {message}";
        if (logs.Count == KeptLines) logs.RemoveAt(0);
        logs.Add(line);
        if (enableOnRelease || App.IsDebug) write($"{line}\n{Describe(callers)}");
    }

    /// <summary>The calls that led here, from the first outside this class to the outermost.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static StackFrame[] Callers() =>
        [.. new StackTrace(fNeedFileInfo: true).GetFrames().SkipWhile(frame => frame.GetMethod()?.DeclaringType == typeof(QvLog))];

    static string NameOf(StackFrame[] callers) => callers is [var caller, ..] ? $"[{ClassOf(caller)}]" : "[NoClass]";

    static string Describe(StackFrame[] callers)
    {
        var text = new StringBuilder();
        foreach (var frame in callers)
            text.Append($"-   [{ClassOf(frame)}] {frame.GetMethod()?.Name}() ({frame.GetFileName()}) Ln:{frame.GetFileLineNumber()} \n");
        return text.ToString();
    }

    static string? ClassOf(StackFrame frame)
    {
        var type = frame.GetMethod()?.DeclaringType;
        // Lambdas and routines live in nested classes without a name of their own.
        while (type is { DeclaringType: { } outer } && type.Name.StartsWith('<')) type = outer;
        return type?.Name;
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        enableOnRelease = true;
        logs.Clear();
    }
}
