using Engine.Core;

namespace Corvelle.Services.Ostrel;

/// <summary>The publisher's analytics client: it hands each event to its loggers.</summary>
public class Ostrel : ILoggerDelegate
{
    List<Logger>? _loggers;
    IOstrelUserData? _userData;

    public static Ostrel Instance { get; private set; } = new();

    public OstrelConfig? config { get; private set; }
    /// <summary>While this is set, no upload starts.</summary>
    public bool deferSendingEvents { get; set; }
    /// <summary>Seconds since 1970; -1 before the first session.</summary>
    public long sessionStartTime { get; set; } = -1;
    public bool isSessionStarted => sessionStartTime != -1;
    public bool canSendEvents => _loggers is [_, ..];

    [BeforeFirstScene(-10)]
    static void Reset() => Instance = new();

    /// <summary>Loggers of an earlier set-up go on, unless <see cref="Cleanup"/> came between.</summary>
    public void Setup(OstrelConfig config, IOstrelUserData userData)
    {
        this.config = config;
        _userData = userData;
        _loggers = [];
        if (config.showDebugEvents) AddLogger<DebugLogger>();
    }

    public void AddLogger<T>() where T : Logger, new()
    {
        var loggers = _loggers ?? throw new InvalidOperationException("Setup comes before the first logger.");
        if (!loggers.OfType<T>().Any()) loggers.Add(new T());
    }

    /// <summary>The logger gets no more events, but goes on with those it has.</summary>
    public void RemoveLogger<T>() where T : Logger
    {
        if (_loggers?.OfType<T>().FirstOrDefault() is { } logger) _loggers.Remove(logger);
    }

    public void SendEvent(OstrelEvent ostrelEvent)
    {
        ostrelEvent.userData = _userData;
        foreach (var logger in _loggers ?? []) logger.LogEvent(ostrelEvent);
    }

    public void SendBatchEvents(IReadOnlyList<OstrelEvent> events)
    {
        if (!canSendEvents) return;
        foreach (var ostrelEvent in events) ostrelEvent.userData = _userData;
        foreach (var logger in _loggers!) logger.LogBatchEvents(events);
    }

    public void Cleanup()
    {
        foreach (var logger in _loggers ?? []) logger.IsLogging = false;
        _loggers = null;
        config = null;
        _userData = null;
    }

    void ILoggerDelegate.BeforeSendEventData(Dictionary<string, object?> data) => config?.onBeforeSendEvent?.Invoke(data);
}
