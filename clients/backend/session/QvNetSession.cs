/*
 * Keeps the player's id, session count, days and versions played in Preferences and decides when a
 * session begins, goes on or ends. Waking asks the backend for the user; the answer, good or bad,
 * leads through OnQvNetTryConnect to SessionStart and then to OnSessionLoaded. A pause or quitting
 * ends the session, and coming back starts it again, with a new id and number only after a long
 * enough pause. Stored values are read at first use and then kept in fields, where 0 or an empty
 * text means not read yet.
 */
using System.Globalization;
using Engine.Core;
using Platform;
using QvNet.Models;

namespace QvNet;

/// <summary>Connects this installation, counts its sessions, and tells the backend when one begins and ends.</summary>
public class QvNetSession : Component
{
    internal const string UserIdKey = "QvNetUserId";
    const string SessionIdKey = "QvNetAnalyticsSessionId";
    const string SessionCountKey = "QvNetAnalyticsSessionCount";
    const string DaysPlayedKey = "QvNetAnalyticsDaysPlayed";
    const string InstallationDateKey = "QvNetAnalyticsInstallationDate";
    const string VersionsPlayedKey = "QvNetAnalyticsVersionsPlayed";
    internal const string LastVersionKey = "QvNetAnalyticsLastVersionPlayed";
    const string LastSessionEndKey = "QvNetAnalyticsLastSessionEndTime";

    public delegate void SessionLoaded();
    public delegate void QvNetTryConnect(User? user);

    /// <summary>
    /// The two gates of SessionStart: no start before an attempt to connect has ended, and no
    /// second start without an end between.
    /// </summary>
    bool sessionStarted, connectionAttempted;
    DateTime startTime;
    long sessionId;
    string? userId;
    int daysPlayed, sessionNumber, versionsPlayed;
    string lastSessionEndTimeString = "", installationDateTimeString = "";

    /// <summary>An attempt to connect has ended, with a user or without.</summary>
    public event QvNetTryConnect? OnQvNetTryConnect;

    public SessionLoaded? OnSessionLoaded { get; set; }

    /// <summary>The server's time in UTC. Setting the computer's clock back changes no session.</summary>
    static DateTime Now => ServerTime.Current.Now;

    /// <summary>The user of the last connection. Where there was none, this connects again and is null for now.</summary>
    public string? UserId
    {
        // Looks in memory, then in the store, then asks the backend. Each read without a known
        // user sends another request.
        get
        {
            if (userId.IsEmpty()) userId = Preferences.GetText(UserIdKey);
            if (!userId.IsEmpty()) return userId;
            TryGetUserId();
            return null;
        }
        set => Preferences.SetText(UserIdKey, userId = value);
    }

    /// <remarks>The store keeps a float, so a later run reads a rounded number.</remarks>
    public long SessionId
    {
        // A float keeps 24 binary digits, so milliseconds near 1.7 trillion are rounded to steps
        // of 131,072, about two minutes. An id generated here stays in memory; the setter is what
        // stores one.
        get => sessionId != 0 ? sessionId : sessionId = Preferences.Has(SessionIdKey) ? (long)Preferences.GetFloat(SessionIdKey) : GenerateNewSessionId();
        set => Preferences.SetFloat(SessionIdKey, sessionId = value);
    }

    public int SessionNumber
    {
        get => sessionNumber != 0 ? sessionNumber : sessionNumber = Preferences.GetInt(SessionCountKey, 1);
        set => Preferences.SetInt(SessionCountKey, sessionNumber = value);
    }

    public int VersionsPlayed
    {
        // Starts at 0, unlike the session count, because UpdateVersion adds the first version
        // itself.
        get => versionsPlayed != 0 ? versionsPlayed : versionsPlayed = Preferences.GetInt(VersionsPlayedKey);
        set => Preferences.SetInt(VersionsPlayedKey, versionsPlayed = value);
    }

    public int DaysPlayed
    {
        // Counts days of play, not days since installation: with 4 stored and the last end on an
        // earlier day, this gives 5. It rises at most once in a run, as later reads return the
        // field. The first read must come before SessionEnd moves the last end to today; the
        // report of the start sees to that.
        get
        {
            if (daysPlayed != 0) return daysPlayed;
            daysPlayed = Preferences.GetInt(DaysPlayedKey, 1);
            if (LastSessionEndTime.Date < Now.ToLocalTime().Date) Preferences.SetInt(DaysPlayedKey, ++daysPlayed);
            return daysPlayed;
        }
    }

