/*
 * Checks the services that surround the game: notifications, error reports, crash detection,
 * start-up without mobile services, permissions and links. Tests that need a short start use Boot,
 * while those that depend on a finished load call WaitForLoad. What must outlast a session is
 * checked by ending the game with Close or Kill and starting it again inside the same test. An
 * error logged on purpose is either announced with LoggedErrors.Expect or collected by ReportOf.
 */
using Corvelle.Services.PlayerID;
using Engine.Core;
using Platform;
using QvNet;

namespace Tests.Account;

public class PlatformServiceTests : PlayTest
{
    /// <summary>
    /// Runs a few frames and does not wait for the load, so callers can count on start-up code but
    /// not on a loaded stage.
    /// </summary>
    void Boot()
    {
        Game.Launch();
        Game.Frames();
    }

    /// <summary>
    /// Logs the message and hands back the one error that results. Assert.Single also fails if some
    /// other error was logged since the last Take, so a second call in the same test relies on the
    /// first having emptied the list.
    /// </summary>
    static string ReportOf(string message)
    {
        NerithLog.LogError(message, logToExternalCrashAnalytics: true);
        return Assert.Single(LoggedErrors.Take());
    }

    [Fact]
    public void The_older_registry_keeps_one_record_for_each_index_and_remembers_its_switch()
    {
        Boot();
        QvNotificationManager.Init();
        Assert.True(QvNotificationManager.NotificationsEnabled);
        // Index 1 is filled twice and index 2 is cancelled, so of three requests one record
        // remains: the repeating "Daily", which replaced "First". Rescheduling must neither double
        // nor drop it.
        QvNotificationManager.ScheduleNotification(Clock.UtcNow, "First", "", index: 1, 0, "", "");
        QvNotificationManager.ScheduleNotificationRepeating(Clock.UtcNow, TimeSpan.FromDays(1), "Daily", "", index: 1, 0, "", "");
        QvNotificationManager.ScheduleNotification(Clock.UtcNow, "Other", "", index: 2, 0, "", "");
        QvNotificationManager.CancelNotification(2);
        QvNotificationManager.RescheduleNotifications();
        Assert.Equal([("Daily", true, TimeSpan.FromDays(1))],
            QvNotificationManager.Scheduled.Values.Select(kept => (kept.title, kept.isRepeating, kept.repeatRate)));

        QvNotificationManager.NotificationsEnabled = false;
        // The second start has to bring the switch back from storage, since the test does not set
        // it again before reading it.
        Game.Close();
        Boot();
        QvNotificationManager.Init();
        Assert.False(QvNotificationManager.NotificationsEnabled);
    }

    [Fact]
    public void Reports_say_where_the_player_was()
    {
        Game.SkipsStories = true;
        Game.Launch();
        // The delay holds back the backend's answer, so the first report is made while neither
        // user nor stage is known. It must say so for the user and leave the stage out.
        LocalBackend.Current.Delay = 1;
        Game.Frames();
        var early = ReportOf("Too early");
        Assert.Contains("qvnet_user_id not initialised", early);
        Assert.DoesNotContain("stage_id", early);

        LocalBackend.Current.Delay = 0;
        Game.WaitForLoad();
        Assert.Equal((true, PlayerID.GetPlayerID()), (FirebaseManager.IsCrashlyticsReady, AdQuality.Current.UserId));
        QvPlayerPrefs.SetString("IronSourceCountry", "GB");
        CrashReports.LeaveBreadcrumb("The goose came in.");
        var report = ReportOf("The kettle burst");
        Assert.All([$"qvnet_user_id {QvNetAPI.User!.UserId}", "stage_id mg_stage001", "last_ad_watch_country GB", "show_debug False"], fact => Assert.Contains(fact, report));
        // An attribute that the report already carries wins over the client's own value for the
        // same key: "mine" stays, although the game has a content_id of its own.
        Assert.Equal("mine", BacktraceClient.AddCustomAttributes(new(new InvalidOperationException(), new() { ["content_id"] = "mine" })).Attributes["content_id"]);

        Game.Close();
        var file = File.ReadAllText(Path.Combine(Game.DataFolder, Log.FileName));
        Assert.All(["Player Progress.content_id mg_content", "Last Ironsource Ad.country GB", "Build Info.development_build False", "CloudSavesLive", "The goose came in."],
            fact => Assert.Contains(fact, file));
    }

    /// <summary>
    /// The report needs both conditions: the mark that an advertisement was being watched and an
    /// end by Kill. A mark followed by an orderly Close gives 0, and so does a crash without the
    /// mark.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_crash_during_an_advertisement_is_reported_once(bool watching, bool crashes, int reports)
    {
        const string crash = "App crash caused by last IronSource Ad";
        if (reports > 0) LoggedErrors.Expect(crash);
        Boot();
        QvPlayerPrefs.SetBool("CurrentlyWatchingAd", watching);
        // Saved by hand, so that the mark is stored whichever way the game ends next.
        QvPlayerPrefs.Save();
        if (crashes) Game.Kill();
        else Game.Close();
        Assert.Equal(reports, ReportsOfNextStart());
        Game.Close();
        // The start that reports the crash must also clear the mark, or the same crash would be
        // counted again here. The 0 relies on Log.Lines holding the lines of the current start
        // alone.
        Assert.Equal(0, ReportsOfNextStart());

        int ReportsOfNextStart()
        {
            Boot();
            return Log.Lines.Count(line => line.Level == Engine.Core.LogLevel.Error && line.Text.Contains(crash));
        }
    }

    [Fact]
    public void Without_the_mobile_services_the_game_runs_and_has_no_push_token()
    {
        LoggedErrors.Expect("Could not resolve all Firebase dependencies: Unavailable");
        Game.Launch();
        // Set between launch and load, so that the check made during the load finds the services
        // unavailable.
        MobileServices.Current.Status = DependencyStatus.Unavailable;
        Game.WaitForLoad();
        Assert.False(FirebaseManager.IsCrashlyticsReady || QvPlayerPrefs.HasKey("DEVICE_REGISTRATION_ID"));
    }

    [Fact]
    public void Permissions_are_answered_in_order_when_the_game_goes_on()
    {
        Boot();
        PermissionManager.Init();
        List<string> answers = [];
        void Ask(string permission) => PermissionManager.TryRequestPermission(permission, () => answers.Add($"{permission} yes"), () => answers.Add($"{permission} no"));

        Ask("attic");
        // Set while "attic" is still unanswered. That "attic" gets its yes shows that the decision
        // falls when the permission is asked for, and the answer merely waits until the game
        // returns from being minimised.
        PermissionBridge.Current.Denies = true;
        Ask("cellar");
        Assert.Empty(answers);
        Game.Minimise(TimeSpan.FromSeconds(1));
        // Denies is still on, so this yes comes from the permission granted earlier.
        Ask("attic");
        Game.Minimise(TimeSpan.FromSeconds(1));
        Assert.Equal(["attic yes", "cellar no", "attic yes"], answers);
    }

    [Fact]
    public void The_last_link_is_remembered()
    {
        Game.Launch();
        // The first link arrives before the test has run its frames and the second while the
        // manager is running; the second must replace the first without a further frame.
        DeepLinks.Current.Follow("makedo://first");
        Game.Frames();
        Assert.Equal("makedo://first", DeepLinkingManager.Instance!.DeepLinkURL);
        DeepLinks.Current.Follow("makedo://second");
        Assert.Equal("makedo://second", DeepLinkingManager.Instance.DeepLinkURL);
    }
}
