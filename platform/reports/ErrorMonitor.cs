using System.Collections.Concurrent;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for a service that finds errors by itself: after each one in the log it writes down the circumstances.</summary>
public sealed class ErrorMonitor : Component
{
    public sealed class Configuration
    {
        internal readonly Dictionary<string, string> metadata = [];

        /// <summary>Each may add to the event, or drop it by answering false. These run first.</summary>
        public List<Predicate<ErrorEvent>> OnError { get; } = [];
        public List<Predicate<ErrorEvent>> OnSendError { get; } = [];

        public void AddMetadata(string section, string key, string value) => metadata[$"{section}.{key}"] = value;
    }

    /// <summary>Errors come on any thread, and the callbacks belong to the main one.</summary>
    readonly ConcurrentQueue<string> errors = [];
    Configuration configuration = new();

    /// <summary>The file exists only while the program runs: found at the start, it was left by a crash.</summary>
    static string MarkFile => Path.Combine(App.DataFolder, "running");

    public bool LastRunCrashed { get; private set; }
    public NewestReports<ErrorEvent> Sent { get; } = new();

    public static ErrorMonitor Start(Configuration configuration)
    {
        var host = new SceneObject(nameof(ErrorMonitor));
        Scenes.Keep(host);
        var monitor = host.Add<ErrorMonitor>();
        monitor.configuration = configuration;
        monitor.LastRunCrashed = File.Exists(MarkFile);
        Log.Written += monitor.OnWritten;
        ChangeMark(() => File.WriteAllBytes(MarkFile, []));
        return monitor;
    }

    protected override void HandleQuit()
    {
        HandleLateFrame();
        ChangeMark(() => File.Delete(MarkFile));
    }

    protected override void HandleDestroy() => Log.Written -= OnWritten;

    static void ChangeMark(Action change)
    {
        try
        {
            change();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A crash can't be told from a plain end: {failure.Message}");
        }
    }

    void OnWritten(LogLine line)
    {
        if (line.Level == LogLevel.Error) errors.Enqueue(line.Text);
    }

    protected override void HandleLateFrame()
    {
        for (var left = errors.Count; left > 0 && errors.TryDequeue(out var message); left--) Send(new(message));
    }

    void Send(ErrorEvent error)
    {
        foreach (var (key, value) in configuration.metadata.Concat(CrashReports.Facts)) error.Metadata[key] = value;
        if (!configuration.OnError.Concat(configuration.OnSendError).All(lets => lets(error))) return;
        Sent.Add(error);
        // As a warning it reaches the file only when something in it has changed.
        Log.Warning($"At that error: {CrashReports.Describe(error.Metadata)}; features: {string.Join(' ', error.FeatureFlags)}; "
            + $"before it: {string.Join(' ', CrashReports.Breadcrumbs)}");
    }
}
