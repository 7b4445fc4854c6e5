using System.Diagnostics;
using System.Runtime;

namespace Engine.Core;

/// <summary>Left alone, the runtime lets the heap grow to three times what lives in it, and keeps that while nobody plays.</summary>
public static class ManagedHeap
{
    /// <summary>Bytes. Two thirds of what the game keeps alive.</summary>
    const long Growth = 32 << 20;

    /// <summary>After 20 s without work the runtime's collecting thread ends, and the next collection may stop the frames instead.</summary>
    static readonly TimeSpan LongestCalm = TimeSpan.FromSeconds(15);

    static long least, collected;

    /// <summary>Asks that old garbage be collected beside the frames.</summary>
    internal static void KeepGaps() => GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;

    /// <summary>Starts such a collection. Not during a load, when most of the growth is meant to stay.</summary>
    internal static void CollectIfDue()
    {
        var used = GC.GetTotalMemory(forceFullCollection: false);
        least = Math.Min(least, used);
        if ((used - least < Growth && Stopwatch.GetElapsedTime(collected) < LongestCalm) || App.Hurries) return;
        least = used;
        collected = Stopwatch.GetTimestamp();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Closes the gaps and hands all free memory back to the system. It stops picture and sound for a tenth of a second: only for when there are neither.</summary>
    public static void Tidy()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.TrimNowAndThen(now: true);
    }
}
