/*
 * Takes a running game through its reloads: stage switches, events, a clean scene load, resets and
 * the way through the downloader. Most go through Load, which begins one, waits for its end and
 * checks that the clock runs again. The tests then compare the stage, the content and the balance
 * with what the reload should keep or drop. Screen and Startup are looked up at each use, because
 * a clean load replaces the objects of the world.
 */
using AssetBundles;
using Engine.Core;
using Platform;

namespace Tests.Startup;

/// <summary>Every way in which the running game loads anew, through the real lists of phases.</summary>
public class LoadListTests : PlayTest
{
    static LoadingScreenManager Screen => LoadingScreenManager.Instance!;
    static NerithStartup Startup => Scenes.Find<NerithStartup>()!;

    /// <summary>
    /// The action has to bring up the loading screen before it returns, as no frame is played
    /// between the call and the assertion.
    /// </summary>
    void Load(Action begin)
    {
        begin();
        Assert.True(Screen.IsShown);
        Game.WaitForLoad();
        var before = Game.Now;
        Game.ClearScreen();
        Game.Play(0.5);
        // Game.Now counts milliseconds, so half a second of play should add about 500. The limit
        // of 400 leaves some room, while a clock that stayed frozen after the load would add 0.
        Assert.True(Game.Now - before >= 400, "the clock stands still");
    }

    /// <summary>Starts the next run of an event by hand, and gives its content.</summary>
    string OpenEvent()
    {
        var run = LiveEventPlan.Current.RunsAround(Game.Date, coming: 1)[^1];
        var settings = Game.Get<IEventService>().GetEventSettings("ev-LR_run" + run.Suffix)!;
        // A run that is already active keeps its times. Otherwise it lasts one day from now, which
        // is 86,400,000 milliseconds.
        if (!settings.isActive) settings.StartEvent(Game.Now, Game.Now + (long)TimeSpan.FromDays(1).TotalMilliseconds);
        return settings.eventSettingsData.uniqueEventContentId;
    }

    [Fact]
    public void Stage_switch_event_clean_reload_and_reset_follow_one_another() => LoadInEveryWay(rounds: 1);

    [Fact, Trait("Length", "Long")]
    public void They_do_so_ten_times_in_a_row() => LoadInEveryWay(rounds: 10);

    /// <summary>
    /// The order matters: each round ends with a reset of the user to mg_stage001, from which the
    /// first switch of the next round leads to mg_stage002 again.
    /// </summary>
    void LoadInEveryWay(int rounds)
    {
        Game.StartAt();
        for (var round = 0; round < rounds; round++)
        {
            Load(Startup.SwitchStage);
            Assert.Equal("mg_stage002", Game.Content.currentStageId);

            var outing = OpenEvent();
            Load(() =>
            {
                Startup.SwitchContent(outing);
                Game.Picture("loading-event");
                // SwitchContent has returned while the load is still under way.
                Assert.True(Screen.Progress < 1);
            });
            Assert.Equal(outing, Game.Content.instanceId);
            Load(() => Startup.SwitchContent("mg_content"));

            Game.Gain("shrd_currency_hard", 7);
            // The current startup object is kept here, so that the clean load can be shown to have
            // made another one.
            var (drops, world) = (Game.Balance("shrd_currency_hard"), Startup);
            Load(() => Screen.LoadSceneClean("DataDownloader"));
            Assert.NotSame(world, Startup);
            Load(() => Startup.ResetGame(resetUser: false));
            // One check covers two reloads, the clean load and the reset that spares the user:
            // both must keep the stage and the Drops.
            Assert.Equal(("mg_stage002", drops), (Game.Content.currentStageId, Game.Balance("shrd_currency_hard")));

            Load(() => Startup.ResetGame(resetUser: true));
            Assert.Equal("mg_stage001", Game.Content.currentStageId);
        }
    }

    [Fact]
    public void A_player_who_left_during_an_event_starts_in_the_main_game()
    {
        Game.StartAt();
        Load(() => Startup.SwitchContent(OpenEvent()));
        Game.Restart();
        Assert.Equal("mg_content", Game.Content.instanceId);
    }

