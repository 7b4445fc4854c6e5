using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class FloatingAdFeatureConfiguration : FeatureFlaggedABTestableConfiguration<FloatingAdConfigurationData>
{
    public const string FloatingAdsConfigurationKey = "FloatingAd";

    public override string ConfigKey => FloatingAdsConfigurationKey;
    protected override bool IsFeatureActiveAndEnabled() => base.IsFeatureActiveAndEnabled() && HasReachedMinimumEpisode();

    public bool HasReachedMinimumEpisode() => ConfigurationData is { MinimumEpisode: not 0 and var first } && Utils.GetCurrentMainGameStage() >= first;
}

public class FloatingAdConfigurationData : ABTestableFeatureFlaggedConfigurationData
{
    /// <summary>Counted from 1; with 0 there is none.</summary>
    public int MinimumEpisode;
    public FloatingAdData DefaultFloatingAdData = new(), EventFloatingAdData = new();
}

/// <summary>How the reward drifts by, and what it pays. Times are in seconds.</summary>
public class FloatingAdData
{
    public bool enabled = true;
    public float moveSpeed;
    public int maxPathLength;
    public float minWaitAtWaypointTime, maxWaitAtWaypointTime;
    public string movementProfileKey = "";
    public float minDelayOnSceneLoad, maxDelayOnSceneLoad;
    public float minResetTimeOnHit, maxResetTimeOnHit;
    public float minResetTimeOnMiss, maxResetTimeOnMiss;
    public FloatingAdReward[] rewards = [];

    public struct FloatingAdReward
    {
        public int chanceWeight;
        /// <summary>"game", "soft" or "hard", or the id of any other currency.</summary>
        public string currencyType;
        /// <summary>Seconds of earnings for the game currency.</summary>
        public int rewardAmount;
        /// <summary>Paid when nothing earns.</summary>
        public int rewardFallbackAmount;
        public float adChance;
        public int adMultiplier;
    }
}
