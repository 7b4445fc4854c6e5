namespace Nerith.CloudSaves;

/// <summary>A helper that the <see cref="CloudSaveUtilitiesController"/> hosts. It may be cleaned up before it was injected, and injected again afterwards.</summary>
public interface ICloudSaveUtility : IInjectable
{
    void Cleanup();
}
