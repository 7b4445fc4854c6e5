using Nerith.ABTesting;
using QvNet.Models;

namespace Nerith.ConfigurationFeatureFlags;

/// <summary>A feature with a switch and with gates for platform, region and version.</summary>
public abstract class FeatureFlaggedConfiguration<T> : FeatureConfiguration<T> where T : FeatureFlaggedConfigurationData
{
    protected override bool IsFeatureActiveAndEnabled() => ConfigurationData?.IsValid(useEnabled: true) == true;
}

/// <summary>A feature that may differ between the groups of a test.</summary>
public abstract class FeatureFlaggedABTestableConfiguration<T> : FeatureFlaggedConfiguration<T> where T : ABTestableFeatureFlaggedConfigurationData
{
    ABTestableFeatureConfiguration<T>? abTest;

    public ABTestableFeatureConfiguration<T>? ABTest => abTest;
    /// <summary>The configuration that holds for this player; null when none does.</summary>
    public T? AssignedConfig => abTest?.AssignedConfig;
    public bool IsUsingABTest => abTest?.IsUsingABTest == true;

    public override bool CanAttemptRetrieval => ABTestingManager.Instance?.Initialised == true && base.CanAttemptRetrieval;

    protected override void ProcessConfigObtainFailed() => NerithLog.LogError($"[{GetType()}] Failed obtaining feature config.");

    /// <summary>The switch of the whole feature counts, and the gates of the player's own version.</summary>
    protected override bool IsFeatureActiveAndEnabled() => ConfigurationData is { Enabled: true } && AssignedConfig?.IsValid(useEnabled: true) == true;

    protected override void InterpretConfiguration(Configuration configuration)
    {
        abTest = null;
        base.InterpretConfiguration(configuration);
        abTest = new(ConfigurationData!.ABTestKey);
        abTest.InterpretConfiguration(ConfigurationData);
    }
}
