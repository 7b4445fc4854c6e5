/*
 * Defines a sink with a single method and two classes that pass its reports on, one to
 * QvNetAnalytics and one to Ostrel.
 */
using Corvelle.Services.Ostrel;
using QvNet;

namespace Nerith.LoadingAnalytics;

/// <summary>A sink that works before the game's services exist.</summary>
public interface ILoadingAnalyticsModule
{
    void SendEvent(string eventName, Dictionary<string, object?> eventData);
}

public class QvNetLoadingAnalyticsModule : ILoadingAnalyticsModule
{
    /// <summary>
    /// Passes on a copy, as LoadingAnalyticsManager gives the same table to the next sink.
    /// </summary>
    public void SendEvent(string eventName, Dictionary<string, object?> eventData) => QvNetAnalytics.ReportEvent(eventName, new Dictionary<string, object?>(eventData));
}

public class OstrelLoadingAnalyticsModule : ILoadingAnalyticsModule
{
    /// <summary>
    /// Sets up the client first, before SendEvent uses Ostrel.Instance.
    /// </summary>
    public OstrelLoadingAnalyticsModule() => OstrelAnalyticsModule.SetUpClient();

    public void SendEvent(string eventName, Dictionary<string, object?> eventData) => Ostrel.Instance.SendEvent(new GenericOstrelEvent(eventName, eventData));
}
