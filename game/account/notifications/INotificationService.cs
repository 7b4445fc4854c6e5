// Early form.
namespace Nerith;

public interface INotificationService : IService, IInjectable
{
    string TriggerInSeconds { get; }
    string Title { get; }
    string Description { get; }
    string LocalType { get; }

    void ScheduleLocalNotification(Dictionary<string, object> details);
    void CancelLocalNotification(LocalNotificationTypes type);
    LocalNotificationTypes GetNotificationTypeForGoal(int index, bool isInEvent);
}
