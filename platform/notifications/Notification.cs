/*
 * Carries one notification, which NotificationCentre keeps as JSON until due.
 */
namespace Platform;

/// <summary>
/// FireTime is compared with UTC.
/// </summary>
public sealed record Notification(string Title, string Text, DateTime FireTime)
{
    public TimeSpan? RepeatInterval { get; init; }
    public string SmallIcon { get; init; } = "";
    public string LargeIcon { get; init; } = "";
    public bool ShowTimestamp { get; init; }
}
