namespace Nerith.ConfigurationFeatureFlags;

/// <summary>Stands in the scene whatever the backend says, and keeps still while its feature is off.</summary>
public interface IConfigurationFeatureFlagged
{
    bool ConfigurationFeatureFlagged { get; }
}
