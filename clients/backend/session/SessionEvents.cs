/*
 * Lays out the events that QvNetAnalytics writes as JSON, with short names and, under LegacyEvent,
 * with long ones. Callers fill in only what is special to an event; ReportEvent sets plyr and app,
 * and BuildLegacyAnalyticsEventDetails sets the three legacy properties. A fact added to
 * PlayerInfo or AppInfo reaches the legacy layout only if that method copies it.
 */
namespace QvNet;

/// <summary>The facts about player and program that every event carries. Their names are those of the backend.</summary>
public class AnalyticsEventData
{
    public PlayerInfo? plyr { get; set; }
    public AppInfo? app { get; set; }
}

/// <summary>
/// A snapshot of the session's values at the time of the report; it doesn't follow later changes.
/// </summary>
public class PlayerInfo
{
    public string? id { get; set; }
    /// <summary>Days played.</summary>
    public int age { get; set; }
    public long sId { get; set; }
    public DateTime iDate { get; set; }
    public int sNo { get; set; }
    public int vNo { get; set; }
}

public class AppInfo
{
    public string? lang { get; set; }
    public bool debug { get; set; }
    public string? ctry { get; set; }
    public string? plat { get; set; }
    public string? dev { get; set; }
    public string? iMode { get; set; }
    public string? iName { get; set; }
    public string? ver { get; set; }
}

/// <summary>
/// Adds nothing, as the event's name alone tells that a session began.
/// </summary>
public class SessionStartEventData : AnalyticsEventData;

public class SessionEndEventData : AnalyticsEventData
{
    /// <summary>Seconds, in spite of its name.</summary>
    public int ticks { get; set; }
}

/// <summary>
/// For events without a class of their own: the values stay together under data and can't collide
/// with plyr or app.
/// </summary>
public class AdhocEventData : AnalyticsEventData
{
    public Dictionary<string, object?>? data { get; set; }
}

/// <summary>The same facts in the layout of older backends.</summary>
public class LegacyEvent
{
    public string? date_time { get; set; }
    public LegacyPlayerInfo? player_info { get; set; }
    public LegacyAppInfo? app_info { get; set; }
}

public class SessionEndEvent : LegacyEvent
{
    /// <summary>Seconds.</summary>
    public int session_duration { get; set; }
}

public class LegacyPlayerInfo
{
    public string? user_id { get; set; }
    public int age { get; set; }
    public long session_id { get; set; }
    public DateTime install_date { get; set; }
    public int session_number { get; set; }
    public int versions_played { get; set; }
}

/// <summary>
/// Takes its values from AppInfo: device_type is dev, the device's model, and installer is iName,
/// the store's name.
/// </summary>
public class LegacyAppInfo
{
    public string? lang { get; set; }
    public bool debug { get; set; }
    public string? country { get; set; }
    public string? platform { get; set; }
    public string? device_type { get; set; }
    public string? install_mode { get; set; }
    public string? installer { get; set; }
    public string? app_version { get; set; }
}
