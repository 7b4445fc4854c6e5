namespace Nerith;

public static class NotificationServiceExtensions
{
    /// <summary>What would come only when its outing is over is not told.</summary>
    /// <param name="description">The last part of a term under "Notifications/Description".</param>
    public static void Schedule(this INotificationService service, LocalNotificationTypes type, int seconds, string description, bool repeats = false)
    {
        if (type is >= LocalNotificationTypes.EventGoal_Complete_One and <= LocalNotificationTypes.Event_Trade_Available
            && EventManager.TimeNow.AddSeconds(seconds) >= EventManager.ScheduledEventEndTime)
        {
            service.CancelLocalNotification(type);
            return;
        }
        service.ScheduleLocalNotification(new()
        {
            [service.TriggerInSeconds] = seconds,
            [service.Title] = QvTranslation.Get("Notifications/Title/Default"),
            [service.Description] = QvTranslation.Get($"Notifications/Description/{description}"),
            [service.LocalType] = type,
            [service.Repeats] = repeats,
        });
    }
}
