using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

/// <summary>The gift belongs to the first stage. Later it is shown only if it was offered before and is still owed.</summary>
public class WelcomeGiftFeatureConfiguration : FeatureFlaggedABTestableConfiguration<WelcomeGiftFeatureConfigurationData>
{
    const int EndsWithStage = 2;

    public override string ConfigKey => "WelcomeGift";
    public override bool AllowReattempts => true;
    protected override bool IsFeatureActiveAndEnabled() =>
        base.IsFeatureActiveAndEnabled() && (Utils.GetCurrentMainGameStage() < EndsWithStage || QvPlayerPrefs.GetBool(WelcomeGiftService.PendingKey));
}

public class WelcomeGiftFeatureConfigurationData : ABTestableFeatureFlaggedConfigurationData
{
    public string StorySequenceIdToShowAfter = "", LeanInStorySequenceId = "";
    public string Character1Id = "", Character2Id = "", Character3Id = "";
}
