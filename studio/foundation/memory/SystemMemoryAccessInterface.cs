/*
 * Takes memory figures from the garbage collector and the process and turns them into a
 * MemoryInfo. They pass through a dictionary of strings: queryMemory writes it and
 * ConvertToMemoryInfo parses it, so both must use the same keys and units. Keys that queryMemory
 * doesn't fill, such as the one for the trim level, end up as 0.
 */
using System.Globalization;

namespace KRV.MemoryWatcher;

/// <summary>Asks the runtime for its figures.</summary>
public class SystemMemoryAccessInterface
{
    const string KEY_TIMESTAMP = "timestamp", KEY_MEMORY_AVAILABLE = "availMem", KEY_TOTAL_MEMORY = "totalMem", KEY_TOTAL_PSS = "totalPSS";
    const string KEY_LAST_TRIM_LEVEL = "lastTrimLevel", KEY_TOTAL_PRIVATE_DIRTY = "totalPrivateDirty", KEY_TOTAL_SHARED_DIRTY = "totalSharedDirty";
    const string KEY_NATIVE_PSS = "nativePSS", KEY_DALVIK_PSS = "dalvikPSS", KEY_OTHER_PSS = "otherPSS", KEY_THRESHOLD = "threshold", KEY_LOW_MEMORY = "lowMemory";

    public MemoryInfo QueryMemoryParameters() => ConvertToMemoryInfo(queryMemory());

    static Dictionary<string, string> queryMemory()
    {
        // The load and heap figures date from the last garbage collection, not from the moment of
        // the call.
        var memory = GC.GetGCMemoryInfo();
        var (total, used) = (memory.TotalAvailableMemoryBytes, memory.MemoryLoadBytes);
        // Shifting by 20 turns bytes into megabytes and by 10 into kilobytes, rounding down:
        // 8589934592 >> 20 is 8192. Math.Max keeps a load above the total from giving a negative
        // figure. The threshold is turned round, from a load in use to the memory still free at
        // that load.
        return new()
        {
            [KEY_TIMESTAMP] = $"{new DateTimeOffset(Engine.Core.Clock.UtcNow).ToUnixTimeMilliseconds()}",
            [KEY_TOTAL_MEMORY] = $"{total >> 20}",
            [KEY_MEMORY_AVAILABLE] = $"{Math.Max(0, total - used) >> 20}",
            [KEY_THRESHOLD] = $"{Math.Max(0, total - memory.HighMemoryLoadThresholdBytes) >> 20}",
            [KEY_LOW_MEMORY] = $"{used >= memory.HighMemoryLoadThresholdBytes}",
            [KEY_TOTAL_PSS] = $"{Environment.WorkingSet >> 10}",
            [KEY_DALVIK_PSS] = $"{memory.HeapSizeBytes >> 10}",
        };
    }

    /// <summary>A figure that is missing, or is no number, counts as 0.</summary>
    public static MemoryInfo ConvertToMemoryInfo(IReadOnlyDictionary<string, string> answer)
    {
        return new()
        {
            Timestamp = Number(KEY_TIMESTAMP),
            MemoryAvailable = Number(KEY_MEMORY_AVAILABLE),
            TotalMemory = Number(KEY_TOTAL_MEMORY),
            TotalPSS = Number(KEY_TOTAL_PSS),
            LastTrimLevel = (int)Number(KEY_LAST_TRIM_LEVEL),
            TotalPrivateDirty = Number(KEY_TOTAL_PRIVATE_DIRTY),
            TotalSharedDirty = Number(KEY_TOTAL_SHARED_DIRTY),
            NativePSS = Number(KEY_NATIVE_PSS),
            DalvikPSS = Number(KEY_DALVIK_PSS),
            OtherPSS = Number(KEY_OTHER_PSS),
            Threshold = Number(KEY_THRESHOLD),
            LowMemory = bool.TryParse(answer.GetValueOrDefault(KEY_LOW_MEMORY), out var low) && low,
        };

        // Only whole numbers parse: "12.5", a value too large for a long and the null of a missing
        // key give 0.
        long Number(string key) => long.TryParse(answer.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
