/*
 * Decides whether pets are shown, with one switch for events and one for the main game. The
 * switches are read only once FeatureIsActive is true, and CollectorService.CollectorsActive asks
 * here each time.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class CollectorsFeatureConfiguration : FeatureFlaggedABTestableConfiguration<CollectorsConfigurationData>
{
    public const string CollectorsConfigurationKey = "Collectors";

    public override string ConfigKey => CollectorsConfigurationKey;
    public override bool AllowReattempts => true;
    protected override void ProcessConfigObtainFailed() { }

    public bool ShouldShowCollectors() => FeatureIsActive && (EventManager.IsInEvent ? ConfigurationData!.EnabledInEvents : ConfigurationData!.EnabledInMainGame);
}

public class CollectorsConfigurationData : ABTestableFeatureFlaggedConfigurationData
{
    public bool EnabledInEvents, EnabledInMainGame;
}
