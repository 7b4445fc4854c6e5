/*
 * Turns durations into short texts with unit letters, cutting off smaller parts without rounding.
 * The overloads that take a number differ in unit: StandardOutput and GenericOutput expect ticks,
 * TimerOutput milliseconds. TimerOutput changes to weeks only from 8 days, so 7 days read "7d" and
 * 8 read "1w 1d".
 */
namespace Bellhaven;

static partial class Utils
{
    public static class TimeFormat
    {
        public static readonly DateTime epoch = DateTime.UnixEpoch;

        /// <summary>Hours, minutes and seconds; whole days are not shown.</summary>
        public static string StandardOutput(TimeSpan time) => $"{time.Hours}h {time.Minutes}m {time.Seconds}s";
        public static string StandardOutput(long ticks) => StandardOutput(new TimeSpan(ticks));

        /// <summary>
        /// From one day on, the seconds give way to the days: 2:03:04 reads "2h 3m 4s", and with a
        /// day added "1d 2h 3m".
        /// </summary>
        public static string GenericOutput(TimeSpan time) => time.Days == 0 ? StandardOutput(time) : $"{time.Days}d {time.Hours}h {time.Minutes}m";
        public static string GenericOutput(long ticks) => GenericOutput(new TimeSpan(ticks));

        /// <summary>The two largest parts.</summary>
        public static string TimerOutput(TimeSpan timeSpan) => timeSpan switch
        {
            { Days: >= 8 and var days } => $"{days / 7}w {days % 7}d",
            { Days: >= 1, Hours: 0 } => $"{timeSpan.Days}d",
            { Days: >= 1 } => $"{timeSpan.Days}d {timeSpan.Hours}h",
            { Hours: >= 1, Minutes: 0 } => $"{timeSpan.Hours}h",
            { Hours: >= 1 } => $"{timeSpan.Hours}h {timeSpan.Minutes}m",
            { Minutes: >= 1, Seconds: 0 } => $"{timeSpan.Minutes}m",
            { Minutes: >= 1 } => $"{timeSpan.Minutes}m {timeSpan.Seconds}s",
            _ => $"{timeSpan.Seconds}s",
        };

        /// <summary>
        /// For example, 90,000 reads "1m 30s" and 60,000 just "1m".
        /// </summary>
        public static string TimerOutput(long milliseconds) => TimerOutput(TimeSpan.FromMilliseconds(milliseconds));

        public static TimeSpan GetShorterTimespan(TimeSpan a, TimeSpan b) => a > b ? b : a;
    }
}
