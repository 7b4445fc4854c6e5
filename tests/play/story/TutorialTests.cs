/*
 * Checks the rules around the tutorials in a running game, mostly by queueing a lesson and then
 * acting as an impatient, late or interrupted player. ReadFrame and FollowHand from the base class
 * follow the hand, and CloseCardsUntil clears what stands before an awaited story. Several tests
 * measure a control's place before a story covers it, then click there blindly to see whether the
 * click is heeded or swallowed. PointAt builds a lesson of its own for targets that need checking.
 */
using Engine.Core;
using StorySequence;
using Vantor.Implementation;
using static StorySequence.FTUHand;

namespace Tests.Story;

/// <summary>Checks what goes with the tutorials: the keys that are locked, the free nap, and targets that no story points at yet.</summary>
public class TutorialTests : StoryTest
{
    const string CatNap = "shrd_currency_timeskip_tier2", NapWords = "EP003_LI_Nap", NapTutorial = "EP003_FTU_TimeSkip";

    /// <summary>
    /// The order matters: it is the order in which the keys open, and the test takes the first few
    /// from it.
    /// </summary>
    static readonly string[] keys = ["Amount", "Footer/Store", "Header/Game/Add", "Footer/Crew", "Footer/Rooms", "Header/Premium/Add", "Header/Soft/Add"];

    [Fact]
    public void The_keys_open_one_by_one_as_jobs_are_claimed()
    {
        Game.StartAt();
        // Each row holds the chapter, the jobs claimed in it and the number of keys then open.
        // Rows run forward, as one game is played through them all. Jobs 4 and 6 of chapter 3 both
        // give 5 keys, and job 7 opens the last two together.
        foreach (var (chapter, jobs, open) in new[] { (1, 3, 0), (1, 4, 1), (2, 1, 1), (2, 2, 2), (2, 3, 3), (3, 2, 3), (3, 3, 4), (3, 4, 5), (3, 6, 5), (3, 7, 7), (4, 0, 7) })
        {
            Game.SkipTo($"mg_stage00{chapter}");
            ClaimJobsUntil(() => Game.Stage.stageSavedData.GetNumberOfCompletedGoals() == jobs);
            // Both sides keep the order of the list, so a key that opens too soon fails as surely
            // as one that stays shut. At (2, 3, 3) exactly Amount, Footer/Store and
            // Header/Game/Add can be clicked.
            Assert.Equal(keys.Take(open), keys.Where(key => Game.CanClick(key)));
        }
    }

    [Fact]
    public void A_late_second_click_on_what_the_hand_shows_skips_no_words()
    {
        const string lesson = "EP002_FTU_Entrust";
        Game.StartAt("mg_stage002");
        Meet("mg_worker_01");
        ClaimJobsUntil(() => Game.CanClick("Footer/Store"));
        Game.Gain(Glints, 1000);
        Service.QueueSequence(Script(lesson));
        WaitForStory(lesson);
        while (Game.TopPanel is not GeneratorAutomationPanel) ReadFrame();
        var hand = FrameIndex;
        // The place is taken now, as following the hand presses this key and moves the lesson on.
        var spot = Sight.Middle(Game.WaitFor("Entrust", within: Panel<GeneratorAutomationPanel>().Object));
        ReadFrame();
        Game.Play(0.6);
        Game.ClickBlindly(spot);
        Game.Play(1);
        // The click 0.6 seconds after the real one must leave the words that follow the hand
        // standing. A click a second later is meant for them, and it ends the lesson.
        Assert.Equal((lesson, hand + 1), (Playing, FrameIndex));
        Game.ClickBlindly(spot);
        Game.Play(1);
        Assert.NotEqual(lesson, Playing);
    }

    [Fact]
    public void The_nap_is_given_once_also_when_its_tutorial_has_to_wait()
    {
        Game.StartAt("mg_stage003");
        Panel<GenericDialoguePanel>().Show();
        Service.QueueSequence(Script(NapTutorial));
        Assert.Equal("", Playing);
        Game.ClearScreen();
        // The tutorial has run after its wait and one nap is there, so neither the request nor the
        // later start gave a second.
        Assert.Equal((NapTutorial, 1), (Stories.LastScriptName, Game.Balance(CatNap)));
    }

