using System.Text.Json;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for a phone's notification centre. A notification that falls due while the window is minimised or behind others goes to the desktop.</summary>
/// <remarks>The quit leaves those that are pending to the system, where it takes them. What falls due while the player is looking is dropped.</remarks>
public sealed class NotificationCentre
{
    const string PreferenceKey = "PendingNotifications";
    /// <summary>So often a closed program repeats itself.</summary>
    const int Repetitions = 8;
    /// <summary>More than the game ever has. A save may come from anybody, and the quit starts a program for each.</summary>
    const int MostKept = 20;
    /// <summary>Whatever a save wants to repeat more often, or hardly ever, comes once.</summary>
    static readonly TimeSpan shortestInterval = TimeSpan.FromHours(1), longestInterval = TimeSpan.FromDays(366);

    static readonly Dictionary<string, string> icons = new() { ["icon_small"] = "art/icons/icon-letter.svg", ["icon_large"] = "art/icons/icon-letter-large.svg" };

    readonly Dictionary<string, NotificationChannel> channels = [];
    Dictionary<int, Notification>? kept;
    Alarm? alarm;
    Farewell? farewell;

    public static NotificationCentre Current { get; private set; } = new();

    /// <summary>For tests: it can't be initialised.</summary>
    public bool IsBroken { get; set; }

    /// <summary>By id.</summary>
    public IReadOnlyDictionary<int, Notification> Pending => Kept;
    /// <summary>Notifications that went to the desktop.</summary>
    public NewestReports<Notification> Shown { get; } = new();

    Dictionary<int, Notification> Kept => kept ??= Read();

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public bool Initialise()
    {
        if (IsBroken) return false;
        App.TakeBackReminders();
        TakeDue(show: false);
        if (farewell == null) Scenes.Keep((farewell = new SceneObject(nameof(NotificationCentre)).Add<Farewell>()).Object);
        return true;
    }

    public void RegisterChannel(NotificationChannel channel) => channels[channel.Id] = channel;

    public bool IsScheduled(int id) => Kept.ContainsKey(id);

    /// <summary>Takes the place of a notification with that id. Dropped when the channel is unknown or of no importance.</summary>
    public void Send(Notification notification, string channelId, int id)
    {
        if (channels.GetValueOrDefault(channelId) is not { Importance: > NotificationImportance.None }) return;
        Kept[id] = notification;
        Keep();
    }

    public void Cancel(int id)
    {
        if (Kept.Remove(id)) Keep();
    }

    public void CancelAll()
    {
        Kept.Clear();
        Keep();
    }

    /// <summary>For a game that is deleted: takes back what earlier runs have left to the system, and sends no more in this one.</summary>
    public void Close()
    {
        channels.Clear();
        CancelAll();
        App.TakeBackReminders();
    }

    void TakeDue(bool show)
    {
        var now = Clock.UtcNow;
        var due = Kept.Where(entry => entry.Value.FireTime <= now).OrderBy(entry => entry.Value.FireTime).ToList();
        foreach (var (id, notification) in due)
            if (notification.RepeatInterval is { Ticks: > 0 } interval)
                Kept[id] = notification with { FireTime = notification.FireTime + interval * (Math.Floor((now - notification.FireTime) / interval) + 1) };
            else Kept.Remove(id);
        Keep();
        if (!show) return;
        // After the computer's sleep several may say the same.
        foreach (var notification in due.Select(entry => entry.Value).DistinctBy(notification => notification.Text))
        {
            Shown.Add(notification);
            App.Notify(NoticeOf(notification));
        }
    }

    static Notice NoticeOf(Notification notification) =>
        new(notification.Title, notification.Text, icons.TryGetValue(notification.LargeIcon, out var icon) ? Path.Combine(App.ShippedFolder, icon) : "");

    IEnumerable<(DateTime Time, Notice Notice)> Reminders =>
        from notification in Kept.Values
        from turn in Enumerable.Range(0, notification.RepeatInterval is null ? 1 : Repetitions)
        select (notification.FireTime + turn * notification.RepeatInterval.GetValueOrDefault(), NoticeOf(notification));

    sealed class Farewell : Component
    {
        protected override void HandleQuit() => App.LeaveReminders(Current.Reminders);
    }

    void Keep()
    {
        Preferences.SetText(PreferenceKey, JsonSerializer.Serialize(Kept));
        alarm?.Stop();
        alarm = Kept.Count == 0 ? null : Alarm.Set(Kept.Values.Min(notification => notification.FireTime), () => TakeDue(show: !App.Focused));
    }

    /// <summary>Writes and reads one notification for nothing. The first time takes as long as two frames, so a worker may do it before the game does.</summary>
    public static void WarmUp() => Parse(JsonSerializer.Serialize(new Dictionary<int, Notification> { [0] = new("", "", default) }));

    static Dictionary<int, Notification?> Parse(string text) => JsonSerializer.Deserialize<Dictionary<int, Notification?>>(text) ?? [];

    static Notification WithSoundInterval(Notification read) =>
        read.RepeatInterval is { } interval && (interval < shortestInterval || interval > longestInterval) ? read with { RepeatInterval = null } : read;

    static Dictionary<int, Notification> Read()
    {
        try
        {
            var read = Parse(Preferences.GetText(PreferenceKey, "{}"));
            return read.Where(entry => entry.Value is { Title: not null, Text: not null, LargeIcon: not null, FireTime.Year: < 3000 }).Take(MostKept)
                .ToDictionary(entry => entry.Key, entry => WithSoundInterval(entry.Value!));
        }
        catch (JsonException)
        {
            Log.Warning("The pending notifications can't be read, and are dropped.");
            return [];
        }
    }
}
