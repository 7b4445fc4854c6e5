/*
 * Turns a number into minutes or hours as the flag says: 1.5 becomes 90 seconds or 90 minutes. The
 * TimeSpan receiver is ignored.
 */
namespace Nerith;

public static class DateTimeExtensions
{
    public static DateTime AddTimeAsMinutesOrHours(this DateTime time, float duration, bool useMinutes) =>
        time + TimeSpan.Zero.GetTimeSpanForMinutesOrHours(duration, useMinutes);
}

public static class TimeSpanExtensions
{
    public static TimeSpan GetTimeSpanForMinutesOrHours(this TimeSpan _, float duration, bool useMinutes) =>
        useMinutes ? TimeSpan.FromMinutes(duration) : TimeSpan.FromHours(duration);
}
