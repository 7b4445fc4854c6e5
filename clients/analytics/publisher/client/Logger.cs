namespace Corvelle.Services.Ostrel;

/// <summary>Takes the publisher's events somewhere.</summary>
public abstract class Logger
{
    /// <summary>A logger's routines end once this is cleared.</summary>
    public virtual bool IsLogging { get; set; } = true;

    protected bool deferSendingEvents => Ostrel.Instance.deferSendingEvents;

    public abstract void LogEvent(OstrelEvent ostrelEvent);

    public virtual void LogBatchEvents(IReadOnlyList<OstrelEvent> events)
    {
        foreach (var ostrelEvent in events) LogEvent(ostrelEvent);
    }

    protected void BeforeSendEventData(Dictionary<string, object?> data) => ((ILoggerDelegate)Ostrel.Instance).BeforeSendEventData(data);
}

/// <summary>Lets the client count as set up, and sends nothing.</summary>
public class DebugLogger : Logger
{
    public override void LogEvent(OstrelEvent ostrelEvent) { }
}
