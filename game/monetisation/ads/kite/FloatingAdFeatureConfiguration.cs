/*
 * Adds one more condition to the kite's feature flag: the base check must pass, and the main game
 * stage must have reached the configured first episode.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class FloatingAdFeatureConfiguration : FeatureFlaggedABTestableConfiguration<FloatingAdConfigurationData>
{
    public const string FloatingAdsConfigurationKey = "FloatingAd";

    public override string ConfigKey => FloatingAdsConfigurationKey;
    protected override bool IsFeatureActiveAndEnabled() => base.IsFeatureActiveAndEnabled() && HasReachedMinimumEpisode();

    /// <summary>
    /// False without data or with 0. With a first episode of 3, stage 2 gives false and stage 3
    /// gives true.
    /// </summary>
    public bool HasReachedMinimumEpisode() => ConfigurationData is { MinimumEpisode: not 0 and var first } && Utils.GetCurrentMainGameStage() >= first;
}

public class FloatingAdConfigurationData : ABTestableFeatureFlaggedConfigurationData
{
    /// <summary>Counted from 1; with 0 there is none.</summary>
    public int MinimumEpisode;
    public FloatingAdData DefaultFloatingAdData = new(), EventFloatingAdData = new();
}
