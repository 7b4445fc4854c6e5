/*
 * Checks when a lesson returns, waits or stays away, depending on what the player has done without
 * it. Forget rewrites the chapter's record so that a single lesson counts as unseen, and Return
 * restarts the game and reads on to the frame where the hand appears. The remaining tests queue
 * lessons themselves or let the chapter bring them, and try Escape at chosen moments.
 */
namespace Tests.Story;

/// <summary>A lesson that the player left stays away while the game runs, and until then the player may learn it alone.</summary>
public class LeftLessonTests : StoryTest
{
    /// <summary>Leaves the chapter as if this one alone of its stories had not been seen.</summary>
    void Forget(string lesson)
    {
        // The record is emptied and then filled with all the chapter's other stories. Several
        // activators can name the same story, hence Distinct. Stories must be allowed again at the
        // end, or the forgotten lesson could not play.
        var chapter = ((StorySequenceService)Service).activeSequenceCollectionData!;
        chapter.savedData!.Reset();
        foreach (var other in chapter.activators.Select(story => story.storySequenceId).Where(id => id != lesson).Distinct()) chapter.savedData.AddCompletedSequence(other);
        Game.SkipsStories = false;
    }

    void Return(string lesson)
    {
        Game.Restart();
        CloseCardsUntil(() => Playing == lesson);
        while (!Frame.FTUHand) ReadFrame();
    }

    [Fact]
    public void One_that_was_lost_long_ago_comes_back_until_the_player_has_done_alone_what_it_asks_for()
    {
        const string lesson = "EP002_FTU_Handful";
        Game.StartAt("mg_stage002");
        Open(Rooms[0]);
        Game.ClearScreen();
        Forget(lesson);
        Return(lesson);
        // Leaving without having done anything must not count as learning, so the next Return has
        // to find the lesson again.
        Game.Escape();
        Assert.Equal("", Playing);

        Return(lesson);
        // One click alone is only part of what the lesson asks for: it comes back, but at index 2.
        // After the second click it must not come back.
        LeaveAndClickTheSwitch();
        Game.Restart();
        CloseCardsUntil(() => Playing == lesson);
        Assert.Equal(2, FrameIndex);
        while (!Frame.FTUHand) ReadFrame();
        LeaveAndClickTheSwitch();
        Game.Restart();
        Game.ClearScreen();
        Assert.NotEqual(lesson, Stories.LastScriptName);

        void LeaveAndClickTheSwitch()
        {
            Game.Escape();
            Game.ClearScreen();
            Game.Click("Amount");
        }
    }

    [Fact]
    public void One_about_a_room_waits_until_that_can_be_seen()
    {
        const string lesson = "EP002_FTU_Handful";
        Game.StartAt("mg_stage002");
        Forget(lesson);
        Game.Restart();
        Game.ClearScreen();
        Game.Gain(Glints, 100);
        Utils.Prefs.SetGeneratorAcquisitionViewed(Rooms[0].Entity.staticDataId);
        Press(Rooms[0], "Buy");
        Game.Play(1);
        // One second after the purchase the room is still opening, and the lesson has to hold
        // back. It may start only when the opening is over, which the last check confirms.
        Assert.Equal((true, ""), (Rooms[0].OpensInSight, Playing));
        WaitForStory(lesson);
        Assert.False(Rooms[0].OpensInSight);
    }

    [Fact]
    public void Escape_closes_no_panel_that_the_hand_has_opened_but_answers_again_when_the_lesson_is_over()
    {
        const string entrusting = "EP002_FTU_Entrust", parcel = "EP002_FTU_Parcel";
        Game.StartAt("mg_stage002");
        Meet("mg_worker_01");
        ClaimJobsUntil(() => Game.CanClick("Footer/Store"));
        Game.Gain(Glints, 1000);
        Service.QueueSequence(Script(entrusting));
        WaitForStory(entrusting);
        while (Game.TopPanel is not GeneratorAutomationPanel) ReadFrame();
        // The hand has opened this panel and the lesson's next step happens in it. If Escape
        // closed it, the following ReadFrame could not entrust the room.
        Game.Escape();
        Game.Play(2);
        Assert.IsType<GeneratorAutomationPanel>(Game.TopPanel);
        ReadFrame();
        Assert.True(Rooms[0].Entity.IsAutomated());

        Game.ClearScreen();
        Service.QueueSequence(Script(parcel));
        WaitForStory(parcel);
        while (Game.TopPanel is not StorePanel) ReadFrame();
        Game.Escape();
        Assert.IsType<StorePanel>(Game.TopPanel);
        // Moving on by ten frames ends the lesson while the store stays open, so the next Escape
        // belongs to the player again and closes it.
        Stories.StorySequencePlayer!.AdvanceFrame(10);
        Game.Escape();
        Assert.Null(Game.TopPanel);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_has_found_the_newsreels_alone_is_not_taught_them(bool found)
    {
        Game.StartAt("mg_stage003");
        // Stories have to be switched on before the skip, so that those of the fourth chapter can
        // play.
        Game.SkipsStories = false;
        Game.SkipTo("mg_stage004");
        // Stands for a player who has used the boost before its lesson was due.
        if (found) ((IStandardContent)Game.Content).videoAdBoost!.Activate();
        List<string> taught = [];
        Game.Get<IActionService>().Subscribe<StorySequenceCompletedAction>(action => taught.Add(action.sequenceScript.id));
        Open(Rooms[0]);
        Finish(Jobs[0]);
        Game.Stage.ClaimGoal(Jobs[0]);
        Game.ClearScreen();
        // One check serves both cases: the lesson must be seen if the boost was not found, and
        // must be missing if it was.
        Assert.Equal(!found, taught.Contains("EP004_FTU_Newsreel"));
    }
}
