/*
 * Checks that cards, stories and camera moves take turns. Note runs at each frame and writes down
 * what holds the screen, and the tests compare that list with the order they expect. Greet plays
 * one newcomer's share, from the card to the end of the story, and can put something in the way
 * while the story is showing.
 */
namespace Tests.Story;

/// <summary>What is worth seeing comes one after the other, and each has the screen to itself.</summary>
public class GoodMomentTests : StoryTest
{
    const string World = "the world", Gus = "mg_worker_03", Fern = "mg_worker_06";

    readonly List<string> moments = [];

    void Note()
    {
        // Frames also pass while the game loads or is closed, when there is nothing to ask for a
        // panel.
        if (!Game.IsRunning || !Game.IsLoaded) return;
        var open = Game.TopPanel;
        if (WorldFocus.IsAnyRunning) Assert.Null(open);
        // The world comes first, then a story's name, then the type of the open panel. A moment
        // that lasts many frames is noted once, and frames with nothing to see add nothing.
        var moment = WorldFocus.IsAnyRunning ? World : Playing.Length > 0 ? Playing : open?.GetType().Name;
        if (moment is not null && moments.LastOrDefault() != moment) moments.Add(moment);
    }

    void Greet(string story, Action? meanwhile = null)
    {
        var card = Game.WaitFor<CurrencyObtainedPanel>();
        Game.Play(0.4);
        Game.Click("UI/ObtainedPanel/Welcome", card.Object);
        WaitForStory(story);
        meanwhile?.Invoke();
        Read(story);
    }

    [Fact]
    public void Each_newcomer_has_a_card_a_story_and_a_welcome_and_the_next_scene_waits_for_all_of_them()
    {
        Game.StartAt("mg_stage005");
        Open(Rooms[1]);
        Game.ClearScreen();
        // Noting starts only after the screen is cleared, so the cards of the room that was just
        // opened stay out of the list.
        Game.Framed += Note;
        Game.Gain(Gus, 1);
        Game.Gain(Fern, 1);
        // The scene is queued before either newcomer is greeted, yet it has to come last.
        Service.QueueSequence(Script("EP005_S03_Spoon"));
        Greet("INT_worker_03");
        Greet("INT_worker_06");
        Read("EP005_S03_Spoon");
        Assert.Equal(
            [nameof(CharacterObtainedPanel), "INT_worker_03", World, nameof(CharacterObtainedPanel), "INT_worker_06", World, "EP005_S03_Spoon"], moments);
    }

    [Fact]
    public void Nobody_speaks_over_a_panel_that_the_player_has_opened()
    {
        Game.StartAt("mg_stage004");
        Game.Click("Footer/Crew");
        var crew = Game.WaitFor<CharacterCollectionBasePanel>();
        foreach (var story in new[] { "EP004_S02_Leaning", "EP004_EXP_Goose" }) Service.QueueSequence(Script(story));
        // Two seconds give a queued story time to push in. It may start only when the crew's panel
        // is closed, and then both come in the order they were queued.
        Game.Play(2);
        Assert.Same(crew, Game.TopPanel);
        Game.Escape();
        Read("EP004_S02_Leaning");
        Read("EP004_EXP_Goose");
    }

    /// <summary>One has a room, one waits on the bridge, and one is a pet.</summary>
    [Theory, InlineData(Gus, "INT_worker_03"), InlineData("mg_worker_09", "INT_worker_09"), InlineData("mg_upgradeable_col_01", "INT_col_01")]
    public void Nobody_is_welcomed_behind_a_panel_that_has_waited_for_their_story(string newcomer, string story)
    {
        Game.StartAt("mg_stage005");
        Open(Rooms[1]);
        Game.ClearScreen();
        Game.Framed += Note;
        Game.Gain(newcomer, 1);
        // The panel is shown while the story still runs, so it is what remains when the story
        // ends. The camera's welcome must wait until it is closed.
        Greet(story, () => Panel<GenericDialoguePanel>().Show());
        Game.Play(2);
        Game.WaitFor<GenericDialoguePanel>().Close();
        Game.WaitUntil(() => moments[^1] == World);
        // The first moment is the newcomer's card, which is left out so that one expectation
        // serves all three cases.
        Assert.Equal([story, nameof(GenericDialoguePanel), World], moments[1..]);
    }
}
