using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

public class RateUsFeatureConfiguration : FeatureFlaggedABTestableConfiguration<RateUsConfigurationData>
{
    public override string ConfigKey => "RateUs";
    public override bool AllowReattempts => true;
    protected override void ProcessConfigObtainFailed() { }
}

public class RateUsConfigurationData : ABTestableFeatureFlaggedConfigurationData
{
    public RateUsData androidSettings = new(), iosSettings = new();
    /// <summary>Stories after which the player may be asked.</summary>
    public string[] triggerCutscenes = [];
}

public class RateUsData
{
    public bool enabled;
    public bool forceNativePrompt;
    /// <summary>A new value lets players be asked afresh.</summary>
    public string resetTriggerCountVersion = "", resetAlreadyRatedVersion = "";
    /// <summary>From one question to the next.</summary>
    public Period triggerFrequency;
    public Requirements triggerRequirements;
    /// <summary>After the last question that was allowed.</summary>
    public Period maxPromptsResetFrequency;

    public struct Period
    {
        public int month, day, hour, minute;
    }

    public struct Requirements
    {
        public int minimumEpisode, minimumEventMilestones, maxTriggerCount, eventsPlayedCount, eventsMinimumLeaderBoardPosition;
    }
}
