/*
 * Reports two level milestones to the social network's SDK as app events; other levels fall
 * through without a report.
 */
using Platform;

namespace Nerith;

/// <summary>The social network hears of two chapters' ends, and of nothing else.</summary>
public class FacebookBusinessAnalyticsModule(AnalyticsService analyticsService) : AnalyticsModule(analyticsService)
{
    public const string ProviderName = "Facebook";

    public override string GetProviderName() => ProviderName;

    public override void Init()
    {
        // The SDK is reached through a shared instance, so it may be running already and is then
        // left as it is.
        if (!SocialNetwork.Current.IsInitialised) SocialNetwork.Current.Initialise();
    }

    public override void SendLevelCompleteEvent(int level)
    {
        if (level == AnalyticsService.TutorialCompleteStage) SocialNetwork.Current.LogAppEvent("Tutorial Complete");
        else if (level == AnalyticsService.EventsUnlockedStage) SocialNetwork.Current.LogAppEvent("Level Complete");
    }
}
