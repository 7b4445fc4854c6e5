using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Seconds that go on while the computer sleeps, and know nothing of changes of the system's time.</summary>
static unsafe partial class WakeClock
{
    // CLOCK_BOOTTIME; on macOS it is the monotonic clock that goes on.
    const int Linux = 7, Mac = 6;

    static readonly bool counter = OperatingSystem.IsWindows();
    static readonly int id = OperatingSystem.IsMacOS() ? Mac : Linux;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, nint* time);

    internal static double Now
    {
        get
        {
            // Seconds and nanoseconds.
            var time = stackalloc nint[2];
            return counter || GetTime(id, time) != 0 ? (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency : time[0] + time[1] * 1e-9;
        }
    }
}