    /// <summary>
    /// Each row names the story that is cut off, the lesson that must return, and the naps owned at
    /// the cut. The words come before the nap is given, hence 0, while its tutorial has already
    /// given it, hence 1. With null nothing returns.
    /// </summary>
    [Theory]
    [InlineData(NapWords, NapTutorial, 0)]
    [InlineData(NapTutorial, NapTutorial, 1)]
    [InlineData("EP003_FTU_Jar", "EP003_FTU_Jar", 0)]
    [InlineData("EP004_EXP_Goose", null, 0)]
    public void A_lesson_that_was_cut_off_comes_back_until_it_is_done_and_gives_its_nap_once(string cutOff, string? lesson, int naps)
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.ClearScreen();
        Game.SkipsStories = false;
        var chapter = ((StorySequenceService)Service).activeSequenceCollectionData!;
        // The record is emptied and every other story of the chapter is marked as done, so that
        // after the restart just the two under test can come.
        chapter.savedData!.Reset();
        foreach (var other in chapter.activators.Select(story => story.storySequenceId).Except([cutOff, lesson])) chapter.savedData.AddCompletedSequence(other!);
        Game.Restart();
        // The first round ends with an ordinary restart and the second with a kill. Only the first
        // queues the story, so in the second it has to come back by itself. The number of naps
        // must be the same both times, which shows that the return gives no second one.
        foreach (var kill in new[] { false, true })
        {
            if (!kill) Service.QueueSequence(Script(cutOff));
            CloseCardsUntil(() => Playing == cutOff);
            Assert.Equal(naps, Game.Balance(CatNap));
            Game.Get<SerializationService>().SaveAndWait();
            Game.Restart(kill: kill);
            // A story without a lesson ends the test after the first restart, once it is clear
            // that it hasn't been shown again.
            if (lesson is not null) continue;
            Game.ClearScreen();
            Assert.NotEqual(cutOff, Stories.LastScriptName);
            return;
        }
        CloseCardsUntil(() => Playing == cutOff);
        // Where the cut story just leads to the lesson, it is read first and the lesson has to
        // follow. Where they are the same, it is read once, below.
        if (cutOff != lesson) Read(cutOff);
        CloseCardsUntil(() => Playing == lesson);
        Read(lesson!);
        Game.Restart();
        Game.ClearScreen();
        Assert.NotEqual(lesson, Stories.LastScriptName);
        // The finished lesson has used up its nap, and the last restart hasn't given another.
        Assert.Equal(0, Game.Balance(CatNap));
    }

    [Fact]
    public void Nan_does_not_speak_of_naps_to_somebody_who_is_entrusting_a_room_but_after_the_next_story()
    {
        Game.StartAt("mg_stage003");
        Open(Rooms[0]);
        Press(Rooms[0], "Entrust");
        Await<GeneratorAutomationPanel>();
        Service.QueueSequence(Script(NapWords));
        Game.ClearScreen();
        // Behind the open panel the words are dropped and not kept in the queue, and they don't
        // count as viewed either. That leaves them free to come later.
        Assert.False(Service.IsBusy || CutscenePrefHandler.WasViewed(NapWords));
        Service.QueueSequence(Script("EP003_S03_Tock"));
        Read("EP003_S03_Tock");
        // Nobody queues the words again: the end of the other story has to bring them.
        Read(NapWords);
    }

    [Fact]
    public void Who_closes_the_screen_of_a_lesson_is_not_kept_waiting_for_its_other_hands()
    {
        const string lesson = "EP003_FTU_Jar";
        Game.StartAt("mg_stage003");
        Service.QueueSequence(Script(lesson));
        WaitForStory(lesson);
        while (!Frame.FTUHand) ReadFrame();
        // Follows the first hand, which opens the store. Closing the store takes away what the
        // later hands would point at, so the lesson must end within two seconds.
        ReadFrame();
        Await<StorePanel>().Close();
        Game.WaitUntil(() => Playing == "", 2);
    }

    [Fact]
    public void One_click_too_many_at_the_end_of_a_story_presses_nothing()
    {
        Game.StartAt("mg_stage003");
        // Measured before the story covers the key. The same spot is used for the click that must
        // be swallowed and for the one that must work.
        var gear = Sight.Middle(Game.WaitFor("Footer/Settings"));
        Service.QueueSequence(Script("EP003_S03_Tock"));
        Read("EP003_S03_Tock");
        Game.Play(0.3);
        Game.ClickBlindly(gear);
        Game.Play(0.5);
        Assert.Null(Game.TopPanel);
        // About 0.8 seconds after the end the click counts again. This also proves that the
        // earlier one was aimed at a working key.
        Game.ClickAt(gear);
        Await<SettingsPanel>();
    }

    [Fact]
    public void Who_clicks_the_key_of_a_lesson_once_a_second_is_heeded()
    {
        const string lesson = "EP003_FTU_Jar";
        Game.StartAt("mg_stage003");
        var key = Sight.Middle(Game.WaitFor("Footer/Store"));
        Service.QueueSequence(Script(lesson));
        WaitForStory(lesson);
        var clicks = 0;
        // The limit of 10 lies above the accepted range, so a lesson that heeds no click fails at
        // the assertion and doesn't loop for ever.
        for (; Game.TopPanel is not StorePanel && clicks < 10; clicks++)
        {
            Game.ClickBlindly(key);
            Game.Frames(57);
        }
        // Two pages, which are finished and then turned, and the key.
        Assert.InRange(clicks, 3, 6);
    }

    [Fact]
    public void The_hand_scrolls_to_cards_and_finds_them()
    {
        Game.StartAt("mg_stage004");
        Meet("mg_worker_01");
        foreach (var room in Rooms) Open(room);

        // The first target opens the list and the second lies on a card in it. The name of the
        // view around the control tells whether the hand found the right card.
        Assert.Equal("Pim", PointAt(HandTarget.Characters, HandTarget.Character_Collection_Automater).InParents<CollectionView>()!.CurrencyName);
        foreach (var (target, room) in new[]
        {
            (HandTarget.Generator_Collection_Zero_Upgrade, "Galley"), (HandTarget.Generator_Collection_One_ViewAll, "Mending Loft"),
            (HandTarget.Generator_Collection_Two_ViewAll, "Boiler Room"), (HandTarget.Generator_Collection_Driveheart_Upgrade, "Boiler Room"),
        })
            Assert.Equal(room, PointAt(HandTarget.Generators, target).InParents<TrainingSimulationView>()!.GeneratorName);
    }

    [Fact]
    public void The_hand_scrolls_to_what_is_in_the_store()
    {
        Game.StartAt("mg_stage003");
        foreach (var card in new[] { "mg_worker_01", "mg_worker_02", "mg_worker_04", "mg_worker_05" }) Meet(card);
        Game.Gain(Nuts, 1000);
        Game.SkipTo("mg_stage004");
        PointAt(HandTarget.Store, HandTarget.Store_Character_Two, HandTarget.Store_Character_Confirm);
        // The hand's last click confirmed the purchase, so fewer nuts are left than were given.
        Assert.True(Game.Balance(Nuts) < 1000);
        Game.SkipTo("mg_stage005");
        foreach (var (target, name) in new[] { (HandTarget.Store_Crate_Epic, "Grand Trunk"), (HandTarget.Store_Currency_Soft_Two, "Bucket of Nuts") })
            Assert.Contains(name, PointAt(HandTarget.Store, target).InChildren<Engine.Controls.Label>(inactive: true).Select(label => label.Text));
    }

    /// <summary>Follows a tutorial of nothing but hands.</summary>
    /// <returns>The last control.</returns>
    Transform PointAt(params HandTarget[] targets)
    {
        // The script is made in memory and isn't among the assets, so any row of targets can be
        // tried. Each hand forces its click, and FollowHand compares that with the live hand.
        Service.QueueSequence(new StorySequenceScript
        {
            Name = "TEST_FTU_Hands", storySequenceType = StorySequenceType.FTU,
            ConcreteFrames = [.. targets.Select(target =>
                new StorySequenceFrame { FTUHand = true, FTUHandTarget = target, FTUHandOrientation = HandOrientation.PointDown, FTUHandForceInteraction = true })],
        });
        WaitForStory("TEST_FTU_Hands");
        while (FrameIndex < targets.Length - 1) ReadFrame();
        // The last control is kept before its frame is read, because the click ends the lesson and
        // the hand then lets go of its target.
        Game.WaitUntil(() => Hand.OriginalTarget != null, what: $"{targets[^1]}");
        var control = Hand.OriginalTarget!;
        ReadFrame();
        Game.ClearScreen();
        return control;
    }

    [Fact]
    public void Only_a_developer_can_skip_a_story()
    {
        Game.Start();
        Game.Play(3);
        // After three seconds the opening story has had time to show its keys, and Skip may not be
        // among them.
        Assert.False(Game.Sees("Words/Skip"));
        Game.Close();

        using var debugged = new Game { Debug = true };
        debugged.Start();
        debugged.WaitFor("EP001_S01_TheKey   2/7");
        debugged.Picture("skip");
        // Skipping from the second of seven frames must end the whole story, so the title card has
        // two seconds to appear.
        debugged.Click("Words/Skip");
        debugged.WaitFor<EpisodeTitlePanel>(2);
    }
}
