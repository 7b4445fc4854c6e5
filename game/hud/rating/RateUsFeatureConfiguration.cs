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
    /// <summary>The time from one question to the next.</summary>
    public Period triggerFrequency;
    public Requirements triggerRequirements;
    /// <summary>The time after the last question that was allowed until questions are counted anew.</summary>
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
