/*
 * Checks how the view travels to a newcomer's room and back. Greet brings the game to the moment
 * when the world begins to show the place, and the tests then wait, click or drag and compare the
 * height of the view with the one noted before. That height must be noted after the rooms are
 * opened, as Press moves the view.
 */
namespace Tests.World;

/// <summary>The world shows where somebody new has their place, for which the player has not asked.</summary>
public class WelcomeTests : WorldTest
{
    void Greet(string card)
    {
        Meet(card);
        Game.Click("UI/ObtainedPanel/Welcome", Game.WaitFor<CharacterObtainedPanel>().Object);
        var story = Game.WaitFor<StorySequencePanel>();
        while (Game.TopPanel is StorySequencePanel)
        {
            story.HandleNextFrameClicked();
            Game.Play(0.1);
        }
        // The story has to be stepped through first. Returning only once the focus runs lets
        // callers wait for its end without passing too early.
        Game.WaitUntil(() => WorldFocus.IsAnyRunning);
    }

    /// <summary>The Boiler Room is not in the first chapter, and closed or open in the second.</summary>
    [Theory]
    [InlineData("mg_stage001", 1, false), InlineData("mg_stage001", 1, true)]
    [InlineData("mg_stage002", 1, false), InlineData("mg_stage002", 4, false)]
    public void The_view_comes_back_to_the_rooms_at_work(string chapter, int rooms, bool skips)
    {
        Game.StartAt(chapter);
        for (var room = 0; room < rooms; room++) Open(Rooms[room]);
        Pan.MoveCameraToDefaultPosition();
        var home = Pan.Point;
        Greet("mg_worker_04");
        Game.Play(0.7);
        Assert.True(Pan.Point.Y > home.Y + 1);
        if (skips) Game.ClickAt(new(540, 960));
        Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
        Game.Play(0.8);
        Game.Picture($"welcomed-{chapter}-{rooms}");
        Assert.Equal(home.Y, Pan.Point.Y, 0.01f);
    }

    [Fact]
    public void Who_drags_on_the_way_back_goes_where_they_like()
    {
        Game.StartAt();
        Open(Rooms[0]);
        Pan.MoveCameraToDefaultPosition();
        var home = Pan.Point;
        Greet("mg_worker_04");
        Game.WaitUntil(() => !WorldFocus.IsAnyRunning);
        // The focus has ended but the view is still returning, so the drag must cancel the rest of
        // the way.
        Game.Drag(new(540, 1100), new(540, 800));
        Game.Play(2);
        Assert.True(Pan.Point.Y > home.Y + 1);
    }
}
