/*
 * Follows the start of the game against LocalBackend, from the first connection to features,
 * server time and prompts. Begin loads the panels and adds the managers, Seconds lets time pass,
 * and told gathers what NerithQvNetManager announces. The tests set trouble on the backend, lift
 * it, and check that the game recovers, by itself or after TryAgain. Where trouble should hit only
 * the later requests, a few frames run first so that the player is already connected.
 */
using Engine.Core;
using Nerith.ABTesting;
using Nerith.ConfigurationFeatureFlags;
using Platform;
using QvNet;
using Vantor.Implementation;

namespace Tests;

/// <summary>The game starts and waits for its backend, as the first scenes do.</summary>
public class StartTests : GameTest
{
    /// <summary>
    /// Announcements in the order they came, true for ready and false for failed, so comparing the
    /// whole list also catches repeats.
    /// </summary>
    readonly List<bool> told = [];

    static ConfigurationFeatureFlagManager Features => ConfigurationFeatureFlagManager.Instance!;

    public StartTests() => NerithQvNetManager.OnQvNetInitialised += told.Add;

    void Begin()
    {
        OpenPanels();
        new SceneObject("Loading").Add<LoadingScreenManager>();
        new SceneObject("Tests").Add<ABTestingManager>();
        new SceneObject("Features").Add<ConfigurationFeatureFlagManager>();
    }

    void OpenPanels()
    {
        Scenes.Load(Path.Combine(Root, "tests/previews/panels.xml"));
        Frames();
    }

    /// <summary>
    /// Frames of 0.1 seconds; the cast cuts off any smaller remainder.
    /// </summary>
    void Seconds(double count) => Frames((int)(count * 10), 0.1);

    /// <summary>
    /// Searched afresh on each read, and only popups that are active count.
    /// </summary>
    static GenericPopupPanel[] Prompts => [.. Scenes.FindAll<GenericPopupPanel>().Where(popup => popup.Object.ActiveInScene)];

    void TryAgain()
    {
        // Single throws unless exactly one prompt is open. Closing it is what starts the next try,
        // and the seconds after it leave time for the replies.
        Prompts.Single().Close();
        Seconds(3);
    }

    [Fact]
    public void It_gives_a_user_a_running_clock_and_seven_features()
    {
        // Shifts the backend far from the device's clock, so that the device's time can't pass for
        // the server's.
        LocalBackend.Current.TimeShift = TimeSpan.FromDays(400);
        Begin();
        TimerService clock = new();
        Services services = new();
        services.Container.Bind<IEngineEventListener>().ToInstance(new SceneObject("Engine").Add<EngineEventListener>()).Conclude();
        services.Container.Bind<ITimerService>().ToInstance(clock).Conclude();
        clock.Inject(services.Container);
        clock.Initialize();
        // Year 1 is the default DateTime: the clock has no time yet.
        Assert.Equal(1, clock.gameTime.Year);
        var time = new SceneObject("Time").Add<QvNetServerTime>();
        Frames(10);
        Assert.Equal([true], told);
        Assert.Equal(NerithQvNetManager.Answer.Ready, NerithQvNetManager.LastAnswer);
        Assert.NotEmpty(QvNetAPI.User!.UserId!);
        Assert.True(Features.Initialised);
        // Inactive features must have been retrieved too; the list below names only the active
        // ones.
        Assert.All(Features.FeatureConfigurations.Values, feature => Assert.True(feature.Retrieved, feature.ConfigKey));
        Assert.Equal(["CloudSavesLive", "WelcomeGift", "RateUs", "LeaderboardCacheServiceLive", "Collectors", "Costumes"],
            Features.FeatureConfigurations.Where(feature => feature.Value.FeatureIsActive).Select(feature => feature.Key));

        // No frame runs between this and the next check, so the injection itself must set the
        // clock.
        time.Inject(services.Container);
        // The clock is right at once: content that loads now stamps its timers.
        Assert.InRange((clock.gameTime - LocalBackend.Current.Now).TotalSeconds, -1, 1);
        var before = clock.gameTime;
        Seconds(30);
        Assert.Equal(30, (clock.gameTime - before).TotalSeconds, 0.2);
        Assert.Equal(clock.gameTime, time.ServerTime, TimeSpan.FromSeconds(0.2));
        Assert.Empty(Warnings);
    }

    [Fact]
    public void A_lost_connection_is_told_and_found_again()
    {
        LocalBackend.Current.Offline = true;
        Begin();
        var time = new SceneObject("Time").Add<QvNetServerTime>();
        // Failure is told between 9 and 12 seconds after the start: nothing yet here, one false
        // after three more.
        Seconds(9);
        Assert.Empty(told);
        Seconds(3);
        Assert.Equal([false], told);
        // A scene that begins to wait only now finds the answer here.
        Assert.Equal(NerithQvNetManager.Answer.Failed, NerithQvNetManager.LastAnswer);
        // A failed connection alone opens no prompt, as the game keeps trying by itself.
        Assert.Empty(Prompts);
        LocalBackend.Current.Offline = false;
        Seconds(12);
        Assert.Equal([false, true], told);
        Assert.True(Features.Initialised && time.ServerTimeInitialized);
    }

