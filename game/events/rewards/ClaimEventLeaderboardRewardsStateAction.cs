/*
 * Reports the leaderboard prizes to analytics, grants them and then marks them as claimed. It
 * depends on the claim flow of EventSchedulerService, which calls Initialize before dispatching
 * it.
 */
namespace Nerith.Vantor.Implementation;

/// <summary>Pays the prizes of the player's place on the noticeboard.</summary>
public class ClaimEventLeaderboardRewardsStateAction : EventClaimStateAction
{
    ILeaderboardQvNetService _leaderboardService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _leaderboardService = resolver.Resolve<ILeaderboardQvNetService>();
    }

    public override void Apply()
    {
        // Report and payment share one seed, so that they agree.
        var seed = _randomService.GetRandomSeed();
        // These ids were saved earlier, so a change on the leaderboard since then does not alter
        // what is paid.
        var rewardIds = eventSettings.eventSettingsSavedData.leaderboardRewardEarnedIds;
        // The standing is the rank as the service counts it, from 0. Its event id is filled only
        // during the claim flow and emptied afterwards.
        _analyticsService.SendEvent(AnalyticsContext.EventNameLeaderboardReward, new()
        {
            ["eventId"] = eventSettings.instanceId,
            ["rewardTier"] = _eventSchedulerService.CalculateMilestonesCompleted(),
            ["rewards"] = GetPipeDelimitedRewards(_rewardService.CalculateRewards(rewardIds, seed)),
            ["leaderboardStanding"] = _leaderboardService.GetLeaderboardRank(_eventSchedulerService.EndEventRewardFlowLastEventIdEntered),
        });
        GrantRewards(rewardIds, seed, new AnalyticsContext { eventDataContext = { Source = AnalyticsContext.SourceEventReward } });
        eventSettings.eventSettingsSavedData.SetLeaderboardRewardsClaimed();
    }
}
