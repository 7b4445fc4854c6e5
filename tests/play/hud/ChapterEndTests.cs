/*
 * Takes a chapter from its last job through the tapping game, the hamper and the summary into the
 * next chapter, and disturbs that way with clicks, Escape, absences and restarts. The steps have a
 * fixed order: CastOff, StartTapping, TapUntilTimeIsUp, TakeTheHamper, then the cards and
 * GoOnToTheSummary; PlayUpTo runs them as far as a given place. The rule behind many of the tests
 * is that winnings are merely held until the ship sails on, and then reach the balance once. Held
 * and Balance are therefore compared at several points on the way.
 */
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Hud;

public class ChapterEndTests : HudTest
{
    [Theory]
    [InlineData("mg_stage005", "art/voyage/cast-off", "art/ship/ship")]
    [InlineData("mg_stage006", "art/voyage/cast-off-together", "art/stories/ships")]
    public void Both_ships_sail_on_once_they_were_tied_together(string chapter, string leaving, string sailing)
    {
        ReachTheEndOf(chapter);
        Game.Click("UI/Episode/CastOff");
        var question = Await<EndEpisodeConfirmationPanel>();
        Game.Picture($"confirm-{chapter}");
        // The picture in the question depends on the chapter: up to chapter 5 one ship leaves, in
        // chapter 6 both do. The summary must agree with it.
        Assert.Contains(question.InChildren<Image>(), image => image.Sprite?.Path == leaving);
        // The key in the question has the same name as the one on the chapter screen, so the
        // search is limited to the panel.
        Game.Click("UI/Episode/CastOff", question.Object);
        Await<MiniGamePanel>();
        StartTapping();
        TapUntilTimeIsUp(3);
        Game.Play(2.5);
        TakeTheHamper();
        DealAllCards();
        var summary = GoOnToTheSummary();
        Game.Picture($"summary-{chapter}");
        Assert.Contains(summary.InChildren<Image>(), image => image.Sprite?.Path == sailing);
    }

