/*
 * Holds a timer's start, length, looping and priority, and works out its end from them. The other
 * constructors turn dates or an end into a start and a duration and hand these to the first one.
 * The object never looks at a clock: TimerService reads it to evaluate the timer and writes the
 * start back, when subscribing one that has none, when a loop's periods end and when a timer is
 * completed early.
 */
namespace Vantor.Implementation;

/// <summary>The start of a timer, its length, and whether it begins again. All in milliseconds.</summary>
public class TimerSubscription : ITimerSubscription
{
    /// <summary>The clock stamps the start when the listener subscribes.</summary>
    public const long INVALID_TIME_STAMP = -1;

    readonly bool _loop;
    readonly int _priority;
    long _startTimestamp;
    long _duration;

    public TimerSubscription(long duration, long startTimestamp, bool loop = false, int priority = 500)
    {
        if (duration < 0)
            VantorLog.LogException(new ArgumentException($"Invalid {nameof(duration)} of <b>{duration}</b> passed to {nameof(TimerSubscription)}."));
        _duration = duration;
        _startTimestamp = startTimestamp;
        _loop = loop;
        _priority = priority;
    }

    public TimerSubscription(long duration, bool loop = false, int priority = 500)
        : this(duration, INVALID_TIME_STAMP, loop, priority) { }

    public TimerSubscription(long duration, DateTime startTime, bool loop = false, int priority = 500)
        : this(duration, TimerUtil.ToTimestamp(startTime), loop, priority) { }

    public TimerSubscription(DateTime endTime, long startTimestamp, bool loop = false, int priority = 500)
        : this(TimerUtil.ToTimestamp(endTime) - startTimestamp, startTimestamp, loop, priority) { }

    public TimerSubscription(DateTime endTime, DateTime startTime, bool loop = false, int priority = 500)
        : this(endTime, TimerUtil.ToTimestamp(startTime), loop, priority) { }

    public bool loop => _loop;
    public int priority => _priority;
    /// <summary>
    /// A start below zero counts as unset, whatever its value, and TimerService.Subscribe then
    /// replaces it with the game time.
    /// </summary>
    public bool hasStartTime => _startTimestamp >= 0;
    public DateTime startTime => TimerUtil.ToDateTime(_startTimestamp);
    /// <summary>
    /// A loop of 300 begun at 1000 and evaluated at 1950 has ended 3 periods, so TimerService moves
    /// the start to 1900 and the remaining 50 count towards the next.
    /// </summary>
    public long startTimestamp { get => _startTimestamp; set => _startTimestamp = value; }
    public DateTime endTime => TimerUtil.ToDateTime(endTimestamp);
    /// <summary>
    /// Follows each change of start or duration. Means nothing before the start is set: a duration
    /// of 5000 would give 4999.
    /// </summary>
    public long endTimestamp => _startTimestamp + _duration;

    /// <summary>Only a positive value is taken.</summary>
    public long duration
    {
        get => _duration;
        set
        {
            if (value > 0) _duration = value;
            else if (value == 0) VantorLog.Log($"Creating a {nameof(TimerSubscription)} with 0 duration.");
            else VantorLog.LogException(new ArgumentException($"Invalid {nameof(duration)} of <b>{value}</b> set on {nameof(TimerSubscription)}."));
        }
    }
}
