using Engine.Core;

namespace KRV.MemoryWatcher;

public class MemoryWatcherConfig
{
    public bool Enabled;
    /// <summary>Percent of the memory that is free. At a threshold the risk is the greater one.</summary>
    public int LowRiskThreshold = 70, MediumRiskThreshold = 40, HighRiskThreshold = 15;
    public int MemoryCheckIntervalMillis = 5000;

    public static MemoryWatcherConfig? Deserialize(string json) => RecordJson.Read<MemoryWatcherConfig>(json);
}