    [Theory]
    [InlineData("mg_stage001", "mg_stage002")]
    [InlineData("mg_stage002", "mg_stage003")]
    public void A_chapter_ends_with_its_game_its_hamper_and_its_summary_and_pays_only_then(string chapter, string next)
    {
        ReachTheEndOf(chapter);
        // Read before casting off. It must be unchanged when the summary is open, and higher by
        // the held amount once the next chapter has loaded.
        var nuts = Game.Balance(Nuts);
        Game.Play(1);
        Game.Picture($"cast-off-{chapter}");

        Game.Click("UI/Episode/CastOff");
        Await<EndEpisodeConfirmationPanel>();
        Game.Picture($"confirm-{chapter}");
        // Declining must lead back to the chapter with no panel left, and casting off must still
        // be possible afterwards.
        Game.Click("UI/EndEpisodeConfirmation/NotNow");
        Game.Play(1);
        Assert.Null(Game.TopPanel);

        CastOff();
        Game.WaitFor<MiniGamePanel>();
        Assert.NotEmpty(TappingView.InChildren<MiniGameTarget>());
        Assert.Contains("x10", Words(Await<MiniGamePanel>()));
        Game.Picture($"start-{chapter}");
        StartTapping();
        for (var taps = 0; taps < 14; taps++)
        {
            // Fourteen taps, each followed by four frames of 0.07 seconds, fill about four
            // seconds, so the picture is taken while the game still runs.
            Tap();
            Game.Frames(4, 0.07);
        }
        Game.Picture($"tapping-{chapter}");
        TapUntilTimeIsUp(3);
        Game.Play(2.5);
        Game.Picture($"time-up-{chapter}");
        TakeTheHamper();
        // The ship is heard to leave, however soon one goes on.
        Assert.Contains(AudioManager.Instance!.InChildren<AudioSource>(), source => source is { IsPlaying: true, Clip.Name: "sfx_cast_off" });
        Game.Picture($"hamper-{chapter}");
        // Noted before the cards are dealt, since dealing must not change what is held; the
        // summary has to show this same figure.
        var held = Held(Nuts);
        Assert.NotEmpty(DealAllCards());
        var summary = GoOnToTheSummary();
        Game.Picture($"summary-{chapter}");

        Assert.Contains($"{held}", Words(summary));
        Assert.Equal(nuts, Game.Balance(Nuts));
        // Escape must not close the summary, or the chapter would be left with its winnings held
        // and no way on.
        Game.Escape();
        Game.Play(1);
        Assert.Same(summary, Game.TopPanel);

        Game.Click("UI/EndEpisodePanel/SailOn");
        Game.WaitUntil(() => Game.Content.currentStageId == next);
        Game.WaitForLoad();
        Assert.Equal(nuts + held, Game.Balance(Nuts));
        Assert.Equal(Jobs, Rows.Select(row => row.Entity));
        Assert.Contains("sfx_cast_off", Game.Heard);
        // The shelf begins a whole cycle with the chapter, and the cards of the last one are forgotten.
        Assert.InRange(Panel<StorePanel>().UpgradeableCurrencies.cardRefreshExpiry - Game.Now, 7_195_000, 7_200_000);
        Assert.DoesNotContain(chapter, QvPlayerPrefs.GetString(Utils.Prefs.StoreCyclingDataKey));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_job_that_is_done_stays_until_it_is_claimed_and_one_that_gets_done_after_the_last_is_paid_with_the_hamper(bool isDoneBefore)
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        // Stops one job short of what the chapter requires, so that the next claim is the one that
        // makes casting off possible.
        while (Game.Stage.stageSavedData.GetNumberOfCompletedGoals() < Game.Stage.stageData.numberOfGoalsRequired - 1)
        {
            // The rows end side by side.
            var job = Jobs.MaxBy(job => Game.Stage.stageData.goalDataSequences.Max(row => row.goalIds.SkipWhile(id => id != job.staticDataId).Count()))!;
            Finish(job);
            Game.Stage.ClaimGoal(job);
            Game.ClearScreen();
        }
        // Two jobs have to be open here. Above, the job with the longest rest of its row is
        // claimed first: in a row a, b, c, job b counts 2, and a row without it counts 0. That
        // keeps one row from running out early.
        var (last, left) = (Jobs[0], Jobs[1]);
        if (isDoneBefore) Finish(left);
        Game.Click("Claim", OpenCard(last).Object);
        Game.ClearScreen();
        // The chapter can be ended in both cases, but the Cast Off key stays away while a finished
        // job waits to be claimed.
        Assert.Equal((true, !isDoneBefore), (Game.Stage.CanAscend, Game.Sees("UI/Episode/CastOff")));
        Game.Picture($"job-left-{isDoneBefore}");
        if (isDoneBefore)
        {
            Game.Click("Claim", OpenCard(left).Object);
            Game.ClearScreen();
            Assert.True(Game.Sees("UI/Episode/CastOff"));
            return;
        }
        Finish(left);
        CurrencyAmount[] pays = [];
        var reward = Game.Get<IRewardService>().GetReward<IReward>(left.goalData.rewardId)!;
        // The subscription is tied to this one reward, so what other jobs pay doesn't overwrite
        // the amounts caught here.
        Game.Get<IActionService>().Subscribe<RewardGrantedAction>(action => pays = action.currencyRewarded, reward);
        PlayUpTo("hamper");
        // Needed for the next check: with nothing caught, the range would be empty as well, and
        // two empty lists are equal.
        Assert.NotEmpty(pays);
        // The payment of the job comes last in the hamper. If it paid two amounts, the last two
        // payouts must be those two.
        Assert.Equal(pays, Game.Get<IRewardService>().AscensionPayoutRewards![^pays.Length..]);
    }

    [Theory, InlineData("game"), InlineData("hamper"), InlineData("summary")]
    public void An_absence_while_casting_off_is_not_greeted_with_the_old_chapters_takings(string place)
    {
        Game.StartAt("mg_stage002");
        Open(Rooms[0]);
        // An entrusted room earns during the eight hours away, so there would be takings to greet
        // the player with.
        Entrust(Rooms[0]);
        ClaimJobsUntil(() => Game.Stage.CanAscend);
        PlayUpTo(place);
        Game.Minimise(TimeSpan.FromHours(8));
        // After the absence the game still has to be tapped to its end, while the other two places
        // are already past it. The hamper is then closed with Escape unless the summary is
        // showing.
        if (place == "game")
        {
            TapUntilTimeIsUp(15);
            TakeTheHamper();
        }
        if (place != "summary") Game.Escape();
        GoOnToTheSummary();
        Game.Click("UI/EndEpisodePanel/SailOn");
        Game.WaitUntil(() => Game.Content.currentStageId == "mg_stage003");
        Game.WaitForLoad();
        // The greeting may be neither open nor waiting in the queue, since it would tell of rooms
        // in a chapter that is gone.
        Assert.DoesNotContain(Panel<WelcomeBackPanel>(), PanelManager.Instance!.GetActivePanels().Concat(PanelManager.Instance.GetQueuedPanels()));
    }

