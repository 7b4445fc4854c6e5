/*
 * Keeps isConnected up to date by asking one endpoint for a successful reply, either about every
 * ten seconds while polling runs or at once on demand. Both ways go through RunConnectionCheck,
 * which makes up to three attempts, sets isConnected, tells its handler and moves to the next
 * endpoint on failure. The endpoint's index lives in the preferences, so both ways share it.
 */
using System.Collections;
using Engine.Core;

namespace Corvelle.Core;

/// <summary>Finds out whether anything can be reached, by asking one of three addresses. After a failure it takes the next.</summary>
public static class ConnectionTester
{
    const string ENDPOINT_INDEX_PREF = "ENDPOINT INDEX";
    const float pollSeconds = 10;

    /// <summary>The local backend answers for them.</summary>
    static readonly string[] _endpoints = ["https://lighthouse.invalid/", "https://harbour.invalid/", "https://buoy.invalid/"];

    static Task? _pollTask, _forceTask;

    public delegate void ConnectionStatusUpdate(bool connected);

    /// <summary>Told after each check of the polling.</summary>
    public static event ConnectionStatusUpdate? OnConnectionStatusUpdate;
    static event ConnectionStatusUpdate? _OnForcedStatusCheck;

    /// <summary>False until a check has ended.</summary>
    public static bool isConnected { get; private set; }

    static int _endpointIndex
    {
        // A saved index outside the array is pulled to its nearest end, so 7 reads as 2. The
        // setter wraps instead: after index 2 comes 3 % 3 = 0.
        get => Math.Clamp(Preferences.GetInt(ENDPOINT_INDEX_PREF), 0, _endpoints.Length - 1);
        set => Preferences.SetInt(ENDPOINT_INDEX_PREF, value % _endpoints.Length);
    }

    [BeforeFirstScene(-10)]
    static void Reset()
    {
        isConnected = false;
        _pollTask = null;
        _forceTask = null;
    }

    public static void StartConnectionPolling()
    {
        if (_pollTask is not { Running: true }) _pollTask = new(PollConnection());
    }

    public static void StopConnectionPolling()
    {
        _pollTask?.Stop();
        _pollTask = null;
    }

    /// <summary>Checks at once, or joins the forced check that is on its way.</summary>
    public static void ForceConnectionTest(ConnectionStatusUpdate handler)
    {
        _OnForcedStatusCheck += handler;
        if (_forceTask is { Running: true }) return;
        _forceTask = new(RunConnectionCheck(connected =>
        {
            // Emptied before the call, so that a handler may ask for another test, which then
            // starts a new check with a new list of waiting handlers.
            var waiting = _OnForcedStatusCheck;
            _OnForcedStatusCheck = null;
            _forceTask = null;
            waiting?.Invoke(connected);
        }));
    }

    static IEnumerator PollConnection()
    {
        while (true)
        {
            var start = Clock.Now;
            yield return new Task(RunConnectionCheck(connected => OnConnectionStatusUpdate?.Invoke(connected))).routineHandle;
            // The check's own time counts towards the ten seconds: one that took 4 leaves a wait
            // of 6.
            yield return Wait.Seconds(start + pollSeconds - Clock.Now);
        }
    }

    static IEnumerator RunConnectionCheck(ConnectionStatusUpdate handler)
    {
        using (var request = new KRVWebRequest(new(_endpoints[_endpointIndex], "GET", maxRetries: 2, secondsBetweenRetries: 0.5f, timeoutSeconds: 3)))
        {
            yield return request.Send(createDownloadHandler: () => new());
            isConnected = EngineWebRequestExtensions.GetResponseCategory(request.responseCode) == WebRequestStatus.Success;
        }
        handler(isConnected);
        if (!isConnected) _endpointIndex++;
    }
}
