/*
 * Checks the icons that fly from a place in the world or on a panel to the counters: how many
 * there are, where they arrive, and what becomes of them when their origin goes or a panel opens.
 * Fly sends them off through DooberManager, and InFlight reads those now out of the pool for their
 * type. Icons stay out until they arrive, so tests that count them again first play long enough
 * for the earlier ones to land.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Tests.World;

public class RewardIconTests : WorldTest
{
    public RewardIconTests() => Game.StartAt();

    /// <summary>
    /// The enum value is used as an index, so the pools must stand under the manager in the order
    /// of DooberType. The result is a copy and does not change while the game plays on.
    /// </summary>
    static SceneObject[] InFlight(DooberType type) => [.. DooberManager.Instance!.InChildren<PoolerController>()[(int)type].GetSpawnedObjects()];

    static void Fly(string id, Transform from, bool text, int amount, int payout, bool onScreen = false) =>
        DooberManager.Instance!.CreateDoober(id, from, text, amount, payout, onScreen);

    /// <summary>
    /// For Glints without text the payout sets the number: 1 gives one icon, 500 three and
    /// int.MaxValue five. An amount of 0 sends none, and three cards without text send three. The
    /// hard currency and the prize send one icon that carries the amount, such as X250.
    /// </summary>
    [Theory]
    [InlineData(Glints, true, 70, 0, DooberType.Game, 2, "")]
    [InlineData(Glints, false, 1, 1, DooberType.Game, 1, "")]
    [InlineData(Glints, false, 1, 500, DooberType.Game, 3, "")]
    [InlineData(Glints, false, 1, int.MaxValue, DooberType.Game, 5, "")]
    [InlineData("shrd_currency_hard", true, 250, 0, DooberType.Hard, 1, "X250")]
    [InlineData(Nuts, false, 0, 0, DooberType.Soft, 0, "")]
    [InlineData("mg_card_generator02", false, 3, 0, DooberType.Generator, 3, "")]
    [InlineData("shrd_prize_01", true, 2, 0, DooberType.Character, 1, "X2")]
    public void So_many_icons_fly_and_all_come_home(string id, bool text, int amount, int payout, DooberType type, int icons, string words)
    {
        Fly(id, Key(Rooms[0], "Buy").Transform, text, amount, payout);
        Assert.Equal(icons, InFlight(type).Length);
        Assert.All(InFlight(type), icon => Assert.Equal(words, icon.InChildren<Label>()[0].Text.Trim()));
        Game.Play(4.5);
        Assert.All(DooberManager.Instance!.InChildren<PoolerController>(), pool => Assert.Empty(pool.GetSpawnedObjects()));
    }

    [Fact]
    public void An_icon_leaves_the_world_for_the_screen_without_a_jump()
    {
        Fly(Nuts, Key(Rooms[1], "Buy").Transform, true, 5, 0);
        var icon = InFlight(DooberType.Soft)[0];
        // Uses the camera of whichever canvas holds the icon at that moment, so places before and
        // after the change can be compared on screen. Depth is dropped, as it says nothing about a
        // jump.
        Vector3 Place() => icon.InParents<Canvas>()!.Camera!.WorldToScreen(icon.Transform.Position) with { Z = 0 };
        var last = Place();
        while (icon.InParents<WorldGeneratorView>() is not null)
        {
            // Noted before each frame, so at the end of the loop last is the place one frame
            // before the icon left the room. That frame may account for a distance of 2 at most.
            last = Place();
            Game.Frames();
        }
        Assert.InRange(Vector3.Distance(last, Place()), 0, 2);
        Assert.Equal(1, icon.Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void What_goes_with_its_place_in_the_world_leaves_the_pools_no_poorer()
    {
        // Each round destroys the icon's origin in mid-flight. The next must again find exactly
        // one icon out, so a lost icon may neither be counted on nor leave its pool unable to
        // supply another.
        for (var i = 0; i < 100; i++)
        {
            var visitor = new SceneObject("Visitor");
            Fly(Nuts, new SceneObject("Key", visitor).Transform, true, 5, 0);
            Assert.Single(InFlight(DooberType.Soft));
            EngineObject.DestroyNow(visitor);
        }
        Game.Play(5);
    }

    [Fact]
    public void Icons_outlive_the_panel_that_they_came_from()
    {
        var panel = new SceneObject("Panel");
        // With onScreen the icon must not hang on the panel, or it would be destroyed along with
        // it.
        Fly(Nuts, new SceneObject("Key", panel).Transform, true, 5, 0, onScreen: true);
        EngineObject.DestroyNow(panel);
        Game.Play(0.5);
        Assert.True(InFlight(DooberType.Soft).Single().ActiveInScene);
        Game.Play(3);
    }

    [Fact]
    public void Icons_from_the_world_never_cross_a_panel_but_those_of_the_panel_do()
    {
        var key = Key(Rooms[0], "Buy").Transform;
        // The two pauses open the panel early and late in the flight; the icon has to vanish in
        // both cases.
        foreach (var pause in new[] { 0.2, 1.4 })
        {
            Fly(Nuts, key, true, 5, 0);
            Game.Play(pause);
            Assert.Single(InFlight(DooberType.Soft));
            Game.Click("Footer/Settings");
            Game.WaitFor<SettingsPanel>();
            Assert.Empty(InFlight(DooberType.Soft));
            Fly(Nuts, key, true, 5, 0, onScreen: true);
            Game.Play(0.4);
            Assert.Single(InFlight(DooberType.Soft));
            Game.ClearScreen();
            // Lets the panel's icon land, since the next round expects to find only its own.
            Game.Play(3);
        }
    }

    [Fact]
    public void Each_kind_arrives_at_its_own_counter()
    {
        foreach (var (id, counter) in new[]
        {
            (Glints, "Header/Game"), ("shrd_currency_hard", "Header/Premium"), (Nuts, "Header/Soft"),
            ("mg_card_generator02", "Footer/Rooms"), ("mg_worker_01", "Footer/Crew"),
        })
        {
            Fly(id, Key(Rooms[0], "Buy").Transform, true, 1, 0);
            var icon = InFlight(DooberTypeConverter.CurrencyIdToDooberType(id))[0];
            var last = Vector2.Zero;
            // The icon is switched off on arrival, so last keeps the final place at which it was
            // still to be seen.
            for (; icon.ActiveInScene; Game.Frames()) last = Sight.Middle(icon);

            var (low, high, _) = Sight.Box(Game.WaitFor(counter));
            // Clamp leaves a point within the box as it is, so equality means that the icon ended
            // on its counter. With a box from 100 to 200, an X of 210 would become 200 and fail.
            Assert.True(last == Vector2.Clamp(last, low, high), $"{id} ended at {last}");
        }
    }
}