    /// <summary>
    /// Fifteen clicks more bring one more helping, and no click at all still gives one. The figure
    /// on the meter and the one on the panel after it must agree.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(15, 2), InlineData(30, 3)]
    public void The_hamper_has_as_many_helpings_as_the_meter_said(int clicks, int helpings)
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        for (; clicks > 0; clicks--, Game.Frames(2)) Tap();
        Game.WaitUntil(() => Tapping.state == MiniGameState.timesUp, 12);
        Game.Play(0.2);
        Assert.Contains($"{helpings}", Words(Game.WaitFor("Meters/Rewards").Transform));
        Game.ClickAt(Middle);
        Assert.Contains($"x {helpings}", Words(Await<MiniGameBonusPopupPanel>()));

        // Who clicks twice still sees the ship leave.
        Game.Click("UI/MiniGameBonusPopup/Take");
        Game.Play(0.3);
        // A second click 0.3 seconds after the first falls into the ship's departure and must not
        // cut it short. The click half a second later does lead on.
        Game.ClickBlindly(Middle);
        Game.Play(0.5);
        Assert.IsType<MiniGamePanel>(Game.TopPanel);
        Game.ClickAt(Middle);
        Await<RewardsPanel>();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_dealt_card_shows_how_far_it_has_brought_its_level(bool isHamper)
    {
        const string galley = "mg_card_generator01";
        ReachTheEndOf("mg_stage001");
        if (isHamper) PlayUpTo("hamper");
        // Read before the gain below. In the hamper the cards are held and not yet owned, so they
        // are added to the balance; outside it the 7 are gained first, and must not be counted
        // twice.
        var owned = Game.Balance(galley);
        if (!isHamper) Game.Gain(galley, 7);
        Panel<RewardsPanel>().Show([new(galley, 2), new(Nuts, 5), new(galley, 5)], RewardsPanel.ASCENSION_CRATE_ID);
        // Two cards and then five give owned + 2 and owned + 7 in both cases. The Nuts in between
        // have no word with a slash, so Find gives null for them.
        Assert.Equal([$"{owned + 2} / 3", null, $"{owned + 7} / 3"], DealAllCards().Select(words => Array.Find(words, word => word.Contains('/'))));
    }

    [Fact]
    public void Every_click_counts_once_and_the_best_score_ends_the_game_once()
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        Game.ClickAt(Middle);
        // The first click is the measure for the rest: three more must bring the score to exactly
        // four times this, and a click that counts twice or gets lost would not.
        var power = TappingView.Score;
        Assert.True(power > 0);

        for (var taps = 0; taps < 3; taps++) Tap();
        Game.Frames(12);
        Assert.Equal(4 * power, TappingView.Score);

