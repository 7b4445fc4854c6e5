namespace Nerith;

/// <summary>Reminds a player who is away. The first five are the keys of a request's details.</summary>
public interface INotificationService : IService, IInjectable
{
    /// <summary>An integer; 0 only cancels.</summary>
    string TriggerInSeconds { get; }
    string Title { get; }
    string Description { get; }
    string LocalType { get; }
    /// <summary>May be left out.</summary>
    string Repeats { get; }

    /// <summary>The new notification takes the place of the pending one of its type.</summary>
    void ScheduleLocalNotification(Dictionary<string, object> details);
    void CancelLocalNotification(LocalNotificationTypes type);
    void CancelAllLocalNotifications();
    LocalNotificationTypes GetNotificationTypeForGoal(int index, bool isInEvent);
}
