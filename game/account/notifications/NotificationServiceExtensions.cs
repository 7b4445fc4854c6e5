namespace Nerith;

public static class NotificationServiceExtensions
{
    /// <param name="description">The last part of a term under "Notifications/Description".</param>
    public static void Schedule(this INotificationService service, LocalNotificationTypes type, int seconds, string description, bool repeats = false) =>
        service.ScheduleLocalNotification(new()
        {
            [service.TriggerInSeconds] = seconds,
            [service.Title] = QvTranslation.Get("Notifications/Title/Default"),
            [service.Description] = QvTranslation.Get($"Notifications/Description/{description}"),
            [service.LocalType] = type,
            [service.Repeats] = repeats,
        });
}
