/*
 * Carries one reading from SystemMemoryAccessInterface to AndroidMemoryWatcherService, which rates
 * MemoryAvailable against TotalMemory. Units are mixed, as ToString shows, so convert before
 * comparing a PSS figure with a total.
 */
namespace KRV.MemoryWatcher;

/// <summary>The machine's answer about its memory.</summary>
public class MemoryInfo
{
    public long DalvikPSS { get; set; }
    public int LastTrimLevel { get; set; }
    /// <summary>
    /// Set by the runtime's own mark for high load, apart from the thresholds in
    /// MemoryWatcherConfig.
    /// </summary>
    public bool LowMemory { get; set; }
    public long MemoryAvailable { get; set; }
    public long NativePSS { get; set; }
    public long OtherPSS { get; set; }
    public long Threshold { get; set; }
    /// <summary>
    /// Milliseconds since the start of 1970, UTC.
    /// </summary>
    public long Timestamp { get; set; }
    public long TotalMemory { get; set; }
    public long TotalPrivateDirty { get; set; }
    public long TotalPSS { get; set; }
    public long TotalSharedDirty { get; set; }

    public override string ToString() => $"""
        MemoryInfo:
        Timestamp: {Timestamp}
        Memory Available: {MemoryAvailable} MB
        Total Memory: {TotalMemory} MB
        Total PSS: {TotalPSS} KB
        Last Trim Level: {LastTrimLevel}
        Total Private Dirty: {TotalPrivateDirty} KB
        Total Shared Dirty: {TotalSharedDirty} KB
        Native PSS: {NativePSS} KB
        Dalvik PSS: {DalvikPSS} KB
        Other PSS: {OtherPSS} KB
        Threshold: {Threshold} MB
        Low Memory: {LowMemory}
        """;
}
