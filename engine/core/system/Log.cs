namespace Engine.Core;

/// <summary>Lines for the console, the log file and the in-game console.</summary>
public static class Log
{
    /// <summary>In the data folder.</summary>
    public const string FileName = "log.txt";
    const int Kept = 2000;

    static readonly Lock gate = new();
    static readonly Queue<LogLine> lines = new();
    static readonly Dictionary<string, int> failures = [];
    static StreamWriter? file;
    static bool debug;

    /// <summary>Kept in memory only, unless the program was started for debugging.</summary>
    public static void Info(string message) => Write(LogLevel.Info, message);
    /// <summary>Written to the file once, as long as the same line is among the kept ones.</summary>
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message)
    {
        ErrorWatcher?.Invoke(message);
        Write(LogLevel.Error, message);
    }

    /// <summary>Hears every error and exception, repeated ones too, from all hosts of the process. Tests fail by it.</summary>
    public static Action<string>? ErrorWatcher { get; set; }

    /// <summary>The same failure from the same place is written once and then counted.</summary>
    public static void Exception(Exception failure, string? place = null)
    {
        // An exception that was made only to be logged has no trace; its message tells it from others.
        var key = $"{failure.GetType().FullName} {failure.StackTrace?.Split('\n', 2)[0] ?? failure.Message}";
        int count;
        lock (gate) count = failures[key] = failures.GetValueOrDefault(key) + 1;
        var from = place is null ? "" : $"{place}: ";
        ErrorWatcher?.Invoke($"{from}{failure}");
        if (count == 1) Write(LogLevel.Error, $"{from}{failure}");
        // At 10, 100, 1000 …: enough to see that it goes on.
        else if (count >= 10 && Math.Log10(count) % 1 == 0)
            Write(LogLevel.Error, $"{from}{failure.GetType().Name}: {failure.Message} ({count} times so far)");
    }

    /// <summary>The newest 2,000 lines, oldest first.</summary>
    public static IReadOnlyList<LogLine> Lines
    {
        get
        {
            lock (gate) return [.. lines];
        }
    }

    /// <summary>Comes on the thread that wrote the line.</summary>
    public static event Action<LogLine>? Written;

    static void Write(LogLevel level, string text)
    {
        var line = new LogLine(level, text);
        lock (gate)
        {
            // A warning at each refresh of a view would write to the disk all day long.
            var isRepeated = level == LogLevel.Warning && lines.Contains(line);
            if (lines.Count == Kept) lines.Dequeue();
            lines.Enqueue(line);
            if ((level > LogLevel.Info && !isRepeated) || debug)
            {
                var stamped = $"{Clock.UtcNow:HH:mm:ss.fff} {level} {text}";
                Write(file, stamped);
                Write(Console.Error, stamped);
            }
        }
        Written.Raise(line);
    }

    static void Write(TextWriter? to, string line)
    {
        try
        {
            to?.WriteLine(line);
        }
        catch (IOException)
        {
            // Neither a full disk nor a closed terminal may end the game, least of all while it saves.
        }
    }

    /// <summary>Begins a file of its own for this run; that of the last one is kept beside it.</summary>
    internal static void Open(string folder, bool debug)
    {
        Close();
        var path = Path.Combine(folder, FileName);
        StreamWriter? opened = null;
        string? problem = null;
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "log-previous.txt"), overwrite: true);
            opened = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            problem = failure.Message;
        }
        lock (gate)
        {
            Log.debug = debug;
            file = opened;
            lines.Clear();
            failures.Clear();
        }
        if (problem is not null) Warning($"This run has no log file: {problem}");
    }

    internal static void Close()
    {
        lock (gate)
        {
            try
            {
                file?.Dispose();
            }
            catch (IOException)
            {
                // The lines that a full disk did not take are tried once more here.
            }
            file = null;
        }
    }
}

public enum LogLevel { Info, Warning, Error }

public readonly record struct LogLine(LogLevel Level, string Text);
