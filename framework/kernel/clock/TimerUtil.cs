/*
 * Converts between dates, millisecond timestamps and seconds for the clock and its timers. Values
 * outside the target's range end at a limit instead of overflowing.
 */
namespace Vantor.Implementation;

/// <summary>Timestamps are whole milliseconds since 1970.</summary>
public static class TimerUtil
{
    public const int MILLISECONDS_IN_SECOND = 1000;
    public const float MILLISECONDS_TO_SECONDS = 0.001f;
    public static readonly DateTime EPOCH = new(1970, 1, 1);
    /// <summary>
    /// Must stay below EPOCH: static fields are set in the order of the text, and ToTimestamp reads
    /// EPOCH.
    /// </summary>
    public static readonly long maxTimestamp = ToTimestamp(DateTime.MaxValue);

    /// <summary>To the nearest millisecond, halves to the even one.</summary>
    public static long ToTimestamp(DateTime time)
    {
        var (whole, rest) = Math.DivRem(time.Ticks - EPOCH.Ticks, TimeSpan.TicksPerMillisecond);
        const long half = TimeSpan.TicksPerMillisecond / 2;
        // 15000 ticks give whole 1 and rest 5000, exactly half, and as 1 is odd the result is 2;
        // 25000 ticks stay at 2. Before 1970 the rest is negative, so its sign rounds away from
        // zero in the same way.
        return whole + (Math.Abs(rest) > half || (Math.Abs(rest) == half && whole % 2 != 0) ? Math.Sign(rest) : 0);
    }

    /// <summary>
    /// The limits are compared first, so that the multiplication into ticks can't overflow.
    /// </summary>
    public static DateTime ToDateTime(long timestamp) =>
        timestamp >= (DateTime.MaxValue.Ticks - EPOCH.Ticks) / TimeSpan.TicksPerMillisecond ? DateTime.MaxValue
        : timestamp <= (DateTime.MinValue.Ticks - EPOCH.Ticks) / TimeSpan.TicksPerMillisecond ? DateTime.MinValue
        : EPOCH.AddTicks(timestamp * TimeSpan.TicksPerMillisecond);

    public static long SecondsToMilliseconds(float seconds)
    {
        var milliseconds = MathF.Round(seconds * MILLISECONDS_IN_SECOND);
        // As a float, long.MaxValue becomes 2^63, one more than a long holds, hence the strict
        // upper bound. NaN fails the comparisons too and is reported below.
        if (milliseconds is >= long.MinValue and < long.MaxValue) return (long)milliseconds;
        VantorLog.LogError($"Returning value <b>{milliseconds}</b> is outside the range of the type <b>{nameof(Int64)}</b>. " +
            $"Returning <b>{nameof(long.MaxValue)} : {long.MaxValue}</b> instead.");
        return long.MaxValue;
    }

    /// <summary>
    /// A float holds whole numbers exactly only up to 16,777,216, so beyond about 4.6 hours single
    /// milliseconds get lost.
    /// </summary>
    public static float MillisecondsToSeconds(long milliseconds) => milliseconds * MILLISECONDS_TO_SECONDS;

    /// <summary>Whether it stands for a date at all. Sums and differences of such numbers never overflow.</summary>
    public static bool IsTimestamp(long value) => value >= ToTimestamp(DateTime.MinValue) && value <= maxTimestamp;
}
