/*
 * Checks where the crew stand, how Pim and the Echoes visit rooms, and how the world presents an
 * improvement. Tests call Start first: it brings in the crew, restarts the game and begins to
 * record in playing whether effects are running. Veil, the alpha of the sprite on the camera,
 * tells whether a presentation is on, and Settle waits until it is clear. AssertWhole combines
 * both signs with the sorting layers of the rooms. Views fetched before a restart or a new chapter
 * are fetched again afterwards.
 */
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Tests.World;

/// <summary>Checks who stands where, and what the world presents.</summary>
public class LifeTests : WorldTest
{
    const string Pim = "mg_worker_01", Odile = "mg_worker_02", Bram = "mg_worker_04", GalleyCard = "mg_card_generator01";

    /// <summary>
    /// Holds one entry for each effects action since Start subscribed. The tests read a false as
    /// the end of a presentation, so a single false means that it ended exactly once.
    /// </summary>
    readonly List<bool> playing = [];

    /// <summary>
    /// Sorted by id, so that the order in which the views are found does not matter.
    /// </summary>
    static string[] InFrontRoom =>
        [.. Scenes.FindAll<WorldBridgeUpgradeableCurrencyView>().Where(view => view.IsDisplayed).Select(view => view.Entity.instanceId).Order()];

    void Start(params string[] crew)
    {
        Game.StartAt("mg_stage003");
        Array.ForEach(crew, Meet);
        Settle();
        // The restart makes the tests begin with a crew that is already known, rather than one
        // that has just been greeted. Subscribing comes last, so nothing from the greetings gets
        // into playing.
        Game.Restart();
        Settle();
        Game.Get<IActionService>().Subscribe<UpgradeableCurrencyVFXUpdatedAction>(action => playing.Add(action.Playing));
    }

    void Settle()
    {
        Game.ClearScreen();
        Game.WaitUntil(() => Veil == 0);
    }

    /// <summary>
    /// Single fails unless the camera carries exactly one sprite.
    /// </summary>
    static float Veil => Camera.Main!.InChildren<SpriteRenderer>().Single().Alpha;

    /// <summary>
    /// Needs at least one recorded action, since it reads the last entry of playing. Inactive
    /// renderers are checked too, because one left on another layer would show only later.
    /// </summary>
    void AssertWhole()
    {
        Assert.Equal(0, Veil);
        Assert.All(Rooms.SelectMany(room => room.InChildren<Renderer>(inactive: true)), drawn => Assert.Equal("Default", drawn.SortingLayerName));
        Assert.False(playing[^1]);
    }

    [Fact]
    public void Crew_wait_in_the_Front_Room_until_their_room_is_open_and_are_never_in_both()
    {
        Start(Pim, Odile, Bram);
        Assert.Equal([Pim, Odile, Bram], InFrontRoom);
        var boiler = Rooms[2];
        Assert.False(boiler.Simulation!.IsShowing(Bram));

        Open(boiler);
        Assert.Equal([Pim, Odile], InFrontRoom);
        Assert.True(boiler.Simulation.IsShowing(Bram));

        Game.Restart();
        Assert.Equal([Pim, Odile], InFrontRoom);
        Assert.True(Rooms[2].Simulation!.IsShowing(Bram));
        // In the next chapter the room is closed again, so Bram is back in front.
        Game.SkipTo(Game.Content.nextStageId!);
        Assert.Equal([Pim, Odile, Bram], InFrontRoom);
    }

    [Fact]
    public void Pim_visits_entrusted_rooms_in_turn()
    {
        Start(Pim, Bram);
        var pim = Scenes.Find<AutomationHandler>()!.Visitor!;
        foreach (var room in new[] { Rooms[0], Rooms[2] })
        {
            Open(room);
            // An open room alone brings no visit; it has to be entrusted first.
            Assert.False(pim.IsVisiting);
        }
        Entrust(Rooms[0]);
        Entrust(Rooms[2]);
        // Pim knows a room once it has paid by itself.
        Game.Play(21);
        // A visit that is already under way is let out, so that the three counted below are seen
        // from their start.
        Game.WaitUntil(() => !pim.IsVisiting);
        List<WorldGeneratorView> visited = [];
        for (var visit = 0; visit < 3; visit++)
        {
            Game.WaitUntil(() => pim.IsVisiting, 15);
            visited.Add(pim.InParents<WorldGeneratorView>()!);
            Game.Play(4);
            Game.Picture($"world-rounds-{visit}");
            Game.WaitUntil(() => !pim.IsVisiting);
        }
        // With two entrusted rooms the turns must go one, other, one.
        Assert.NotEqual(visited[0], visited[1]);
        Assert.Equal(visited[0], visited[2]);

        Game.WaitUntil(() => pim.IsVisiting, 15);
        // Pim is improved during a visit, and the presentation must have ended that visit within
        // 1.5 seconds.
        Improve(Pim);
        Game.Play(1.5);
        Game.Picture("world-rounds-presented");
        Assert.False(pim.IsVisiting);
    }

