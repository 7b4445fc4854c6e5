/*
 * Turns a dictionary of details into one typed call to the platform's half, and holds it back
 * until that half is ready. ScheduleLocalNotification queues requests until a subclass calls
 * RunQueue, which posts them and lets later ones through at once. Apart from that, Initialize
 * clears old notifications once per app version and starts listening for push tokens, at once or
 * when Crashlytics is ready.
 */
using System.Collections;
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>The part that all platforms share: requests wait until the platform is ready, and the push token is kept.</summary>
public abstract class NotificationService : INotificationService
{
    const int GoalSlots = 3;

    /// <summary>Requests that wait, in the order in which each type was first asked for.</summary>
    readonly OrderedDictionary<LocalNotificationTypes, Action> notificationsToSchedule = [];
    bool initialized;
    Routine? waitToRegisterListenersRoutine;

    public string TriggerInSeconds => "triggerInSeconds";
    public string Title => "title";
    public string Description => "description";
    public string LocalType => "localType";
    public string Repeats => "repeats";

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        // An older version may have used the ids for other things.
        var cleared = App.Version + "_ClearedAllNotifications";
        if (!QvPlayerPrefs.HasKey(cleared))
        {
            QvPlayerPrefs.SetBool(cleared, true);
            // Has to run before the subclass calls RunQueue, or it would cancel what was just
            // posted.
            CancelAllLocalNotifications();
        }
        if (FirebaseManager.IsCrashlyticsReady) RegisterListeners();
        else waitToRegisterListenersRoutine = CoroutineHelper.Instance?.StartRoutine(WaitToRegisterListeners());
    }

    public virtual void Cleanup()
    {
        // Stopped first, or the routine could still register the listener after it has been
        // removed below.
        waitToRegisterListenersRoutine?.Stop();
        waitToRegisterListenersRoutine = null;
        MobileServices.Current.TokenReceived -= OnTokenReceived;
    }

    static IEnumerator WaitToRegisterListeners()
    {
        while (!FirebaseManager.IsCrashlyticsReady) yield return null;
        RegisterListeners();
    }

    static void RegisterListeners() => MobileServices.Current.TokenReceived += OnTokenReceived;
    static void OnTokenReceived(string token) => QvPlayerPrefs.SetString(Utils.Prefs.DeviceSpecificAppId, token);

    public void ScheduleLocalNotification(Dictionary<string, object> details)
    {
        // Both keys must be present and hold exactly these types, or this throws.
        var (type, seconds) = ((LocalNotificationTypes)details[LocalType], (int)details[TriggerInSeconds]);
        var (title, description) = ($"{details[Title]}", $"{details[Description]}");
        // A missing key, or anything but a true bool, means no repeat.
        var repeats = details.GetValueOrDefault(Repeats) is true;
        // A waiting request of the same type is replaced but keeps its place in the order. Its
        // values are already read, so later changes to details don't matter, but on Android the
        // seconds count from the posting, not from the request.
        if (initialized) Post();
        else notificationsToSchedule[type] = Post;

        void Post() => ScheduleLocalNotification(type, seconds, title, description, repeats);
    }

    /// <summary>Called by the platform's half when it is ready.</summary>
    protected void RunQueue()
    {
        // Set before the loop, so that a request made while posting is sent directly and doesn't
        // change the collection being walked.
        initialized = true;
        foreach (var post in notificationsToSchedule.Values) post();
        notificationsToSchedule.Clear();
    }

    public LocalNotificationTypes GetNotificationTypeForGoal(int index, bool isInEvent)
    {
        // Relies on the three goal types standing next to each other in the enum: index 1 in an
        // event gives EventGoal_Complete_One + 1, which is EventGoal_Complete_Two. Index 3 is
        // logged and gives None.
        if (index is >= 0 and < GoalSlots) return (isInEvent ? LocalNotificationTypes.EventGoal_Complete_One : LocalNotificationTypes.Goal_Complete_One) + index;
        NerithLog.LogError($"Failed to get correct LocalNotificationType for goal index of {index}");
        return LocalNotificationTypes.None;
    }

    protected abstract void ScheduleLocalNotification(LocalNotificationTypes localType, int triggerInSeconds, string title, string description, bool repeats);
    public abstract void CancelLocalNotification(LocalNotificationTypes type);
    public abstract void CancelAllLocalNotifications();
}
