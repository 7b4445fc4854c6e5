/*
 * Turns the engine clock's time into whole Unix seconds or milliseconds, and Unix seconds back
 * into a UTC time.
 */
using Engine.Core;

namespace Corvelle.Core;

public static class TimeUtils
{
    public static long GetUnixTimeStampInSeconds() => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();
    public static long GetUnixTimeStampInMilliseconds() => new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds();
    public static DateTime UnixTimeStampToDateTime(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
}
