/*
 * Scores in an outing, returns after its end to claim the prize, and checks the publisher's report
 * of it.
 */
namespace Tests.Analytics;

public class OutingReportTests : Events.OutingTest
{
    [Fact]
    public void The_prize_of_the_noticeboard_is_reported_as_it_is_paid()
    {
        StartIn(Jam);
        var run = Run.instanceId;
        Score(1e17);
        GoHome();
        // Start plus length is the end of the run, so this is three hours after it.
        ComeBackOn(StartOf(Jam) + Length + TimeSpan.FromHours(3));
        Claim();
        Game.Play(Reported.UploadTime);
        Assert.Equal([$"{run} 7 {Drops},100|shrd_prize_02,10"], Reported.AtPublisher("leaderboardReward", "eventId", "rewardTier", "rewards"));
    }
}
