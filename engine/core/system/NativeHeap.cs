using System.Runtime.InteropServices;

namespace Engine.Core;

/// <summary>Linux's C library keeps freed memory for each thread that once used it: for workers that make pixels, as much again as is in use.</summary>
static unsafe class NativeHeap
{
    const long MillisecondsBetween = 10_000;

    static readonly nint trim = Find("malloc_trim"), option = Find("mallopt");
    static long last;
    static volatile bool trimming;

    /// <summary>Zero with another C library.</summary>
    static nint Find(string name) => NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var found) ? found : 0;

    /// <summary>Left alone, both thresholds grow with the largest picture ever freed, and no trimming reaches what lies below them.</summary>
    internal static void Limit()
    {
        const int trimThreshold = -1, mapThreshold = -3, mostArenas = -8, bytes = 4 << 20;
        if (option == 0) return;
        var set = (delegate* unmanaged<int, int, int>)option;
        set(trimThreshold, bytes);
        set(mapThreshold, bytes);
        // Each may keep that much. With half as many, the main thread would wait while a worker allocates.
        set(mostArenas, 8);
    }

    /// <summary>Lets a worker hand the free pages back to the system.</summary>
    /// <param name="now">True when much was freed, which doesn't wait for its time.</param>
    internal static void TrimNowAndThen(bool now)
    {
        if (trim == 0 || trimming || !now && Environment.TickCount64 - last < MillisecondsBetween) return;
        last = Environment.TickCount64;
        trimming = true;
        ThreadPool.UnsafeQueueUserWorkItem(static _ =>
        {
            ((delegate* unmanaged<nuint, int>)trim)(0);
            trimming = false;
        }, null);
    }
}
