using Engine.Core;

namespace Corvelle.Services.Ostrel;

public class OstrelConfig
{
    public const int MAX_EVENTS_PER_BATCH = 100;

    /// <summary>Adds a <see cref="DebugLogger"/>.</summary>
    public bool showDebugEvents;
    /// <summary>Have no effect.</summary>
    public bool showEventResponse, showInternalLogs;
    /// <summary>Uploads go to the staging address.</summary>
    public bool isDevGame;
    public string appId = "APP ID", appSecret = "APP SECRET", clientVersion = "INVALID", platform = "android";
    /// <summary>The store's share of a price, from 0 to 1.</summary>
    public float platformRevenueCutPercent;
    public string cachedEventsFilePath = Path.Combine(App.DataFolder, "eventCache.dat");
    /// <summary>The wait after failed uploads doubles so many times at most.</summary>
    public int maxRetryTimeExponent = 6;
    /// <summary>Seconds.</summary>
    public int requestTimeOut = 30;
    /// <summary>May change a record just before it is put into an upload.</summary>
    public Action<Dictionary<string, object?>>? onBeforeSendEvent;

    public int maxSavedCachedEvents { get; set => field = Math.Max(value, MAX_EVENTS_PER_BATCH); } = 100_000;
}
