/*
 * Places a moment within a span and parses dates written in the shared dateTimeFormat. DateTime
 * comparisons ignore the time zone kind, so the three times must come from the same clock.
 */
using System.Globalization;

namespace Bellhaven;

static partial class Utils
{
    public static class DateTimeHelpers
    {
        /// <summary>How much of a span is over, 0 to 1.</summary>
        public static double GetNormalizedProgress(DateTime currentTime, DateTime startTime, DateTime endTime)
        {
            if (startTime > endTime) throw new ArgumentException($"startTime: ({startTime}) cannot be greater than endTime: {endTime}");
            // Testing the end first settles an empty span: when start equals end, the result is 1
            // or 0 and the division by zero is not reached.
            if (currentTime >= endTime) return 1;
            return currentTime <= startTime ? 0 : (currentTime - startTime) / (endTime - startTime);
        }

        /// <summary>Null for any other form than "2024/02/29 13:05".</summary>
        public static DateTime? GetParsedDateTime(string? dateTimeString) =>
            DateTime.TryParseExact(dateTimeString, dateTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
    }
}
