/*
 * Ties the costume feature to its configuration key, with a data type that adds no fields to its
 * base.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class CostumesFeatureConfiguration : FeatureFlaggedABTestableConfiguration<CostumesConfigurationData>
{
    public const string CostumeConfigurationKey = "Costumes";

    public override string ConfigKey => CostumeConfigurationKey;
    public override bool AllowReattempts => true;
    /// <summary>
    /// A failed fetch sets off nothing further here.
    /// </summary>
    protected override void ProcessConfigObtainFailed() { }
}

public class CostumesConfigurationData : ABTestableFeatureFlaggedConfigurationData;
