/*
 * Drives the story service in the running game and checks which stories reach their end, in what
 * order and how often. Listen subscribes to the completed action and writes each script's id to
 * completed, which most tests compare with the names they expect. Queue hands scripts to the
 * service, and Read, from the base class, plays them as a player would. After a restart Listen has
 * to be called again before anything is recorded.
 */
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Tests.Story;

/// <summary>Stories come one at a time, once, and survive what happens around them.</summary>
public class StoryServiceTests : StoryTest
{
    const string First = "INT_worker_07", Second = "INT_worker_10", Third = "INT_worker_03";

    /// <summary>
    /// Survives Game.Restart, so it adds up over several runs of the game. The test framework makes
    /// a new object for each case, so it starts empty.
    /// </summary>
    readonly List<string> completed = [];

    void Start(string stage = "mg_stage001")
    {
        Game.StartAt(stage);
        Listen();
    }

    void Listen() => Game.Get<IActionService>().Subscribe<StorySequenceCompletedAction>(action => completed.Add(action.sequenceScript.id));

    void Queue(params string[] names)
    {
        foreach (var name in names) Service.QueueSequence(Script(name));
    }

    static string[] Music => [.. Scenes.Find<Nerith.StorySequencePlayer>()!.InChildren<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name)];

    [Fact]
    public void They_play_in_order_each_once_and_each_with_its_music()
    {
        Start();
        // Both are asked for twice, yet two completions are expected and not four: a story that
        // already plays or waits isn't queued again.
        Queue(First, Second, First, Second);
        Read(First);
        Game.Play(2);
        // Two seconds into the change there must be one source playing, so the music of the first
        // story doesn't run on under the second.
        Assert.Equal(["music_story"], Music);
        Read(Second);
        Game.Play(2);
        Assert.Equal([First, Second], completed);
        Assert.False(Service.IsBusy);
        Assert.Empty(Music);
        Assert.Empty(Scenes.FindAll<StorySequenceSet2D>());
    }

    [Fact]
    public void One_that_is_asked_for_as_another_ends_does_not_lose_those_that_wait()
    {
        Start();
        // Asks for a third story at the very moment the first one's panel hides. The expected
        // order puts Third before Second, which was asked for earlier and must still come.
        PanelManager.onPanelHidden += _ => { if (Stories.LastScriptName == First) Queue(Third); };
        Queue(First, Second);
        foreach (var name in new[] { First, Third, Second }) Read(name);
        Assert.Equal([First, Third, Second], completed);
    }

    [Fact]
    public void The_game_can_be_closed_while_one_waits_for_the_world()
    {
        Start();
        Open(Rooms[0]);
        Improve("mg_card_generator01");
        // Makes sure that the story really has to wait when the game closes. Without this check
        // the test could pass without meeting its case. Closing without an exception is the
        // result.
        Assert.True(WorldFocus.IsAnyRunning);
        Queue(First);
        Game.Close();
    }

    [Fact]
    public void One_that_fails_to_start_or_is_missing_makes_way_for_the_next()
    {
        LoggedErrors.Expect("Multiple IActorData's found with same name: pim", "Script not found.");
        Start();
        var pim = Assets.Load<ActorDataAsset>("staging/actors/pim")!;
        var broken = new StorySequenceScript { Name = "broken", ConcreteFrames = [new()] };
        // The asset and its clone put two actors of the same name into one frame, which brings the
        // first expected error. The null script brings the second.
        broken.ConcreteFrames[0].SetBlocking([new() { ActorDataAsset = pim }, new() { ActorDataAsset = EngineObject.Clone(pim) }]);
        Queue(First);
        Service.QueueSequence(broken);
        Service.QueueSequence(null);
        Queue(Second);
        Read(First);
        Read(Second);
        Assert.Equal([First, Second], completed);
    }

    [Fact]
    public void Clicks_that_were_meant_for_the_game_turn_no_page_and_clicking_past_a_beat_skips_no_later_line()
    {
        Start();
        Queue("EP001_S01_TheKey");
        // This click comes as the story appears and must be ignored, so a second later the first
        // frame still stands.
        Game.ClickAt(new(540, 960));
        Game.Play(1);
        Assert.Equal(0, FrameIndex);
        Assert.False(Game.Sees("Words/Next"));
        // Now the click does end the beat. Four seconds later the index must be 1 and not 2, so
        // the time left over from the beat may not turn the next page.
        Game.ClickAt(new(540, 960));
        Game.Play(4);
        Assert.Equal(1, FrameIndex);
    }

    [Fact]
    public void A_story_outlives_its_stage_and_leaves_the_next_one_its_set()
    {
        Start();
        Queue(First, Second);
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
        Read(First);
        CloseCardsUntil(() => Playing == Second);
        Game.Play(0.5);
        // Single fails if the set of the first story is still there beside that of the second, or
        // if both are gone.
        Assert.Equal("mainspring", Scenes.FindAll<StorySequenceSet2D>().Single().Name);
        Read(Second);
        Assert.Equal([First, Second], completed);
    }

    [Fact]
    public void One_that_ends_between_two_stages_still_tells_of_its_end()
    {
        Start();
        Queue(First);
        Game.Get<IStartup>().SwitchStage();
        // Waits for the gap in which the old stage's collection is gone, then ends the story
        // inside it. Advancing by the full number of frames passes the last one from wherever the
        // story stands.
        Game.WaitUntil(() => ((StorySequenceService)Service).activeSequenceCollectionData is null);
        Stories.StorySequencePlayer!.AdvanceFrame(Stories.Script!.Frames.Length);
        Assert.Equal([First], completed);
    }

    [Fact]
    public void Clearing_the_screen_leaves_a_story_alone_and_a_message_comes_in_front_of_it()
    {
        Start();
        Queue(First);
        PanelManager.Instance!.CloseAllPanels();
        PanelManager.Instance.ClearPanels(null);
        var popup = PanelManager.Instance.GetPanel<QuitPanel>()!;
        popup.ShowIgnoreQueue();
        Game.Play(0.5);
        // While the message is up, neither story camera may draw. After Escape the story has to be
        // readable to its end.
        Assert.DoesNotContain(Camera.Active, camera => camera.Depth is CameraDepths.Story or CameraDepths.StoryWords);
        Game.Escape();
        Game.Play(0.5);
        Read(First);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_scene_that_the_end_of_the_program_cut_short_comes_again_once(bool kill)
    {
        const string showing = "EP001_S01_TheKey", waiting = "EP001_S03_TornLabel";
        Game.Start();
        Queue("EP001_LI_Welcome", waiting);
        // For a kill the state is saved by hand first. The other case leaves the saving to an
        // ordinary restart.
        if (kill) Game.Get<Vantor.Implementation.SerializationService>().SaveAndWait();
        Game.Restart(kill: kill);
        Listen();
        Game.ClearScreen();
        // The new game brought the first scene by itself. The welcome line was queued too but
        // isn't expected to return.
        Assert.Equal([showing, waiting, "EP001_FTU_Galley"], completed);
        Game.Restart();
        Assert.False(Service.IsBusy);
    }

    [Fact]
    public void A_new_room_shows_its_card_and_then_its_story()
    {
        Game.Start();
        Game.ClearScreen();
        Game.Gain(Glints, 100_000);
        for (var i = 0; i < 3; i++)
        {
            Press(Rooms[i], "Buy");
            Game.WaitFor<NewSimulationPanel>();
            Assert.Equal("", Playing);
            Game.Click("UI/NewSimulationPanel/Confirm");
            // The screen isn't cleared after the third card, as that would also clear away the
            // scenes that are read next.
            if (i < 2) Game.ClearScreen();
        }
        // The job that brings this scene is still unclaimed.
        Read("EP001_S02_Echoes");
        WaitForStory("EP001_S03_TornLabel");
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Scenes_come_in_order_and_once_also_when_rooms_are_opened_backwards_and_jobs_left_to_the_end(int chapter)
    {
        // A later chapter is entered from the one before, so that its opening scene is counted:
        // chapter 3 starts at mg_stage002 and skips on. Chapter 1 has none before it and begins as
        // a new game.
        if (chapter > 1) Start($"mg_stage00{chapter - 1}");
        else
        {
            Game.Start();
            Listen();
        }
        Game.SkipsStories = false;
        if (chapter > 1) Game.SkipTo($"mg_stage00{chapter}");
        Game.ClearScreen();
        foreach (var room in Rooms.Reverse()) Open(room);
        ClaimJobsUntil(() => Game.Stage.CanAscend);
        var prefix = $"EP00{chapter}_S";
        // Comparing whole sequences finds a scene that is missing, repeated or out of order.
        // Scenes of other chapters are filtered out on both sides.
        Assert.Equal(TheScenes.Where(id => id.StartsWith(prefix)), completed.Where(id => id.StartsWith(prefix)));
    }

    [Theory]
    [InlineData("mg_stage001", "Second-Hand Star", "EP002_S01_Jumble")]
    [InlineData("mg_stage002", "Return to Sender", "EP003_S01_Returned")]
    public void A_chapter_opens_with_its_card_and_then_its_scene_also_when_that_was_left(string before, string title, string scene)
    {
        Game.StartAt(before);
        Game.SkipsStories = false;
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
        Game.WaitFor(title);
        Game.Play(2);
        Game.Picture($"title-{scene}");
        Game.ClickAt(new(540, 960));
        WaitForStory(scene);
        Assert.True(Nerith.FTUHand.IsFtuGoalComplete(StorySequence.FTUHand.HandTarget.EpisodeEnd_Confirm));

        Game.Restart();
        Listen();
        Assert.IsType<EpisodeTitlePanel>(Game.TopPanel);
        Game.ClearScreen();
        Game.Restart();
        Listen();
        Game.ClearScreen();
        // The scene was left unread before the first restart, so it comes once there. The second
        // restart must add nothing to the list.
        Assert.Equal([scene], completed);
    }
}
