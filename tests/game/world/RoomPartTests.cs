/*
 * Plays the shipped room assets and some of their parts frame by frame and checks what is visible.
 * Load clones a room and starts it at a level, Play lets time run, and Shown and Look turn the
 * result into values that can be compared. Order matters in the upgrade tests: a room is loaded,
 * then upgraded, and looked at during and after the change.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Tests.World;

/// <summary>The shipped rooms, with no game behind them.</summary>
public class RoomPartTests : GameTest
{
    static Simulation Load(string name, int level, GeneratorAlignment side = GeneratorAlignment.Left, bool automated = false)
    {
        // Works on a clone, so that levels and materials changed by one test do not alter the
        // loaded asset.
        var room = EngineObject.Clone(Assets.Load<Simulation>("world/rooms/" + name)!);
        room.OnLoad(level, automated, side);
        return room;
    }

    void Play(double seconds) => Frames((int)Math.Round(seconds / Tick));

    /// <summary>
    /// Gives the indexes of the active levels as text, so "12" means that levels 1 and 2 are
    /// visible together.
    /// </summary>
    static string Shown(Simulation room) => string.Concat(Enumerable.Range(0, 6).Where(level => room.Levels[level].Object.Active));

    /// <summary>
    /// Reads the two shader values that an upgrade animates. A level at rest has Light 0 and There
    /// 1.
    /// </summary>
    static (float Light, float There) Look(Simulation room, int level)
    {
        var material = room.Levels[level].Get<MaterialGroup>()!.Material;
        return (material.GetFloat(BaseFadeController.shaderUpgradeColourOverrideProperty), material.GetFloat(BaseFadeController.shaderUpgradeFadeProperty));
    }

    /// <summary>
    /// Levels outside 0 to 5 are clamped to the nearest end. Each of the 150 frames is checked,
    /// since a flash may last only a few.
    /// </summary>
    [Theory]
    [InlineData(-3, "0")]
    [InlineData(2, "2")]
    [InlineData(7, "5")]
    public void A_room_loads_at_one_of_its_six_levels_without_a_flash(int level, string shown)
    {
        var room = Load("galley", level);
        for (var frame = 0; frame < 150; frame++)
        {
            Frames();
            Assert.Equal((shown, (0, 1)), (Shown(room), Look(room, room.CurrentGeneratorLevel)));
        }
    }

    [Fact]
    public void One_level_turns_into_light_while_the_next_comes_out_of_it()
    {
        var room = Load("galley", 1);
        Play(2.1);
        var ends = 0;
        room.onUpgradeComplete += _ => ends++;
        room.OnUpgrade(2, false, GeneratorAlignment.Left);
        Play(0.9);
        // 0.9 seconds in, both levels are active, and the new one is all light and not yet faded
        // in. By 1.4 the old one is gone, but completion is told only later.
        Assert.Equal(("12", (1, 0)), (Shown(room), Look(room, 2)));
        Play(0.5);
        Assert.Equal(("2", 2, 0), (Shown(room), room.CurrentGeneratorLevel, ends));
        Play(1.5);
        Assert.Equal(((0, 1), 1), (Look(room, 2), ends));
    }

    [Fact]
    public void The_last_level_only_flashes_when_it_is_improved_again()
    {
        var room = Load("boiler", 5);
        Play(2.1);
        // Level 6 does not exist, so the room stays at 5. With no next level to change to, it must
        // never fade out on the way, which the loop checks in each frame.
        room.OnUpgrade(6, false, GeneratorAlignment.Left);
        for (var frame = 0; frame < 180; frame++)
        {
            Frames();
            Assert.Equal(1, Look(room, 5).There);
        }
        Assert.Equal((0, 1), Look(room, 5));
    }

    [Fact]
    public void Echoes_come_by_count_and_move_on_with_the_level()
    {
        var room = Load("loft", 1, GeneratorAlignment.Right);
        var echoes = room.HoloCrewController;
        int Seen() => echoes.Members.Count(echo => echo.Object.ActiveInScene);
        Assert.Equal(0, Seen());
        echoes.UpdateLumaroomCrew(2);
        // A smaller number does not send echoes away, so two are still seen.
        echoes.UpdateLumaroomCrew(1);
        Assert.Equal(2, Seen());
        Assert.True(echoes.Members[0].Transform.Position.X < 0, "On the right side the room is mirrored.");

        room.OnUpgrade(2, false, GeneratorAlignment.Right);
        Play(2.1);
        // The number is capped at the four echoes that this room has.
        echoes.UpdateLumaroomCrew(99);
        Assert.Equal(4, Seen());
        // The echoes must now hang beneath the new level, or they would vanish with the old one.
        Assert.All(echoes.Members, echo => Assert.Same(room.Levels[2], echo.InParents<LevelPropController>()));
    }

    [Fact]
    public void The_collect_clip_lights_the_oven_for_a_while()
    {
        var room = Load("bakery", 2);
        var glow = room.Levels[2].Object.Children.Single(child => child.Name == "Glow");
        Play(8);
        Assert.False(glow.Active);
        room.OnCollect();
        Play(5);
        // Five seconds after the first collection its light is about to end. The glow is still on
        // 5 seconds after the second one and off after 6, so the second has to restart the time.
        room.OnCollect();
        Play(5);
        Assert.True(glow.Active, "The first collection must not put out the light of the second.");
        Play(1);
        Assert.False(glow.Active);
    }

    [Fact]
    public void A_room_that_is_entrusted_while_it_changes_works_by_itself()
    {
        var room = Load("bakery", 0);
        room.OnUpgrade(1, false, GeneratorAlignment.Left);
        // Called with no frame in between, so the upgrade is still running. Unlike in the test
        // above, the glow must later come on without any OnCollect.
        room.OnAutomate();
        Play(8);
        Assert.True(room.Levels[1].Object.Children.Single(child => child.Name == "Glow").Active);
    }

    [Fact]
    public void The_crew_bar_stays_full_for_a_moment_when_a_purchase_reaches_the_mark()
    {
        var bar = EngineObject.Clone(Assets.Load<SceneObject>("world/parts/console")!).InChildren<CrewMemberUISlider>()[0];
        var now = bar.Object.Children.Single(child => child.Name == "Now").RectTransform;
        bar.ConfigureSlider(0.5f, 1.3f);
        // The widths fit 24 + 196 times the fill: 0.5 gives 122, 0.25 gives 73 and a full bar 220.
        Assert.Equal(122, now.SizeDelta.X);

        bar.MaxUnitBuySequence(1);
        // This and the next call arrive while the bar is held full. They must not shorten it at
        // once, but the last value has to show when the hold ends.
        bar.UpdateCurrentUnitsBarFillAmount(0);
        bar.ConfigureSlider(0.25f, 0.5f);
        Play(1.2);
        Assert.Equal(220, now.SizeDelta.X);
        Play(0.4);
        Assert.Equal(73, now.SizeDelta.X);
    }

    /// <summary>
    /// Five children lie 1 apart, so the last is at 4. Twelve lie 0.1 apart, which puts the last at
    /// 11 times 0.1.
    /// </summary>
    [Theory]
    [InlineData(5, 4)]
    [InlineData(12, 1.1)]
    public void Depths_are_spread_by_the_number_of_children(int children, float last)
    {
        var parent = new SceneObject();
        for (var i = 0; i < children; i++) _ = new SceneObject("", parent);
        var offsetter = parent.Add<ZDepthOffsetter>();
        DataFields.Of(typeof(ZDepthOffsetter))[0].Set(offsetter, 1f);
        offsetter.ApplyZDepthOffset();
        Assert.Equal(last, parent.Children[^1].Transform.LocalPosition.Z, 0.001f);
    }

    [Fact]
    public void An_eye_that_is_switched_off_in_a_blink_is_left_open_and_blinks_no_more()
    {
        var eye = new SceneObject().Add<EyeAnimations>();
        while (eye.Transform.LocalScale.Y == 1) Frames();
        eye.On = false;
        // The first check runs before any frame, so switching off must open the eye at once; the
        // rest show that no new blink begins.
        for (var frame = 0; frame < 240; frame++, Frames()) Assert.Equal(Vector3.One, eye.Transform.LocalScale);
    }
}
