/*
 * Keeps notification records in a static dictionary by index, beside two flags and the saved
 * choices to allow them and to count the prompt as shown. Init reads those choices, and once the
 * prompt counts as shown InitNotifications marks the registry as started, which it does only while
 * notifications are enabled. Scheduling and cancelling just write to the dictionary and don't
 * check the flags. Reset empties the records and flags before the first scene, but leaves the
 * saved choices.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>The studio's older registry. It only keeps records: the game posts through <see cref="INotificationService"/>.</summary>
public class QvNotificationManager : Singleton<QvNotificationManager>
{
    public const string NOTIFICATIONS_TAG = "tag";

    public readonly record struct PendingNotification(DateTime date, string title, string body, int index, bool isRepeating, TimeSpan repeatRate, string tag,
        int badgeNumber, string profile);

    static readonly Dictionary<int, PendingNotification> scheduledNotifications = [];
    static bool notificationsEnabled, initializedNotifications;

    public static bool HasShownPermissionPrompt { get; set; }
    public static IReadOnlyDictionary<int, PendingNotification> Scheduled => scheduledNotifications;

    public static bool NotificationsEnabled
    {
        get => notificationsEnabled;
        set
        {
            // Saved first, because Init reads the value back from the same key. Setting false
            // before the start leaves initializedNotifications false, so a later true goes through
            // Init again and can start it then. Turning off keeps the records.
            QvPlayerPrefs.SetBool(Utils.Prefs.NotificationsSaveKey, notificationsEnabled = value);
            if (!initializedNotifications) Init();
            else if (value) RescheduleNotifications();
        }
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        scheduledNotifications.Clear();
        notificationsEnabled = initializedNotifications = HasShownPermissionPrompt = false;
    }

    public static void Init()
    {
        QvPlayerPrefs.Init();
        notificationsEnabled = QvPlayerPrefs.GetBool(Utils.Prefs.NotificationsSaveKey, true);
        // This platform asks nobody for permission.
        HasShownPermissionPrompt = QvPlayerPrefs.GetBool(Utils.Prefs.NotificationsPromptKey, true);
        if (HasShownPermissionPrompt) InitNotifications();
    }

    public static void ShowNotificationPrompt()
    {
        QvPlayerPrefs.SetBool(Utils.Prefs.NotificationsPromptKey, HasShownPermissionPrompt = true);
        InitNotifications();
    }

    public static void InitNotifications()
    {
        if (!notificationsEnabled || initializedNotifications) return;
        initializedNotifications = true;
        RescheduleNotifications();
    }

    /// <summary>
    /// An index that is already in use has its record replaced.
    /// </summary>
    public static void ScheduleNotification(DateTime date, string title, string body, int index, int badgeNumber, string tag, string profile) =>
        scheduledNotifications[index] = new(date, title, body, index, false, TimeSpan.Zero, tag, badgeNumber, profile);

    public static void ScheduleNotificationRepeating(DateTime date, TimeSpan repeatRate, string title, string body, int index, int badgeNumber, string tag,
        string profile) => scheduledNotifications[index] = new(date, title, body, index, true, repeatRate, tag, badgeNumber, profile);

    public static void CancelNotification(int index) => scheduledNotifications.Remove(index);

    public static void RescheduleNotifications()
    {
        // Walks a copy, since each call writes to the dictionary being read. The record holds tag
        // before badgeNumber, while the two methods take them the other way round.
        foreach (var (date, title, body, index, isRepeating, repeatRate, tag, badgeNumber, profile) in scheduledNotifications.Values.ToList())
            if (isRepeating) ScheduleNotificationRepeating(date, repeatRate, title, body, index, badgeNumber, tag, profile);
            else ScheduleNotification(date, title, body, index, badgeNumber, tag, profile);
    }
}
