namespace Engine.Core;

/// <summary>Rings once, at a time of the computer's clock. Unlike a routine it does so while the window is minimised too.</summary>
public sealed class Alarm
{
    static readonly List<Alarm> alarms = [];

    readonly DateTime time;
    readonly Action ring;

    Alarm(DateTime time, Action ring)
    {
        this.time = time;
        this.ring = ring;
    }

    /// <param name="time">In UTC.</param>
    public static Alarm Set(DateTime time, Action ring)
    {
        var alarm = new Alarm(time, ring);
        alarms.Insert(alarms.FindLastIndex(other => other.time <= time) + 1, alarm);
        return alarm;
    }

    public void Stop() => alarms.Remove(this);

    /// <summary>Until when a minimised window may rest; null when none is set.</summary>
    internal static DateTime? Next => alarms is [var first, ..] ? first.time : null;

    internal static void Step()
    {
        if (!(Next <= Clock.UtcNow)) return;
        // An alarm that is set while these ring waits for the next frame, even when it is due.
        foreach (var alarm in alarms.FindAll(alarm => alarm.time <= Clock.UtcNow))
            if (alarms.Remove(alarm)) alarm.ring.Raise();
    }

    internal static void Clear() => alarms.Clear();
}
