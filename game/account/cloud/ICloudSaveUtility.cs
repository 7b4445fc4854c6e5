namespace Nerith.CloudSaves;

/// <summary>What the <see cref="CloudSaveUtilitiesController"/> hosts. It may be cleaned up without having been injected, and injected again afterwards.</summary>
public interface ICloudSaveUtility : IInjectable
{
    void Cleanup();
}
