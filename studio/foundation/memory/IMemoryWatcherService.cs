namespace KRV.MemoryWatcher;

public enum MemoryRiskLevel { NoRisk, HighRisk, MediumRisk, LowRisk }

/// <summary>Knows how short of memory the machine is.</summary>
public interface IMemoryWatcherService : IService, IInjectable
{
    MemoryRiskLevel GetMemoryRisk();
    bool IsLowMemory();
    MemoryWatcherConfig GetMemoryWatcherConfig();
}
