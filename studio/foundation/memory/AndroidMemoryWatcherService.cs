/*
 * Rates how much memory is free and records the level with the crash reports. Initialize starts a
 * routine that queries the figures, compares the free share with the thresholds of the config and
 * stores the result, then waits for the configured interval; Cleanup ends it. GetMemoryRisk also
 * works without Initialize, since the access object and the config are created on demand.
 */
using System.Collections;
using Engine.Core;
using Platform;

namespace KRV.MemoryWatcher;

/// <summary>Keeps the crash reports informed about how short of memory the machine is.</summary>
public class AndroidMemoryWatcherService : IMemoryWatcherService
{
    SystemMemoryAccessInterface? _memoryAccess;
    MemoryWatcherConfig? _memoryWatcherConfig;
    bool _isInitialized;
    Routine? _memoryReportLoop;

    public void Inject(IResolver resolver) { }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        _memoryAccess = new();
        _memoryWatcherConfig = new() { Enabled = true };
        // Must be set before the routine starts, because its loop runs only while this is true.
        _isInitialized = true;
        _memoryReportLoop = Bellhaven.EffectControlSystem.CoroutineHelper.Instance.StartRoutine(ReportMemoryRisk());
    }

    IEnumerator ReportMemoryRisk()
    {
        // Read once, so a changed interval doesn't reach a running loop. Dividing by 1000.0 keeps
        // fractions: 2500 gives 2.5 seconds.
        var wait = Wait.Seconds(_memoryWatcherConfig!.MemoryCheckIntervalMillis / 1000.0);
        while (_isInitialized)
        {
            AddMemoryRiskToAnalytics(GetMemoryRisk());
            yield return wait;
        }
    }

    public void Cleanup()
    {
        _memoryReportLoop?.Stop();
        _memoryReportLoop = null;
        _isInitialized = false;
    }

    public MemoryRiskLevel GetMemoryRisk() => RiskOf((_memoryAccess ??= new()).QueryMemoryParameters());

    internal MemoryRiskLevel RiskOf(MemoryInfo memory)
    {
        var (free, config) = (GetMemoryAvailable(memory), GetMemoryWatcherConfig());
        // Without figures no comparison holds, and there is no risk to tell of.
        if (free <= config.HighRiskThreshold) return MemoryRiskLevel.HighRisk;
        // The smallest threshold has to be tested first, as a share of 10 percent lies below all
        // three. With the defaults, 2000 of 8000 is 25 percent: above 15, within 40, so
        // MediumRisk.
        if (free <= config.MediumRiskThreshold) return MemoryRiskLevel.MediumRisk;
        return free <= config.LowRiskThreshold ? MemoryRiskLevel.LowRisk : MemoryRiskLevel.NoRisk;
    }

    /// <summary>
    /// Takes a new reading and goes by the config's threshold, not by MemoryInfo.LowMemory.
    /// </summary>
    public bool IsLowMemory() => GetMemoryRisk() == MemoryRiskLevel.HighRisk;
    public MemoryWatcherConfig GetMemoryWatcherConfig() => _memoryWatcherConfig ??= new() { Enabled = true };

    /// <summary>The share of the memory that is free, in percent.</summary>
    public static float GetMemoryAvailable(MemoryInfo memory) => (float)memory.MemoryAvailable / memory.TotalMemory * 100;

    public static void AddMemoryRiskToAnalytics(MemoryRiskLevel level) => CrashReports.SetFact("MemoryWatcher", "MemoryRiskLevel", $"{level}");
}
