namespace KRV.MemoryWatcher;

/// <summary>Stands in on machines that can't be asked about their memory.</summary>
[Unused]
public class MemoryWatcherService : IMemoryWatcherService
{
    readonly MemoryWatcherConfig _memoryWatcherConfig = new() { Enabled = true };

    public void Inject(IResolver resolver) { }
    public void Initialize(Action<IService>? onInitialized = null) { }
    public void Cleanup() { }
    public MemoryRiskLevel GetMemoryRisk() => MemoryRiskLevel.NoRisk;
    public bool IsLowMemory() => false;
    public MemoryWatcherConfig GetMemoryWatcherConfig() => _memoryWatcherConfig;
}
