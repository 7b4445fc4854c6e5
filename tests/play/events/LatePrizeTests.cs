/*
 * Endangers a player's prizes with a lost connection, an unreadable cache and a stale memory of
 * other runs, and checks that the prizes or the next outing still come. The first test plays and
 * claims, with the connection cut in between. The other two write preferences by hand while the
 * game is on and then use ComeBackOn, after which the game has to cope with what it finds there.
 */
namespace Tests.Events;

/// <summary>Neither a bad moment nor a bad memory costs a player their prizes or their next outing.</summary>
public class LatePrizeTests : OutingTest
{
    const string Cache = Utils.Prefs.UnclaimedEventRewardCache;

    [Fact]
    public void The_place_is_paid_though_the_connection_goes_while_the_prizes_are_covered()
    {
        StartIn(Jam);
        Score(1e14);
        Game.Play(30);
        Assert.Contains(Backend.Reported, report => report.Contains("eventThresholdComplete") && report.Contains($"{Run.instanceId}_1"));
        ComeBackOn(FirstStart.AddDays(4));
        // Read before the claim opens, so that the 35 drops at the end are the whole of what it
        // pays.
        var drops = Game.Balance(Drops);
        Game.Click(ClaimKey);
        // The place must be on the panel before the connection goes, because the claim itself is
        // made offline.
        Game.WaitFor("Noticeboard: place 101-170");

        Backend.Offline = true;
        Game.WaitUntil(() => !Utils.NetworkConnection.HasQvNetConnection, 30);
        var prizes = PanelManager.Instance!.GetPanel<EventRewardsPanel>()!;
        // The manager does the same for a panel that comes and goes over this one.
        prizes.InstantHide();
        prizes.ShowIgnoreQueue();
        Game.Click("UI/EventRewardsPanel/Claim");
        Assert.Equal(drops + 30 + 5, Game.Balance(Drops));
    }

    [Theory]
    [InlineData("AAEAAAD/////", null)]
    [InlineData("{ \"27022618\": [", "Failed to deserialize the saved UnclaimedEventRewardCache.")]
    public void A_cache_of_an_old_version_or_a_torn_one_counts_as_empty(string text, string? error)
    {
        StartOn(FirstStart.AddHours(1));
        QvPlayerPrefs.SetString(PatchingManager.LastPlayedVersionKey, "0.1");
        QvPlayerPrefs.SetString(Cache, text);
        // The error is logged during the return, so it has to be announced before it.
        if (error is not null) LoggedErrors.Expect(error);
        ComeBackOn(FirstStart.AddHours(2));
        Game.WaitFor(EnterKey);
        // Only the old format must be replaced by an empty cache; for the torn text it is enough
        // that the error is logged and the outing can be entered.
        if (error is null) Assert.Equal("{}", QvPlayerPrefs.GetString(Cache));
    }

    [Fact]
    public void A_remembered_run_that_the_save_never_entered_hides_no_outing_and_an_expired_one_is_forgotten()
    {
        StartOn(FirstStart.AddHours(1));
        var listed = QvNetEventManager.GetQvNetEvents()!;
        var (expired, strange, running) = (listed[^4], listed[^3], Schedule.ScheduledEvent!);
        QvPlayerPrefs.SetString(Cache, $"{{{Entry(expired, days: -1)},{Entry(strange, days: 1)}}}");
        // No list has this one, so the cache is written anew.
        QvPlayerPrefs.SetInt(Utils.Prefs.LastQvNetEventEnteredId, 7);
        ComeBackOn(FirstStart.AddHours(2));

        Assert.Equal(running.Name, Schedule.ScheduledEventId);
        Assert.DoesNotContain(expired.Name!, QvPlayerPrefs.GetString(Cache));
        // This entry has a day left to be claimed, so it stays although the save never entered
        // that run.
        Assert.Contains(strange.Name!, QvPlayerPrefs.GetString(Cache));

        // With two dollar signs only doubled braces are filled in, and single ones remain as JSON.
        // The expiry counts from the game's date, so -1 is already past.
        string Entry(QvNet.Models.SoloEvent run, int days) =>
            $$""" "{{run.Id}}": { "qvNetEventID": {{run.Id}}, "eventID": "{{run.Name}}", "claimExpiryDate": {{Game.Date.AddDays(days).Ticks}} }""";
    }
}
