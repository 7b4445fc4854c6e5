using System.Runtime.InteropServices;

namespace Engine.Core;

/// <summary>Linux's C library keeps freed memory for each thread that once used it: for workers that make pixels, as much again as is in use.</summary>
static unsafe class NativeHeap
{
    const long MillisecondsBetween = 10_000;

    /// <summary>Null with another C library.</summary>
    static readonly nint trim = NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var found) ? found : 0;
    static long last;

    /// <summary>Lets a worker hand the free pages back to the system.</summary>
    internal static void TrimNowAndThen()
    {
        if (trim == 0 || Environment.TickCount64 - last < MillisecondsBetween) return;
        last = Environment.TickCount64;
        ThreadPool.UnsafeQueueUserWorkItem(static _ => ((delegate* unmanaged<nuint, int>)trim)(0), null);
    }
}
