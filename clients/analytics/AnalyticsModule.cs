namespace Nerith;

/// <summary>Base of the sinks: each hands the game's reports to one partner, in the form that the partner wants.</summary>
public abstract class AnalyticsModule(AnalyticsService analyticsService)
{
    protected readonly AnalyticsService analyticsService = analyticsService;

    /// <summary>The name that filters know this sink by.</summary>
    public abstract string GetProviderName();

    /// <summary>Comes before any report.</summary>
    public virtual void Init() { }
    public virtual void Deinit() { }

    /// <summary>Comes with every content that is loaded, not only the first time.</summary>
    public virtual void SendInstallEvent() { }
    public virtual void SendLevelCompleteEvent(int level) { }

    /// <param name="eventData">The same table for all sinks.</param>
    public virtual void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter) { }

    public virtual void SendEventWithCurrency(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>> earned, List<Dictionary<string, object?>> spent, List<string>? providerFilter)
    {
    }

    /// <summary>False also begins a session when a content has loaded.</summary>
    public virtual void HandlePause(bool paused) { }

    protected bool IsValidProvider(List<string>? providerFilter) => providerFilter?.Contains(GetProviderName()) ?? true;

    protected static bool EventValueIsNull(Dictionary<string, object?> eventData, string key) => eventData.GetValueOrDefault(key) is null;
}
