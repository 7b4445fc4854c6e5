using System.Text.Json.Nodes;
using Platform;
using Tests.World;

namespace Tests.Analytics;

public class SinkTests : WorldTest
{
    static string[] AtPublisher(string name, string field = "name") =>
        [.. PublisherReceiver.Current.Events.Where(sent => sent["event"] == name).Select(sent => sent[field])];

    static JsonNode[] AtBackend(string name) =>
    [
        .. LocalBackend.Current.Reported.Select(report => JsonNode.Parse(report)!).Where(report => $"{report["Name"]}" == name)
            .Select(report => JsonNode.Parse($"{report["Data"]}")!["data"]!),
    ];

    [Fact]
    public void Loads_sessions_jobs_and_currencies_reach_publisher_and_backend()
    {
        Game.StartAt();
        var nuts = Game.Balance(Nuts);
        Open(Rooms[0]);
        Game.Gain(Glints, 1000);
        while (Echoes(Rooms[0]) < 10) Press(Rooms[0], "Buy");
        Game.Play(5);
        Press(Rooms[0], "Collect");
        Game.Stage.ClaimGoal(Game.Stage.activeGoals[0]!);
        Game.Minimise(TimeSpan.FromMinutes(1));
        Game.ClearScreen();
        Game.Play(20);

        Assert.Equal(["New"], AtPublisher("install", "type"));
        Assert.Equal(2, AtPublisher("sessionBegin", "user").Length);
        Assert.Equal(["Lost Focus"], AtPublisher("sessionEnd", "reason"));
        Assert.Equal(["mg_goal_1a1", "mg_goal_1a2"], AtPublisher("questBegin"));
        Assert.Equal(["1"], AtPublisher("questEnd", "chainStepNumber"));
        Assert.Equal(["game"], AtPublisher("idleOut", "currencyName").Distinct());
        Assert.Equal(["assetDownloadStart", "assetDownloadEnd", "loadingStart", "firstStart", "SwitchWorld", "loadingEnd"], AtPublisher("action").Take(6));
        var load = AtBackend("action").Single(data => $"{data["name"]}" == "loadingEnd");
        Assert.True($"{load["source"]}" == "mg_content_startup" && (double)load["subsource"]! > 0);
        Assert.Equal("mg_content", $"{Assert.Single(AtBackend("questEnd"))["contentId"]}");

        var earned = AtBackend("currency").SelectMany(data => data["currencyEarned"]?.AsArray() ?? []).Where(gain => $"{gain!["currencyName"]}" == "soft");
        Assert.True(Game.Balance(Nuts) > nuts);
        Assert.Equal(Game.Balance(Nuts) - nuts, earned.Sum(gain => (double)gain!["amount"]!));
    }

    [Fact]
    public void The_small_sinks_hear_of_their_milestones_once()
    {
        Game.StartAt();
        var service = Game.Get<IAnalyticsService>();
        AnalyticsModule[] sinks = [new SingularAnalyticsModule((AnalyticsService)service), new FacebookBusinessAnalyticsModule((AnalyticsService)service)];
        foreach (var chapter in Enumerable.Range(1, 10)) Array.ForEach(sinks, sink => sink.SendLevelCompleteEvent(chapter));
        for (var i = 0; i < 25; i++) service.SendActionEvent("Video Ad Complete", "test");
        service.SendEvent("purchase", new() { ["currency"] = "GBP", ["product"] = new Product(new("pinch", "pinch", ProductType.Consumable), null) });
        Game.Play(12);

        Assert.Equal(["level_1_complete", "tutorial_complete", "level_5_complete", "level_10_complete", "watched_10_ads", "purchase pinch"],
            InstallAttribution.Current.Reported);
        Assert.Equal(["Tutorial Complete", "Level Complete"], SocialNetwork.Current.AppEvents);
        Assert.DoesNotContain("product", PublisherReceiver.Current.Events.Single(sent => sent["event"] == "purchase").Keys);
    }
}
