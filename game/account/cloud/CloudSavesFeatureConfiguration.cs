/*
 * Declares the feature flag that the cloud-save classes query; its data adds nothing to the base,
 * and a failed fetch triggers nothing here.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class CloudSavesFeatureConfiguration : FeatureFlaggedConfiguration<CloudSavesConfigurationData>
{
    public override string ConfigKey => "CloudSavesLive";
    public override bool AllowReattempts => true;
    protected override void ProcessConfigObtainFailed() { }
}

public class CloudSavesConfigurationData : FeatureFlaggedConfigurationData;
