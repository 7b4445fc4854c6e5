using System.Collections;
using System.Text.Json;
using Engine.Core;
using QvNet;
using QvNet.Models;

namespace Nerith;

/// <summary>Keeps the backend's list of live events, and asks for it again for as long as the program runs.</summary>
public class QvNetEventManager : AutoPersistentSingleton<QvNetEventManager>
{
    const int eventRefreshCooldownSeconds = 600;
    const string stagingGroupJsonKey = "stagingGroup";

    /// <summary>Seconds after the first, second… failure in a row.</summary>
    static readonly float[] retryCooldowns = [2, 4, 6, 8, 10, 60];

    static bool refreshingEvents;
    /// <summary>The schedule takes out of this very list what it is done with.</summary>
    static List<SoloEvent> qvNetEvents = [];

    bool qvNetInitialised;
    int retryCount;

    public static event Action<List<SoloEvent>>? OnQvNetEventsUpdated;

    /// <summary>Whether a list has come at least once.</summary>
    public static bool Initialised { get; private set; }

    public static List<SoloEvent>? GetQvNetEvents() => Initialised ? qvNetEvents : null;
    public static SoloEvent? GetSoloEvent(int id) => GetQvNetEvents()?.Find(listed => listed.Id == id);

    /// <summary>A new list without the events that are being tried out, of whichever group.</summary>
    public static List<SoloEvent> GetFilteredQvNetEvents(string stagingGroup) => qvNetEvents.FindAll(listed => !IsStaging(listed));

    static bool IsStaging(SoloEvent soloEvent)
    {
        try
        {
            return JsonTree.Read(soloEvent.Json ?? "") is Dictionary<string, object?> members && members.ContainsKey(stagingGroupJsonKey);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>While another request is on its way this one is dropped, and never answered.</summary>
    public static void RequestQvNetEvents(Action<bool> onReturned)
    {
        if (refreshingEvents) return;
        refreshingEvents = true;
        QvNetAPI.SoloEventController.Get((statusCode, events, error) =>
        {
            var received = events is not null && Utils.QvNet.NetworkStatusCode.IsSuccessStatusCode(statusCode, error.message);
            if (received) qvNetEvents = events!.FindAll(listed => listed is not null);
            try
            {
                onReturned(received);
            }
            finally
            {
                refreshingEvents = false;
            }
        });
    }

    /// <summary>Runs after the connection to the backend has been begun.</summary>
    [BeforeFirstScene(210)]
    static void Init()
    {
        Initialised = false;
        refreshingEvents = false;
        qvNetEvents = [];
        AutoInstantiateOnBeforeSceneLoad();
    }

    protected override void Initialise()
    {
        base.Initialise();
        if (NerithQvNetManager.QvNetInitialised) OnQvNetInitialise(true);
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialise;
    }

    protected override void Deinitialise()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialise;
        base.Deinitialise();
    }

    void OnQvNetInitialise(bool success)
    {
        qvNetInitialised = success;
        if (!qvNetInitialised) return;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialise;
        RequestQvNetEvents(OnEventRequestReturned);
    }

    void OnEventRequestReturned(bool success)
    {
        if (!success)
        {
            StartRoutine(RefreshQvNetEvents(retryCooldowns[Math.Min(retryCount++, retryCooldowns.Length - 1)]));
            return;
        }
        Initialised = true;
        retryCount = 0;
        StartRoutine(RefreshQvNetEvents(eventRefreshCooldownSeconds));
        OnQvNetEventsUpdated.Raise(qvNetEvents);
    }

    IEnumerator RefreshQvNetEvents(float delay)
    {
        yield return Wait.RealSeconds(delay);
        RequestQvNetEvents(OnEventRequestReturned);
    }
}
