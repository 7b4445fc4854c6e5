/*
 * Sends notifications through the platform's centre once that is ready. Initialize must keep its
 * order: the base class may first cancel everything, then the channel is registered, and only then
 * does RunQueue post what was waiting. If the centre doesn't start, the requests stay in the
 * queue.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Posts each type under its number, on the game's one channel.</summary>
public class AndroidNotificationService : NotificationService
{
    const string Channel = "default";
    const int Week = 7 * 24 * 60 * 60;

    static NotificationCentre Centre => NotificationCentre.Current;

    public override void Initialize(Action<IService>? onInitialized = null)
    {
        base.Initialize(onInitialized);
        if (!Centre.Initialise()) return;
        Centre.RegisterChannel(new(Channel, "default channel", "Game Notifications", NotificationImportance.Default));
        RunQueue();
        this.Schedule(LocalNotificationTypes.Stale_Player, Week, "StalePlayer", repeats: true);
    }

    protected override void ScheduleLocalNotification(LocalNotificationTypes localType, int triggerInSeconds, string title, string description, bool repeats)
    {
        CancelLocalNotification(localType);
        // Zero stops here, after the cancel above, and so only withdraws the pending notification.
        if (triggerInSeconds == 0 || Centre.IsScheduled((int)localType)) return;
        // Serves twice: 3600 with repeats means first in an hour and then hourly; without repeats
        // it is only the wait.
        var delay = TimeSpan.FromSeconds(triggerInSeconds);
        Centre.Send(new(title, description, Clock.UtcNow + delay)
        {
            LargeIcon = "icon_large",
            SmallIcon = "icon_small",
            ShowTimestamp = true,
            RepeatInterval = repeats ? delay : null,
        }, Channel, (int)localType);
    }

    public override void CancelLocalNotification(LocalNotificationTypes type) => Centre.Cancel((int)type);
    public override void CancelAllLocalNotifications() => Centre.CancelAll();
}