    /// <summary>The network stands all the time, so nobody tells that it came back.</summary>
    [Fact]
    public void A_backend_that_recovers_is_found_again()
    {
        LoggedErrors.Expect("Others must hear it");
        // Taken off and added again behind a listener that throws. A plain event call would stop
        // at the exception, so told hears the answer only if listeners are called one by one.
        NerithQvNetManager.OnQvNetInitialised -= told.Add;
        NerithQvNetManager.OnQvNetInitialised += _ => throw new InvalidOperationException("Others must hear it all the same.");
        NerithQvNetManager.OnQvNetInitialised += told.Add;
        LocalBackend.Current.TroubleAt = "/User";
        LocalBackend.Current.FailWith = 503;
        // Failure is told once, however long it lasts.
        Seconds(60);
        Assert.Equal([false], told);
        LocalBackend.Current.FailWith = null;
        Seconds(30);
        Assert.Equal([false, true], told);
        // The tries in between must not leave a second session behind.
        Assert.Single(Scenes.FindAll<QvNetSession>());
    }

    /// <summary>The network answers before the backend knows the player: nothing may start twice.</summary>
    [Fact]
    public void A_start_connects_once()
    {
        Seconds(15);
        Assert.Equal([true], told);
        Assert.Single(Scenes.FindAll<QvNetSession>());
        Assert.Single(LocalBackend.Current.Reported);
    }

    /// <summary>
    /// Each row pairs a kind of trouble with the path it is set for. Whatever the kind, and though
    /// two managers are loading, the player must see one prompt and not several.
    /// </summary>
    [Theory]
    [InlineData("offline", "/Configuration")]
    [InlineData("offline", "/ABTest")]
    [InlineData("offline", "/")]
    [InlineData("failing", "/Configuration")]
    [InlineData("failing", "/ABTest")]
    [InlineData("garbled", "/")]
    [InlineData("silent", "/")]
    public void One_prompt_lets_the_player_try_again(string trouble, string where)
    {
        LoggedErrors.Expect("feature config");
        // The player connects before the trouble begins, so it meets the loading and not the first
        // connection.
        Frames(3);
        var backend = LocalBackend.Current;
        backend.TroubleAt = where;
        backend.Offline = trouble == "offline";
        backend.FailWith = trouble == "failing" ? 503 : null;
        backend.Garbled = trouble == "garbled";
        backend.Delay = trouble == "silent" ? 30 : 0;
        Begin();
        Seconds(45);
        Assert.Single(Prompts);
        Assert.False(Features.Initialised);
        // Costumes is active on this backend, as the end of the test shows, but counts as inactive
        // until the features are loaded.
        Assert.False(FeatureConfiguration.IsFeatureActive<CostumesFeatureConfiguration>());

        // Trying in vain leads to the next prompt, also when the scene has changed meanwhile.
        TryAgain();
        OpenPanels();
        Seconds(45);
        Assert.Single(Prompts);
        Assert.False(Features.Initialised);

        // TroubleAt may stay set, since it does nothing without one of these four.
        backend.Offline = false;
        backend.FailWith = null;
        backend.Garbled = false;
        backend.Delay = 0;
        TryAgain();
        Assert.Empty(Prompts);
        Assert.True(Features.Initialised);
        Assert.True(FeatureConfiguration.IsFeatureActive<CostumesFeatureConfiguration>());
    }

    [Fact]
    public void A_prompt_outlives_its_scene()
    {
        LoggedErrors.Expect("feature config");
        Frames(3);
        LocalBackend.Current.FailWith = 500;
        Begin();
        Seconds(5);
        Assert.Single(Prompts);
        // Loads the panels again while the prompt is open. TryAgain then finds a prompt only if
        // the old one survived or was shown anew.
        OpenPanels();
        Seconds(1);
        LocalBackend.Current.FailWith = null;
        TryAgain();
        Assert.True(Features.Initialised);
    }

    [Fact]
    public void Time_is_asked_for_until_it_comes()
    {
        Frames(3);
        LocalBackend.Current.TroubleAt = "/ServerStatus/Time";
        LocalBackend.Current.FailWith = 500;
        var time = new SceneObject("Time").Add<QvNetServerTime>();
        // 2, 2, 2, 4, 8 and 10 seconds, then 10 again and again.
        Seconds(37);
        // The waits add up to 2 + 2 + 2 + 4 + 8 + 10 + 10 = 38 seconds. At 37 the backend
        // recovers, at 37.5 nobody has asked again, and at 39 the time has come.
        LocalBackend.Current.FailWith = null;
        Seconds(0.5);
        Assert.False(time.ServerTimeInitialized);
        Seconds(1.5);
        Assert.True(time.ServerTimeInitialized);
    }

    /// <summary>
    /// A version below 1.5.0 gets level -1 if no level is stored; a stored 3 stays. "1.5" counts as
    /// lower than "1.5.0", while "1.10.0" is higher because parts compare as numbers and not as
    /// text. Text that is no version changes nothing.
    /// </summary>
    [Theory]
    [InlineData("1.4.9", null, -1)]
    [InlineData("1.5", null, -1)]
    [InlineData("1.5.0", null, null)]
    [InlineData("1.10.0", null, null)]
    [InlineData("old", null, null)]
    [InlineData("", null, null)]
    [InlineData("1.4.9", 3, 3)]
    public void Players_of_the_first_versions_are_not_new(string played, int? level, int? after)
    {
        Preferences.SetText("QvNetAnalyticsLastVersionPlayed", played);
        if (level is { } known) Preferences.SetInt("LEVEL_COMPLETE", known);
        // The stored version is looked at during a start, so the preferences must be set before
        // it.
        Restart();
        // Has tells a missing level from a stored one, which GetInt alone might not.
        Assert.Equal(after, Preferences.Has("LEVEL_COMPLETE") ? Preferences.GetInt("LEVEL_COMPLETE") : null);
    }
}