    public DateTime InstallationDate
    {
        // The first read ever stores the present, and later runs find it there.
        get
        {
            if (installationDateTimeString.Length == 0) installationDateTimeString = Preferences.GetText(InstallationDateKey);
            if (installationDateTimeString.Length == 0)
            {
                Tell("Installed");
                Preferences.SetText(InstallationDateKey, installationDateTimeString = Now.ToString("s"));
            }
            return Read(installationDateTimeString);
        }
    }

    /// <summary>
    /// Counts days played or not, unlike DaysPlayed. Halves go to the even number: 1.6 and 2.5 both
    /// give 2.
    /// </summary>
    public double RealAge => Math.Round((Now - InstallationDate).TotalDays);

    public DateTime LastSessionEndTime
    {
        // With no end stored this gives the present, so a first run sees a pause of about 0
        // seconds and stays session 1.
        get
        {
            if (lastSessionEndTimeString.Length == 0) lastSessionEndTimeString = Preferences.GetText(LastSessionEndKey);
            return Read(lastSessionEndTimeString);
        }
        set => Preferences.SetText(LastSessionEndKey, lastSessionEndTimeString = value.ToString("s"));
    }

    /// <summary>Reads a stored time; now where nothing readable is stored.</summary>
    static DateTime Read(string stored) =>
        DateTime.TryParse(stored, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time) ? time : Now;

    protected override void HandleWake()
    {
        Tell("Awake");
        // Comes before the request, so that even an immediate answer finds its listener.
        OnQvNetTryConnect += OnConnectionAttempted;
        TryGetUserId();
        UpdateVersion();
        Scenes.Keep(Object);
    }

    public void TryGetUserId() => QvNetAPI.Connect((status, user, _) =>
    {
        if (status is 200 or 201 && user is not null && !user.UserId.IsEmpty())
        {
            Tell($"Connected: UserId={user.UserId}");
            // Stored before the event is raised, because the listener starts the session and its
            // first report reads the id.
            UserId = user.UserId;
            OnQvNetTryConnect?.Invoke(user);
        }
        else
        {
            // Listeners hear of a failure too, so the session starts even without a connection.
            OnQvNetTryConnect?.Invoke(null);
            Tell($"Connection Failed: ResponseCode={status}; UserId={user?.UserId ?? "null"}");
        }
    });

    void OnConnectionAttempted(User? user)
    {
        // This session may have been replaced while the backend thought.
        if (!this.IsAlive()) return;
        connectionAttempted = true;
        // Comes before the callback, so that the start is reported ahead of anything the callback
        // reports.
        SessionStart();
        OnSessionLoaded?.Invoke();
    }

    public void SessionStart()
    {
        if (sessionStarted || !connectionAttempted) return;
        startTime = Now;
        sessionStarted = true;
        // Comes before the report, so that the start event carries the new id and number.
        UpdateSession();
        QvNetAnalytics.ReportSessionStartEvent();
    }

    /// <summary>
    /// Measures one stretch of play, so pauses don't count. Quitting sends a pause first, and the
    /// quit after it finds nothing left to end.
    /// </summary>
    public void SessionEnd()
    {
        if (!sessionStarted) return;
        LastSessionEndTime = Now;
        sessionStarted = false;
        QvNetAnalytics.ReportSessionEndEvent((int)Math.Round((Now - startTime).TotalSeconds));
    }

    /// <summary>Begins the next session if the pause was long enough.</summary>
    public void UpdateSession()
    {
        // A pause of exactly the minimum still belongs to the old session: with 60 set, 60 seconds
        // keep the id and 61 change it.
        if ((Now - LastSessionEndTime).TotalSeconds <= QvNetSettings.Required.MinTimeBetweenSessions) return;
        Tell("New Session");
        SessionId = GenerateNewSessionId();
        SessionNumber++;
    }

    /// <summary>
    /// Any difference counts, even a return to an older version. In a first run nothing is stored,
    /// so the count goes from 0 to 1.
    /// </summary>
    public void UpdateVersion()
    {
        if (Preferences.GetText(LastVersionKey) == App.Version) return;
        Tell("New Version");
        Preferences.SetText(LastVersionKey, App.Version);
        VersionsPlayed++;
    }

    /// <summary>
    /// Milliseconds since the start of 1970: one day later gives 86,400,000. Abs keeps the id from
    /// being negative for an earlier time.
    /// </summary>
    public static long GenerateNewSessionId() => Math.Abs((long)(Now - DateTime.UnixEpoch).TotalMilliseconds);

    protected override void HandlePause(bool paused)
    {
        Tell(paused ? "Pause" : "Unpause");
        if (paused) SessionEnd();
        else SessionStart();
    }

    protected override void HandleQuit()
    {
        Tell("Quit");
        SessionEnd();
    }

    static void Tell(string what) => QvNetAnalytics.Log($"========================== {what} ==========================", QvNetAnalytics.LogType.Info);
}