        var best = Groups().Max(group => group.ascensionScoreRequired);
        // Stops when a single tap is missing, so the two taps below are the one that reaches the
        // best score and one too many.
        while (TappingView.Score + power < best)
        {
            Tap();
            Game.Frames(2);
        }
        Tap();
        Tap();
        Game.WaitUntil(() => !TappingView.IsRunning, 1);
        var payouts = Game.Get<IRewardService>().AscensionPayoutRewards;
        Await<RewardsPanel>();
        // Same compares the object, not its contents. The payouts must not have been worked out a
        // second time because of the extra tap.
        Assert.Same(payouts, Game.Get<IRewardService>().AscensionPayoutRewards);
    }

    [Fact]
    public void Whoever_taps_on_when_time_is_up_is_told_so_and_then_goes_on_without_a_pause()
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        Game.WaitUntil(() => Tapping.state == MiniGameState.timesUp, 12);
        var since = Clock.RealNow;
        // The three seconds are an upper bound that keeps the loop from running on. The notice
        // must hold for at least 0.3 seconds against hasty clicks, and give way by 0.7.
        for (; Tapping.state == MiniGameState.timesUp && Clock.RealNow < since + 3; Game.Frames(3)) Game.ClickBlindly(Middle);
        Assert.InRange(Clock.RealNow - since, 0.3, 0.7);
    }

    [Fact]
    public void Whoever_taps_on_past_the_best_score_hears_the_gong_and_finds_the_hamper_closed()
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        // Each click is shifted by up to 180 by 50 from the middle, depending on times, so the
        // clicks don't all hit the same point.
        void TapOn(int times)
        {
            // No hand that drums is quite still.
            for (; times > 0; times--, Game.Frames(6)) Game.ClickBlindly(Middle + new System.Numerics.Vector2(times % 7 * 30, times % 3 * 25));
        }
        while (TappingView.IsRunning) TapOn(1);
        Assert.Contains("sfx_time_up", Game.Heard);
        // The music goes on under the gong, but more quietly: a volume of 0 or of 1 fails.
        Assert.Contains(Scenes.FindAll<AudioSource>(), source => source is { IsPlaying: true, Clip.Name: "music_kettle", Volume: > 0 and < 1 });
        // Twenty clicks at six frames apart must carry the player to the hamper without opening
        // it.
        TapOn(20);
        var hamper = Assert.IsType<RewardsPanel>(Game.TopPanel).InChildren<RewardView>().Single();
        var cards = hamper.CardsLeft;
        Assert.True(Game.Sees("UI/RewardsPanel/Open"));
        // After a short rest a click counts again, and takes exactly one card.
        Game.Play(0.6);
        Game.ClickBlindly(Middle);
        Assert.Equal(cards - 1, hamper.CardsLeft);
    }

    [Fact]
    [Trait("Length", "Long")]
    public void In_every_chapter_three_clicks_a_second_earn_four_fifths_of_the_best_nuts()
    {
        // Plays on from chapter to chapter until one has no next stage; that last one is not
        // played.
        for (Game.StartAt(); Game.Content.nextStageId is { } next; Game.ClearScreen())
        {
            ClaimJobsUntil(() => Game.Stage.CanAscend);
            CastOff();
            StartTapping();
            TapUntilTimeIsUp(3);
            TakeTheHamper();
            var earned = Held(Nuts);

            // Works the rewards out again for the highest possible score, which replaces the ones
            // just won. Held gives the best amount from here on, so earned had to be read before.
            Game.Get<IRewardService>().CalculateAscensionRewards(double.MaxValue);
            Assert.True(earned >= 0.8 * Held(Nuts), $"{Game.Content.currentStageId} pays {earned} of {Held(Nuts)}.");
            Game.Escape();
            GoOnToTheSummary().EndEpisode();
            Game.WaitUntil(() => Game.Content.currentStageId == next);
            Game.WaitForLoad();
        }
    }

    [Fact]
    public void Escape_at_every_turn_still_leads_to_the_summary()
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        Game.Escape();
        Game.WaitUntil(() => Tapping.state == MiniGameState.timesUp, 12);
        TakeTheHamper();

        // At most 200 steps of 0.2 seconds, or 40 seconds. Stories are turned page by page, other
        // panels get an Escape, and with no panel open the loop just waits for the next.
        for (var steps = 0; steps < 200 && Game.TopPanel is not EndEpisodePanel; steps++)
        {
            if (Game.TopPanel is StorySequencePanel story) story.HandleNextFrameClicked();
            else if (Game.TopPanel is not null) Game.Escape();
            Game.Play(0.2);
        }
        Assert.IsType<EndEpisodePanel>(Game.TopPanel);
    }

    [Theory]
    [Trait("Length", "Long")]
    [InlineData("mg_stage002", "mg_stage003")]
    [InlineData("mg_stage005", "mg_stage006")]
    public void Keys_and_Escape_in_any_order_lead_through_the_stories_to_the_summary(string before, string chapter)
    {
        Game.StartAt(before);
        Game.SkipsStories = false;
        Game.SkipTo(chapter);
        ClaimJobsUntil(() => Game.Stage.CanAscend);
        // One save at the end of the chapter serves the four seeds, so the long way there is
        // played once and each round starts alike.
        var save = Path.Combine(Game.SharedFolder, "..", "at-the-end");
        Game.KeepSave(save);

        for (var seed = 1; seed <= 4; seed++)
        {
            Game.TakeSave(save);
            Game.Start();
            Game.ClearScreen();
            CastOff();
            StartTapping();
            TapUntilTimeIsUp(15);
            // The seed decides the clicks, so a round that gets stuck can be tried again with the
            // number from the message.
            var (chance, emptySince) = (new Random(seed), Clock.RealNow);
            for (var steps = 0; Game.TopPanel is not EndEpisodePanel; steps++)
            {
                if (Game.TopPanel is not null) emptySince = Clock.RealNow;
                // The round counts as stuck after 2000 steps, or when no panel has been open for
                // more than two seconds, as nothing would then bring the summary.
                if (steps == 2000 || Clock.RealNow - emptySince > 2) throw Game.Stuck($"With seed {seed} the summary does not come.");
                Fidget(chance);
            }
            Assert.False(CharacterIntroductionManager.Instance!.HasQueuedItem);
            // The balance and the held Nuts together are what must be owned after sailing,
            // whatever the fidgeting set off on the way.
            var nuts = Game.Balance(Nuts) + Held(Nuts);
            Game.Click("UI/EndEpisodePanel/SailOn");
            Game.WaitUntil(() => Game.Content.currentStageId != chapter);
            Assert.Equal(nuts, Game.Balance(Nuts));
            Game.WaitForLoad();
            Game.Close();
        }
    }

    /// <summary>Clicks quickly enough to hit what lies open between two panels.</summary>
    void Fidget(Random chance)
    {
        // The key that confirms quitting is left out, since hitting it would end the game in the
        // middle of a round.
        var quit = Panel<QuitPanel>().confirmButton!.Object;
        var keys = Sight.Keys.Where(key => key.Object != quit).ToArray();
        // About one step in three is an Escape, and so is a step with no key to press, where
        // picking from an empty array would throw.
        if (chance.Next(3) == 0 || keys.Length == 0) Game.Escape();
        else Game.ClickAt(Sight.Middle(keys[chance.Next(keys.Length)].Object));
        Game.Frames(chance.Next(3), 0.05);
    }

    [Fact]
    public void Somebody_in_the_hamper_is_greeted_and_tells_their_story_before_the_summary()
    {
        ReachTheEndOf("mg_stage001");
        PlayUpTo("hamper");
        CurrencyAmount[] payouts = [new("mg_worker_02", 1), new("mg_worker_05", 1)];
        // Shows a chosen hamper in place of the one that was won, so that two newcomers are
        // certain to be in it.
        Panel<RewardsPanel>().Show(payouts, RewardsPanel.ASCENSION_CRATE_ID);
        DealAllCards();

        // The names are awaited in the order of the payouts, and the story of the first has to end
        // before the second is greeted.
        foreach (var name in new[] { "Odile", "Tock" })
        {
            Assert.Contains(name, Words(Await<CharacterObtainedPanel>()));
            Game.Play(1);
            Game.Picture("new-crew");
            Game.Click("UI/ObtainedPanel/Welcome");
            for (Await<StorySequencePanel>(); Game.TopPanel is StorySequencePanel story; Game.Play(0.2)) story.HandleNextFrameClicked();
        }
        Await<EndEpisodePanel>();
    }

    [Fact]
    public void A_game_whose_character_is_missing_is_played_without()
    {
        ReachTheEndOf("mg_stage001");
        // Points the loaded game at a character that isn't there. This has to happen before the
        // game is opened, and the error it causes is announced on the next line so that it doesn't
        // fail the test.
        Assets.Load<MiniGame>("uidata/tapping/kettle/game")!.CharacterSkeletalAssetReference.AssetName = "uidata/tapping/stage/nobody";
        LoggedErrors.Expect("nobody");
        // Held Nuts above zero show that the game was scored and the hamper filled without the
        // character.
        Assert.True(PlayUpTo("summary") > 0);
    }

    [Fact]
    public void A_summary_that_something_has_swept_away_comes_back()
    {
        ReachTheEndOf("mg_stage001");
        PlayUpTo("summary");
        PanelManager.Instance!.CloseAllPanels();
        // Waits until the panel is really gone, or the old summary could be taken for the new one.
        Game.WaitUntil(() => Game.TopPanel is null);
        Await<EndEpisodePanel>(seconds: 2);
    }

    [Theory]
    [Trait("Length", "Long")]
    [InlineData(false)]
    [InlineData(true)]
    public void Leaving_anywhere_on_the_way_loses_no_chapter_and_pays_nothing_twice(bool kill)
    {
        ReachTheEndOf("mg_stage001");
        var (save, nuts) = (Path.Combine(Game.SharedFolder, "..", "at-the-end"), Game.Balance(Nuts));
        Game.KeepSave(save);
        var sailed = 0;

        foreach (var place in new[] { "game", "hamper", "summary" }) Leave(place, 0);
        // Most is written between the key and the end of the next chapter's load, so the game is left at many moments there.
        for (var frames = 0; Leave("sailing", frames); frames += 1 + frames / 4) { }
        // Without this the test could pass although no restart ever ended in the next chapter.
        Assert.True(sailed > 0);

        // Plays from the same save to the place, waits the given frames and restarts there. The
        // frames grow by a quarter each time, 0, 1, 2, 3, 4, 6, 8, 11 and so on, which tries early
        // moments closely and later ones more widely. The result tells whether to go on.
        bool Leave(string place, int frames)
        {
            Game.TakeSave(save);
            Game.Start();
            Game.ClearScreen();
            var held = PlayUpTo(place);
            Game.Frames(frames);
            // Read before the restart, which would hide it: the sailing is over once the game is
            // loaded and has left the first chapter.
            var isOnTheWay = !Game.IsLoaded || Game.Content.currentStageId == "mg_stage001";
            Game.Restart(kill: kill);

            var hasSailed = Game.Content.currentStageId == "mg_stage002";
            // Either the next chapter has been reached, or the old one can still be ended; in
            // between, the chapter would be lost.
            Assert.True(hasSailed || Game.Stage.CanAscend, $"{place} + {frames}");
            // What was won is kept, but for a power cut.
            Assert.True(hasSailed || kill || place == "game", $"{place} + {frames}");
            // Place and frames stand on both sides so that a failure names them. The held Nuts are
            // owed only if the ship has sailed; otherwise the balance must be as it was.
            Assert.Equal((place, frames, nuts + (hasSailed ? held : 0)), (place, frames, Game.Balance(Nuts)));
            if (hasSailed) sailed++;
            Game.Close();
            return isOnTheWay;
        }
    }

    [Fact]
    public void Who_leaves_when_the_time_is_up_has_won_the_hamper()
    {
        ReachTheEndOf("mg_stage001");
        var nuts = Game.Balance(Nuts);
        CastOff();
        StartTapping();
        TapUntilTimeIsUp(15);
        // The result is settled when time is up, so the restart must lead to the next chapter with
        // the hamper paid, although no panel after the game was seen.
        Game.Restart();
        Assert.Equal("mg_stage002", Game.Content.currentStageId);
        Assert.True(Game.Balance(Nuts) > nuts);
    }

    [Fact]
    public void Who_leaves_as_the_second_game_of_a_run_opens_has_still_to_play_it()
    {
        ReachTheEndOf("mg_stage001");
        CastOff();
        StartTapping();
        // Slowly enough for the time to run out.
        TapUntilTimeIsUp(2);
        TakeTheHamper();
        Game.Escape();
        GoOnToTheSummary();
        Game.Click("UI/EndEpisodePanel/SailOn");
        Game.WaitUntil(() => Game.Content.currentStageId == "mg_stage002");
        Game.WaitForLoad();
        Game.ClearScreen();
        ClaimJobsUntil(() => Game.Stage.CanAscend);
        CastOff();
        while (!TappingView.IsRunning) Game.Frames(1);
        // Restarted at the first frame of the second game. The finished game of the chapter before
        // must not count for this one, so the chapter has to stay.
        Game.Restart();
        Assert.Equal("mg_stage002", Game.Content.currentStageId);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Who_had_met_the_end_of_a_chapter_can_cast_off_though_it_asks_for_more_jobs_now(bool hadMetIt)
    {
        Game.StartAt();
        ClaimJobsUntil(() => Game.Stage.stageSavedData.GetNumberOfCompletedGoals() == 7);
        // Marks the cutscene as seen, which stands for a player who had met the end of the chapter
        // with fewer jobs. The seven claimed jobs are the same in both cases, so the key depends
        // on this mark alone.
        if (hadMetIt) QvPlayerPrefs.SetString(Utils.Prefs.CutscenesViewedKey, "EP001_FTU_CastOff");
        Game.Restart();
        Game.ClearScreen();
        Assert.Equal(hadMetIt, Game.Sees("UI/Episode/CastOff"));
        if (!hadMetIt) return;
        Game.Picture("cast-off-early");
        // Seeing the key is not enough: casting off has to open the game and let it start.
        PlayUpTo("game");
    }

    [Fact]
    public void The_lesson_that_calls_the_list_done_stands_below_a_full_count()
    {
        Game.StartAt();
        var jobs = Game.Stage.stageData.numberOfGoalsRequired;
        ClaimJobsUntil(() => Game.Stage.stageSavedData.GetNumberOfCompletedGoals() == jobs - 1);
        // Single holds that one job is left, so claiming it must fill the count.
        var last = Jobs.Single();
        Finish(last);
        Game.Stage.ClaimGoal(last);
        Game.Get<IStorySequenceService>().QueueSequence(Assets.Load<StorySequence.StorySequenceScript>("stories/chapter-1/EP001_FTU_CastOff")!);
        Game.WaitUntil(() => Panel<StorySequencePanel>().IsDisplayingFtueCutscene);
        Game.WaitUntil(() => Sight.Texts.Contains($"{jobs}/{jobs}"), 5);
        // Checked after the count is full, as the lesson has to be still open at that moment and
        // not already closed.
        Assert.True(Panel<StorySequencePanel>().IsActive);
        Game.Picture("cast-off-lesson");
    }

    [Fact]
    public void A_newcomer_who_was_greeted_before_a_power_cut_is_paid_once_and_holds_nothing_up()
    {
        ReachTheEndOf("mg_stage004");
        // Makes every character new to the player, so whoever is in the hamper has to be greeted.
        foreach (var card in AllCards.Where(card => card.IsCharacter())) card.SetObtained(false);
        var before = Cards();
        PlayUpTo("hamper");
        Game.Escape();
        Await<CharacterObtainedPanel>();
        // Writes the save while the greeting is open and waits for it, so the kill keeps exactly
        // this halfway state.
        Game.Get<SerializationService>().SaveAndWait();
        Game.Restart(kill: true);
        Game.ClearScreen();
        // The greeting alone must not have paid the card.
        Assert.Equal(before, Cards());

        PlayUpTo("summary");
        var held = AllCards.Sum(card => Held(card.instanceId));
        Game.Click("UI/EndEpisodePanel/SailOn");
        Game.WaitUntil(() => Game.Content.currentStageId == "mg_stage005");
        Game.WaitForLoad();
        // After the second attempt the cards have grown by one hamper, not by two.
        Assert.Equal(before + held, Cards());

        double Cards() => AllCards.Sum(card => card.Get());
    }

    /// <returns>The Nuts in the hamper.</returns>
    double PlayUpTo(string place)
    {
        // The chapter must be ready to be ended. Stops at the game, the hamper or the summary as
        // asked, while "sailing" goes on to end the chapter without waiting for the next. For
        // "game" it gives 0, as nothing has been won yet.
        CastOff();
        StartTapping();
        if (place == "game") return 0;
        TapUntilTimeIsUp(15);
        TakeTheHamper();
        // Read while the hamper is still closed, before Escape and the way to the summary.
        var held = Held(Nuts);
        if (place == "hamper") return held;
        Game.Escape();
        var summary = GoOnToTheSummary();
        if (place == "sailing") summary.EndEpisode();
        return held;
    }

    /// <summary>
    /// Looked up by the reward of the current chapter, so the scores it gives change when the ship
    /// sails on.
    /// </summary>
    AscensionRewardGroup[] Groups() =>
        Game.Get<IRewardService>().GetReward<IAscensionReward>(Game.Stage.stageData.ascensionRewardId)!.ascensionRewardData.ascensionRewardGroups;
}
