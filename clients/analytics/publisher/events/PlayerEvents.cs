/*
 * Reports on the player, the device and notifications. The two events that describe the player
 * override AddEventData and write into the record's "user" table, so their values join the user
 * stats and replace a stat of the same key. The two push reports store ordinary fields in their
 * constructors, which land beside "user" instead.
 */
using Corvelle.Core;
using Engine.Core;

namespace Corvelle.Services.Ostrel;

[Unused]
public class PlayerDataEvent(string? email, string? advertisingId, string? socialId, string? deviceId, string? deviceModel, string? deviceOs,
    string? ipAddress, string? country, string? language, string? locale) : OstrelEvent("playerData")
{
    protected override void AddEventData(Dictionary<string, object?> data)
    {
        // Must come first: UserOf needs the "user" table that the base puts in.
        base.AddEventData(data);
        var user = UserOf(data);
        user["email"] = FormatString(email);
        user["advertisingId"] = FormatString(advertisingId, 80);
        user["facebookId"] = FormatString(socialId, 40);
        user["deviceId"] = FormatString(deviceId, 80);
        user["deviceModel"] = FormatString(deviceModel);
        user["deviceOs"] = FormatString(deviceOs);
        user["ipAddress"] = FormatString(ipAddress, 15);
        user["country"] = FormatString(country);
        user["language"] = FormatString(language);
        user["locale"] = FormatString(locale, 15);
    }
}

[Unused]
public class UserDetailsEvent(string? socialId, string? advertisingId) : OstrelEvent("userUpdate")
{
    protected override void AddEventData(Dictionary<string, object?> data)
    {
        base.AddEventData(data);
        var user = UserOf(data);
        user["facebookId"] = FormatString(socialId, 40);
        user["advertisingID"] = FormatString(advertisingId, 80);
        // The id is an MD5 hash in hex, 32 characters long, so the cut at 80 leaves it whole.
        user["android_id"] = FormatString(PlayerID.PlayerID.GetPlayerID(), 80);
        user["deviceModel"] = FormatString(Device.Model);
        user["deviceOs"] = FormatString(Device.System);
        // Looked up when the record is built, not when the event is made. Four groups of three
        // digits and three dots make 15 characters, so an IPv4 address fits.
        user["ip"] = FormatString(IPManager.GetIP(IPType.IPv4), 15);
    }
}

[Unused]
public class PushNotificationEvent : OstrelEvent
{
    public enum NotificationType { Remote, Local }

    public PushNotificationEvent(NotificationType type, string? name, string? source) : base("pushNotification")
    {
        // Remote gives "remote"; a value outside the enum has no name and ends as an empty text.
        Put("type", Enum.GetName(type)?.ToLowerInvariant());
        Put("name", name, 128);
        Put("source", source);
    }
}

[Unused]
public class SocialPushEvent : OstrelEvent
{
    /// <summary>
    /// Indexed by SocialPushType, so both must keep the same order: FaceBookViral is 2 and gives
    /// "fb-viral".
    /// </summary>
    static readonly string[] typeNames = ["feed", "opengraph", "fb-viral", "twitter", "email"];

    public enum SocialPushType { FacebookFeed, FacebookOpenGraph, FaceBookViral, Twitter, Email }

    public SocialPushEvent(SocialPushType type, string? source, string? subsource) : base("socialPush")
    {
        // A value beyond the list gives null, and so an empty text, instead of throwing.
        Put("type", typeNames.ElementAtOrDefault((int)type));
        Put("source", source);
        Put("subsource", subsource);
    }
}
