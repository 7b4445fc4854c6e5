/*
 * Plays a short stretch of the game and checks the reports that arrive at publisher and backend,
 * then feeds milestones to the smaller sinks and reads what they passed on. The reports are read
 * through the helpers of Reported, and only after enough time was played for the upload.
 */
using Platform;
using Tests.World;
using static Tests.Reported;

namespace Tests.Analytics;

public class SinkTests : WorldTest
{
    [Fact]
    public void Loads_sessions_jobs_and_currencies_reach_publisher_and_backend()
    {
        Game.StartAt();
        // Taken before anything is earned, so that the reported gains can be compared with the
        // real change at the end.
        var nuts = Game.Balance(Nuts);
        Open(Rooms[0]);
        Game.Gain(Glints, 1000);
        while (Echoes(Rooms[0]) < 10) Press(Rooms[0], "Buy");
        Game.Play(5);
        Press(Rooms[0], "Collect");
        Game.Stage.ClaimGoal(Game.Stage.activeGoals[0]!);
        // Leaving the window ends the session and coming back begins another, hence two beginnings
        // and one end.
        Game.Minimise(TimeSpan.FromMinutes(1));
        Game.ClearScreen();
        Game.Play(UploadTime);

        Assert.Equal(["New"], AtPublisher("install", "type"));
        Assert.Equal(2, AtPublisher("sessionBegin", "user").Length);
        Assert.Equal(["Lost Focus"], AtPublisher("sessionEnd", "reason"));
        Assert.Equal(["mg_goal_1a1", "mg_goal_1b1", "mg_goal_1a2"], AtPublisher("questBegin", "name"));
        Assert.Equal(["1"], AtPublisher("questEnd", "chainStepNumber"));
        Assert.Equal(["game"], AtPublisher("idleOut", "currencyName").Distinct());
        // The order counts here: these must be the first six actions, from the download to the end
        // of loading.
        Assert.Equal(["assetDownloadStart", "assetDownloadEnd", "loadingStart", "firstStart", "SwitchWorld", "loadingEnd"], AtPublisher("action", "name").Take(6));
        var load = Tables("action").Single(data => $"{data["name"]}" == "loadingEnd");
        Assert.True($"{load["source"]}" == "mg_content_startup" && (double)load["subsource"]! > 0);
        Assert.Equal("mg_content", $"{Assert.Single(Tables("questEnd"))["contentId"]}");

        // Reports without earnings lack the field and count as an empty list.
        var earned = Tables("currency").SelectMany(data => data["currencyEarned"]?.AsArray() ?? []).Where(gain => $"{gain!["currencyName"]}" == "soft");
        Assert.True(Game.Balance(Nuts) > nuts);
        // The sum agrees only if no gain is missing or reported twice, and if nothing of this
        // currency is spent in between.
        Assert.Equal(Game.Balance(Nuts) - nuts, earned.Sum(gain => (double)gain!["amount"]!));
    }

    [Fact]
    public void The_small_sinks_hear_of_their_milestones_once()
    {
        Game.StartAt();
        var service = Game.Get<IAnalyticsService>();
        AnalyticsModule[] sinks = [new SingularAnalyticsModule((AnalyticsService)service), new FacebookBusinessAnalyticsModule((AnalyticsService)service)];
        // Both sinks are called directly with ten chapters, of which only 1, 5 and 10 may leave a
        // mark in the attribution list. The ad views and the purchase below go through the
        // service.
        foreach (var chapter in Enumerable.Range(1, 10)) Array.ForEach(sinks, sink => sink.SendLevelCompleteEvent(chapter));
        // Well past the milestone of ten, so a report repeated at twenty would show up in the
        // list.
        for (var i = 0; i < 25; i++) service.SendActionEvent("Video Ad Complete", "test");
        service.SendEvent("purchase", new() { ["currency"] = "GBP", ["product"] = new Product(new("pinch", "pinch", ProductType.Consumable), null) });
        Game.Play(12);

        Assert.Equal(["level_1_complete", "tutorial_complete", "level_5_complete", "level_10_complete", "watched_10_ads", "purchase pinch"],
            InstallAttribution.Current.Reported);
        Assert.Equal(["Tutorial Complete", "Level Complete"], SocialNetwork.Current.AppEvents);
        Assert.True(SocialNetwork.Current.TracksForAdvertisers);
        // The product object is sent along with the event but must be left out of what the
        // publisher gets.
        Assert.DoesNotContain("product", PublisherReceiver.Current.Events.Single(sent => sent["event"] == "purchase").Keys);
    }
}