    [Fact]
    public void No_frame_reaches_the_game_during_a_load_but_a_pause_does()
    {
        Game.StartAt();
        var (frames, pauses, pauseActions) = (0, 0, 0);
        // The counters are attached before the switch, so they see whatever gets through while the
        // load runs.
        Game.Get<IEngineEventListener>().OnUpdate += (_, _) => frames++;
        Game.Get<IEngineEventListener>().OnApplicationPaused += _ => pauses++;
        Game.Get<IActionService>().Subscribe<EnginePausedAction>(_ => pauseActions++);
        Startup.SwitchStage();
        Game.Minimise(TimeSpan.FromSeconds(1));
        Assert.False(Startup.IsPlaying);
        // One trip to the background raises the pause event twice, but no EnginePausedAction goes
        // out during the load, and no frame either.
        Assert.Equal((0, 2, 0), (frames, pauses, pauseActions));
        Game.WaitForLoad();
        // Frames arrive again at the same handler, which shows that the zero above was not due to
        // a dead subscription.
        Assert.True(frames > 0);
    }

    /// <returns>The stage that follows.</returns>
    string ReachTheLastChapterWithoutDownload()
    {
        Game.StartAt("mg_stage005");
        return Game.Content.nextStageId!;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_step_past_the_chapters_without_download_needs_no_connection(bool offline)
    {
        var next = ReachTheLastChapterWithoutDownload();
        LocalBackend.Current.Offline = offline;
        // Leaves the game time to run into the lost connection before the step is taken.
        Game.Play(offline ? 12 : 0);
        Assert.True(AssetLoadingController.Instance!.HasDownloadedAssetsPreviously);
        Assert.False(Screen.ShouldShowDownloadBundlesPrompt());
        Screen.AscensionShow();
        Load(Startup.SwitchStage);
        Assert.Equal(next, Game.Content.currentStageId);
    }

    [Fact]
    public void A_player_without_all_bundles_is_led_on_through_the_downloader()
    {
        var next = ReachTheLastChapterWithoutDownload();
        QvPlayerPrefs.SetString(Utils.Prefs.AssetBundleVersion, "");
        // The test does not play the stage to its end, so the completed level is set by hand to
        // one more than the current index.
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, Game.Content.currentStageIndex + 1);
        Screen.AscensionShow();
        Startup.AdvanceStageId();
        Game.WaitFor("UI/GenericPopupPanel/AssetDownload/Body");
        Game.Click("UI/GenericButtonText/Okay");
        // The load begins some time after the click. Without this wait, the next one could be
        // satisfied by the world that is still loaded.
        Game.WaitUntil(() => Screen.IsShown);
        Game.WaitForLoad();
        Assert.Equal(next, Game.Content.currentStageId);
        Assert.True(AssetLoadingController.Instance!.HasDownloadedAssetsPreviously);
    }

    [Fact]
    public void After_an_event_a_player_behind_the_last_chapter_is_still_taken_to_one_that_was_added()
    {
        Game.StartAt("mg_stageXX");
        var outing = OpenEvent();
        Load(() => Startup.SwitchContent(outing));
        // The game may have had only one chapter when the player finished it.
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 1);
        var begun = false;
        // Subscribed before the switch, as the action could otherwise go out unheard.
        Game.Get<IActionService>().Subscribe<AscensionStartAction>(_ => begun = true);
        Startup.SwitchContent("mg_content");
        Game.WaitUntil(() => begun);
    }

    [Fact]
    public void A_feature_is_unbound_as_it_was_bound_and_nothing_stays_behind()
    {
        Game.StartAt();
        // Held from before the load, so that the container examined below is the one that was
        // taken down.
        var container = Game.Container;
        // One object is bound under two interfaces, and both bindings have to go.
        Assert.Same(Game.Get<IStorySequenceService>(), Game.Get<IPlotPointService>());
        Screen.LoadSceneClean("DataDownloader");
        Game.Frames();
        // Only the container's own two types may be left. The set folds several indices of one
        // type into one.
        Assert.Equal([typeof(IResolver), typeof(IBinder)], container.Indices.Select(index => index.type).ToHashSet());
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains("Still bound"));
        Game.WaitForLoad();
    }
}