    [Fact]
    public void In_a_full_room_the_next_Echo_looks_round_and_goes_on()
    {
        Start();
        Game.Gain(Glints, 1e12);
        // One on each side of the ship.
        foreach (var room in Rooms[..2])
        {
            Open(room);
            for (var mark = 0; mark < 3; mark++) Press(room, "Buy");
        }
        Game.Play(1);
        // As long as a room had free places, the purchases above brought no visitor.
        Assert.Null(Scenes.Find<GeneratorUnitVisitor>());
        // From now on all places are taken.
        Game.Restart();
        Settle();
        foreach (var room in Rooms[..2])
        {
            Press(room, "Buy");
            Game.WaitUntil(() => Scenes.Find<GeneratorUnitVisitor>() is not null);
            var echo = Scenes.Find<GeneratorUnitVisitor>()!;
            Assert.Same(room, echo.InParents<WorldGeneratorView>());
            List<float> places = [echo.Transform.LocalPosition.X];
            var steps = 0;
            // The variable echo is not assigned again, so the loop ends only because a destroyed
            // object compares equal to null. The pattern "is not null" would skip that comparison
            // and never end here.
            for (Game.Frames(1); echo != null; Game.Frames(1))
            {
                // Movement since the last noted place: 0 means standing, and a negative value
                // means walking left, for which the figure must be flipped. From 0.50 to 0.48 the
                // way is -0.02, so FlipX has to be true.
                var way = echo.Transform.LocalPosition.X - places[^1];
                Assert.Equal(way == 0 ? "staticPose" : "walk", echo.Figure.Player.Playing(0)!.Clip.Name);
                if (way == 0) continue;
                Assert.Equal(way < 0, echo.Figure.FlipX);
                places.Add(echo.Transform.LocalPosition.X);
                if (steps++ == 150) Game.Picture($"visit-{room.GeneratorAlignment}");
            }
            // Places are local to the Echo's parent, so the same limits serve rooms on both sides
            // of the ship.
            Assert.InRange(places[0], -0.2, 0.4);
            Assert.True(places[^1] > 1, $"It was last seen at {places[^1]}.");
        }
    }

    [Fact]
    public void No_Echo_looks_in_where_Pim_is_serving()
    {
        Start(Pim);
        var galley = Rooms[0];
        Open(galley);
        Game.Gain(Glints, 1e12);
        for (var mark = 0; mark < 3; mark++) Press(galley, "Buy");
        Entrust(galley);
        Game.Restart();
        Settle();
        galley = Rooms[0];
        var pim = Scenes.Find<AutomationHandler>()!.Visitor!;
        // The same purchase is tried during a visit by Pim and after it, so only his presence can
        // account for the difference.
        foreach (var isServing in new[] { true, false })
        {
            Game.WaitUntil(() => pim.IsVisiting == isServing, 30);
            Press(galley, "Buy");
            Game.Play(1);
            Assert.Equal(isServing, Scenes.Find<GeneratorUnitVisitor>() is null);
        }
    }

    /// <summary>
    /// The second visit shows that the one cut short has left nothing behind that would keep a new
    /// Echo from coming.
    /// </summary>
    [Fact]
    public void A_new_chapter_in_the_middle_of_a_visit_is_none_to_the_next()
    {
        Start();
        Visit();
        Game.SkipTo(Game.Content.nextStageId!);
        Assert.Null(Scenes.Find<GeneratorUnitVisitor>());
        Visit();

        void Visit()
        {
            Scenes.Find<GeneratorUnitVisits>()!.Expect(Rooms[0].Simulation!.HoloCrewController, new());
            Game.WaitUntil(() => Scenes.Find<GeneratorUnitVisitor>() is not null);
            Game.Play(1.5);
        }
    }

    [Fact]
    public void Two_improvements_at_once_are_one_presentation_that_ends_with_the_later()
    {
        Start(Bram);
        Open(Rooms[0]);
        Open(Rooms[2]);
        Game.Play(2);
        Improve(Bram);
        Improve(GalleyCard);
        // After 3 seconds the new level is in place, but the veil is still up and no end has been
        // recorded. After 6 seconds everything is clear, with one false for both improvements.
        Game.Play(3);
        Game.Picture("world-presentation");
        Assert.Equal(2, Rooms[0].Simulation!.CurrentGeneratorLevel);
        Assert.True(Veil > 0.5);
        Assert.DoesNotContain(false, playing);
        Game.Play(3);
        AssertWhole();
        Assert.Single(playing, false);
    }

    [Theory]
    [InlineData(GalleyCard, 0.1)]
    [InlineData(GalleyCard, 2.15)]
    [InlineData(Pim, 1)]
    public void A_new_chapter_in_the_middle_of_a_presentation_leaves_the_interface_whole(string card, double after)
    {
        Start(Pim);
        Open(Rooms[0]);
        Improve(card);
        Game.Play(after);
        // Makes sure that the chosen moment really lies within the presentation; otherwise the
        // test would prove nothing.
        Assert.True(Veil > 0);
        Game.SkipTo(Game.Content.nextStageId!);
        AssertWhole();
        // Whatever the old chapter still had pending gets time to run, and it must not report a
        // second end.
        Game.Play(5);
        Assert.Single(playing, false);
        Press(Rooms[0], "Buy");
    }

    [Fact]
    public void The_game_can_be_left_in_the_middle_of_a_presentation()
    {
        Start(Pim);
        Open(Rooms[0]);
        Improve(GalleyCard);
        Game.Play(1);
        Game.Restart();
        // Read straight after the restart, without settling: no veil may be left, and the
        // improvement must have been kept.
        Assert.Equal((0, 2), (Veil, Rooms[0].Simulation!.CurrentGeneratorLevel));
    }
}
