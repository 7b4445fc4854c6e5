/*
 * Describes the feature-flagged configuration from which LeaderboardCacheService.Initialize takes
 * its sending interval; a failure to obtain it is logged.
 */
using Nerith.ConfigurationFeatureFlags;

namespace Nerith.LeaderboardCacheService;

public class LeaderboardCacheServiceConfiguration : FeatureFlaggedConfiguration<LeaderboardCacheServiceConfigurationData>
{
    public const string LeaderboardCacheServiceConfigurationKey = "LeaderboardCacheServiceLive";

    public override string ConfigKey => LeaderboardCacheServiceConfigurationKey;
    public override bool AllowReattempts => true;
    protected override void ProcessConfigObtainFailed() => NerithLog.LogError($"[{GetType()}] failed to obtain feature config.");
}

public class LeaderboardCacheServiceConfigurationData : FeatureFlaggedConfigurationData
{
    /// <summary>
    /// At 0 or below, an idle service sends without waiting.
    /// </summary>
    public int SubmissionIntervalInMilliseconds;
}
