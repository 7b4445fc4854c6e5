/*
 * Creates the QvNetSession and sends events to the backend as JSON. Init must come before any
 * report, since each event takes the player's facts from the session. ReportEvent adds these facts
 * in the short layout and ReportEventLegacy in the older one, and both end in Send. For the start
 * and end of a session the settings pick the layout; otherwise the caller does by the method it
 * calls.
 */
using Engine.Core;
using Platform;
using QvNet.Models;

namespace QvNet;

/// <summary>Starts the session with the backend and reports events to it. An event that can't be sent is lost.</summary>
public static class QvNetAnalytics
{
    /// <summary>
    /// The HTTP status for something created. Send takes it alone as success, so even a 200 is
    /// logged as a failure.
    /// </summary>
    const int Created = 201;

    public enum LogType { Info, Warning, Error }

    public delegate void OnInitialisationComplete();

    public static QvNetSession? QvNetSession { get; private set; }

    /// <summary>
    /// Built at the first read and then shared by all events, so a language changed later doesn't
    /// show, and a change to the object would reach later events.
    /// </summary>
    public static AppInfo AppInfo => field ??= new()
    {
        ver = App.Version,
        plat = DeviceFacts.PlatformName,
        debug = App.IsDebug,
        lang = App.SystemLanguage,
        ctry = GetCountryIso(),
        dev = Device.Model,
        iMode = DeviceFacts.InstallMode,
        iName = DeviceFacts.StoreName,
    };

    /// <summary>Needs a session.</summary>
    public static PlayerInfo PlayerInfo
    {
        // Built anew for each event, as id and counts can change during a run. With no user known,
        // reading UserId starts another attempt to connect and this event goes out with a null id.
        get
        {
            var session = QvNetSession!;
            return new() { id = session.UserId, sId = session.SessionId, sNo = session.SessionNumber, age = session.DaysPlayed, iDate = session.InstallationDate, vNo = session.VersionsPlayed };
        }
    }

    public static string GetCountryIso() => DeviceFacts.CountryCode;

    /// <param name="onInitialised">Called after each attempt to connect, good or not; never if there is a session already.</param>
    public static void Init(OnInitialisationComplete? onInitialised)
    {
        if (QvNetSession != null) return;
        // Sessions left in the scenes go first, so that two don't report side by side.
        CleanupSession();
        QvNetSession = new SceneObject(nameof(QvNetSession)).Add<QvNetSession>();
        if (onInitialised is not null) QvNetSession.OnSessionLoaded = new(onInitialised);
    }

    /// <summary>
    /// Ends after the first attempt to connect, even a failed one, so check the user afterwards. If
    /// a session exists it ends at once, though that one may still be connecting.
    /// </summary>
    public static async Task InitAsync()
    {
        if (QvNetSession != null) return;
        var loaded = new TaskCompletionSource();
        // The callback can run again after a later attempt, and SetResult would throw the second
        // time.
        Init(() => loaded.TrySetResult());
        await loaded.Task;
    }

    public static void CleanupSession()
    {
        foreach (var session in Scenes.FindAll<QvNetSession>()) EngineObject.Destroy(session);
    }

    public static void ReportSessionStartEvent()
    {
        if (QvNetSettings.Required.UseLegacyDataStructure) ReportEventLegacy("session_start");
        else ReportEvent("session_start", new SessionStartEventData());
    }

    /// <param name="sessionLength">Seconds.</param>
    public static void ReportSessionEndEvent(int sessionLength)
    {
        if (QvNetSettings.Required.UseLegacyDataStructure) ReportEventLegacy("session_end", new SessionEndEvent { session_duration = sessionLength });
        else ReportEvent("session_end", new SessionEndEventData { ticks = sessionLength });
    }

    public static void ReportEvent(string eventName, Dictionary<string, object?> data) => ReportEvent(eventName, new AdhocEventData { data = data });

    /// <summary>
    /// Writes into the caller's object: plyr and app are replaced, whatever they held.
    /// </summary>
    public static void ReportEvent<T>(string eventName, T eventData) where T : AnalyticsEventData
    {
        eventData.plyr = PlayerInfo;
        eventData.app = AppInfo;
        Send(new() { Name = eventName, Data = WebJson.Write(eventData) });
    }

    public static void ReportEventLegacy(string eventName) => ReportEventLegacy<LegacyEvent>(eventName, null);

    public static void ReportEventLegacy<T>(string eventName, T? eventData) where T : LegacyEvent =>
        Send(new() { Name = eventName, Data = WebJson.Write(BuildLegacyAnalyticsEventDetails(eventData ?? new LegacyEvent())) });

    /// <summary>
    /// Fills the given object and returns the same one, so what a derived type adds, such as
    /// session_duration, stays as the caller set it.
    /// </summary>
    public static LegacyEvent BuildLegacyAnalyticsEventDetails(LegacyEvent details)
    {
        var (player, app) = (PlayerInfo, AppInfo);
        // This format has whole seconds and no zone, so a reader must know that it is UTC.
        details.date_time = Clock.UtcNow.ToString("s");
        details.player_info = new()
        {
            user_id = player.id, age = player.age, session_id = player.sId, install_date = player.iDate, session_number = player.sNo, versions_played = player.vNo,
        };
        details.app_info = new()
        {
            lang = app.lang, debug = app.debug, country = app.ctry, platform = app.plat, device_type = app.dev, install_mode = app.iMode, installer = app.iName, app_version = app.ver,
        };
        return details;
    }

    public static void Send(AnalyticsEvent analyticsEvent)
    {
        Log($"{analyticsEvent.Name} {analyticsEvent.Data}", LogType.Info);
        QvNetAPI.AnalyticsController.Event(analyticsEvent, (status, _, _) =>
        {
            if (status == Created) Log($"========================== Event Sent ({analyticsEvent.Name}) ==========================", LogType.Info);
            else Log("========================== Event Failed ==========================", LogType.Warning);
        });
    }

    /// <summary>
    /// Where the settings have no instance, ErrorsOnly holds. Nothing is held back here: the mode
    /// goes along with the message.
    /// </summary>
    public static void Log(string message, LogType type)
    {
        var mode = QvNetSettings.Instance?.QvNetLoggingMode ?? LoggingMode.ErrorsOnly;
        if (type == LogType.Info) QvNetLog.Info(message, mode);
        else if (type == LogType.Warning) QvNetLog.Warning(message, mode);
        else QvNetLog.Error(message, mode);
    }
}
