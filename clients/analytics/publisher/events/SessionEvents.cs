/*
 * Reports a session's start and end, installs and errors. The two session events share the
 * client's sessionStartTime: building the first sets it and building the second subtracts it from
 * the present time, so the order in which their records are built matters. Install and error
 * reports fix their own fields in the constructor.
 */
using Corvelle.Core;

namespace Corvelle.Services.Ostrel;

/// <summary>The session begins when its data is built.</summary>
public class SessionBeginEvent() : OstrelEvent("sessionBegin")
{
    protected override void AddEventData(Dictionary<string, object?> data)
    {
        base.AddEventData(data);
        // Set after the base call, so missing user stats, which throw there, start no session.
        // Building the record again moves the start.
        Ostrel.Instance.sessionStartTime = TimeUtils.GetUnixTimeStampInSeconds();
    }
}

public class SessionEndEvent(string? stackTrace, string? exception, string? reason) : OstrelEvent("sessionEnd")
{
    protected override void AddEventData(Dictionary<string, object?> data)
    {
        base.AddEventData(data);
        // A start at 1000 and an end at 1090 give 90. The check keeps the -1 of a session never
        // begun out of the sum.
        data["duration"] = Ostrel.Instance.isSessionStarted ? TimeUtils.GetUnixTimeStampInSeconds() - Ostrel.Instance.sessionStartTime : 0;
        data["callStack"] = stackTrace ?? "";
        data["exception"] = exception ?? "";
        data["reason"] = reason ?? "";
    }
}

public class InstallEvent : OstrelEvent
{
    public enum InstallType { New, Reactivate }

    public InstallEvent(InstallType type, string? source, string? subsource) : base("install")
    {
        Put("type", type.ToString().ToLowerInvariant(), 16);
        Put("source", source, 256);
        Put("subsource", subsource);
    }
}

[Unused]
public class ErrorEvent : OstrelEvent
{
    const int REASON_SIZE = 1024, URL_SIZE = 1024, STACK_TRACE_SIZE = 8192;

    public ErrorEvent(string? stackTrace, string? type, string? reason, string? url, string? source, string? subsource) : base("error")
    {
        Put("source", source);
        Put("subsource", subsource);
        Put("type", type);
        // Keeps the caller's type even when the constructor below replaces "type".
        Put("subtype", type);
        Put("reason", reason, REASON_SIZE);
        Put("url", url, URL_SIZE);
        Put("function", "");
        Put("trace", stackTrace, STACK_TRACE_SIZE);
        Put("deviceModel", Engine.Core.Device.Model);
    }

    public ErrorEvent(Exception? exception, string? type, string? reason, string? url, string? source, string? subsource)
        : this(exception?.StackTrace, type, reason, url, source, subsource)
    {
        // Runs after the other constructor: type "net" with the message "timeout" ends as type
        // "timeout" and subtype "net". A null exception empties type and function.
        Put("type", exception?.Message);
        Put("function", exception?.Source);
    }
}
