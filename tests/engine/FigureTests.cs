/*
 * Checks how figures load, inherit, animate and draw, by posing a small figure and comparing where
 * its hand bone ends up and which pictures its parts show. The test framework builds a new
 * instance for each test, so the constructor writes the assets and loads a fresh player every
 * time. Tests then start clips on tracks and step time by hand through Update, which makes each
 * expected angle and position computable. The contour test instead renders a frame and reads
 * pixels.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using SkiaSharp;

namespace Tests;

public class FigureTests : ContentTest
{
    /// <summary>
    /// Track keys read time:value, split by bars: the hip's "0:0 100|1:0 200" raises it from y 100
    /// to 200 over one second.
    /// </summary>
    const string Person = """
        <figure>
          <bone name="hip" pos="0 100"/>
          <bone name="arm" parent="hip" pos="50 0" rot="90"/>
          <bone name="hand" parent="arm" pos="10 0"/>
          <part name="body" bone="hip"/>
          <part name="fist" bone="hand" art="fist"/>
          <clip name="default" length="1"><track node="hip" pos="0:0 100|1:0 200"/><track node="arm" rot="0:0"/></clip>
          <clip name="wave" length="0.4"><track node="arm" rot="0:0|0.4:40"/><track node="fist" sprite="0:fist|0.2:open"/></clip>
          <clip name="nod" length="0.2"><track node="hip" rot="0:0|0.2:10"/></clip>
        </figure>
        """;

    readonly FigurePlayer player;

    public FigureTests()
    {
        // Each text file holds its own short path, so the text a part shows reveals which skin
        // supplied it.
        static (string, string) Art(string name) => ($"art/{name}.txt", name);
        Write(("figures/person.figure.xml", Person), ("figures/pim.figure.xml", """
            <figure from="figures/person">
              <bone name="arm" pos="60 0"/>
              <skin name="default" art="art/pim"/>
              <skin name="gala" art="art/gala"/>
              <clip name="nod" length="0.1"/>
            </figure>
            """), Art("pim/body"), Art("pim/fist"), Art("pim/open"), Art("gala/body"));
        // With a DefaultMix of 0 a new clip takes over at once, so poses are exact unless a test
        // sets its own mix.
        player = new FigurePlayer(new SceneObject("pim").Transform, 1) { Figure = Assets.Load<Figure>("figures/pim"), DefaultMix = 0 };
        Assert.Empty(Errors);
    }

    string Art(int part) => player.Shows(part, out var picture, out _, out _, out _) ? ((TextAsset)picture).Text : "";

    void Hand(float x, float y)
    {
        var hand = player.BonePoint("hand")!.Value;
        Assert.True((hand - new Vector3(x, y, 0)).Length() < 0.01f, $"the hand is at {hand}");
    }

    [Fact]
    public void A_figure_starts_from_another_ones_bones_parts_and_clips()
    {
        // The arm takes x 60 from the derived figure but keeps its parent and 90 degree turn,
        // which swings the hand's 10 upwards: (0 + 60, 100 + 10).
        Hand(60, 110);
        Assert.Equal(["default", "wave", "nod"], player.Figure!.Clips.Select(c => c.Name));
        Assert.Equal(0.1f, player.Figure.Find("nod")!.Length);
        Assert.Null(player.BonePoint("tail"));
        player.FlipX = true;
        Hand(-60, 110);
    }

    [Fact]
    public void A_missing_picture_comes_from_the_first_skin()
    {
        Assert.Equal(("pim/body", "pim/fist"), (Art(0), Art(1)));
        player.Skin = "gala";
        // An unknown skin name leaves the current one in place. Gala has no fist picture, so that
        // part falls back to the default skin.
        player.Skin = "none";
        Assert.Equal(("gala", "gala/body", "pim/fist"), (player.Skin, Art(0), Art(1)));
    }

    [Fact]
    public void A_higher_track_overrides_only_what_its_clip_moves()
    {
        // Track 1 is set first to show that the track number decides, not the call order. At 0.2
        // the hip comes from track 0 (y 120), the arm from wave (20 degrees, replacing the resting
        // 90).
        player.Set(1, "wave");
        player.Set(0, "default", loop: true);
        player.Update(0.2);
        var (sin, cos) = MathF.SinCos(20 * MathF.PI / 180);
        Hand(60 + 10 * cos, 120 + 10 * sin);
        Assert.Equal("pim/open", Art(1));
        player.Empty(1, 0);
        player.Update(0.2);
        Hand(70, 140);
        Assert.Equal("pim/fist", Art(1));
    }

    [Fact]
    public void A_queued_clip_waits_for_the_end_and_its_delay()
    {
        List<string> told = [];
        player.Set(0, "wave")!.Completed = () => told.Add("waved");
        // The delay counts from the start of wave: at 0.55 it has ended but still holds the track,
        // at 0.65 default plays.
        player.Queue(0, "default", loop: true, delay: 0.6);
        player.Update(0.3);
        Assert.Empty(told);
        player.Update(0.2);
        player.Update(0.05);
        Assert.Equal(["waved"], told);
        Assert.Equal("wave", player.Playing(0)!.Clip.Name);
        player.Update(0.1);
        Assert.Equal("default", player.Playing(0)!.Clip.Name);

        // Without a delay the queued clip waits for the running loop to reach its end at 1, which
        // falls between these two updates.
        player.Queue(0, "wave");
        player.Update(0.9);
        Assert.Equal("default", player.Playing(0)!.Clip.Name);
        player.Update(0.2);
        Assert.Equal("wave", player.Playing(0)!.Clip.Name);
    }

    [Fact]
    public void A_cleared_track_keeps_the_last_pose()
    {
        // The callback clears the track during Update; the arm stays at wave's final 40 degrees
        // until ResetPose.
        player.Set(0, "wave")!.Completed = () => player.Clear(0);
        player.Update(1);
        player.Update(1);
        var (sin, cos) = MathF.SinCos(40 * MathF.PI / 180);
        Hand(60 + 10 * cos, 100 + 10 * sin);
        Assert.Null(player.Playing(0));
        player.ResetPose();
        Hand(60, 110);
    }

    [Fact]
    public void One_clip_leads_over_to_the_next_and_what_it_moved_alone_returns()
    {
        player.Set(0, "wave")!.Time = 0.4;
        player.Update(0);
        // Speed 0 holds default at its first key while the mix still advances, so halfway through
        // 0.2 the arm is between 40 and 0, at 20 degrees.
        var nod = player.Set(0, player.Figure!.Find("default")!);
        (nod.Mix, nod.Speed) = (0.2, 0);
        player.Update(0.1);
        var (sin, cos) = MathF.SinCos(20 * MathF.PI / 180);
        Hand(60 + 10 * cos, 100 + 10 * sin);
        player.Frozen = true;
        player.Update(5);
        Hand(60 + 10 * cos, 100 + 10 * sin);
    }

    [Fact]
    public void One_contour_surrounds_all_parts()
    {
        // Two squares side by side, each with a black rim of 10 that reaches over the other's red.
        const string square = """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
              <g id="contour"><rect width="120" height="120"/></g><g id="art"><rect x="10" y="10" width="100" height="100" fill="#f00"/></g>
            </svg>
            """;
        Write(("a/square.svg", square), ("two.figure.xml", """
            <figure>
              <bone name="left" pos="0 0"/><bone name="right" pos="100 0"/>
              <part name="a" bone="left" art="square"/><part name="b" bone="right" art="square"/>
              <skin name="default" art="a"/>
            </figure>
            """));
        var canvas = new SceneObject("canvas").Add<Canvas>();
        new SceneObject("two", canvas.Object).Add<FigureGraphic>().Figure = Assets.Load<Figure>("two");
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        Host.Frame(Tick, surface.Canvas);
        using var pixels = surface.PeekPixels();
        // Offsets are from the canvas centre. The squares span -60 to 60 and 40 to 160, so 45 and
        // 55 lie where one's rim overlaps the other's red; both are red only if all contours are
        // drawn beneath all art.
        Assert.Equal([SKColors.Black, SKColors.Red, SKColors.Red, SKColors.Red, SKColors.Black],
            new[] { -55, -40, 45, 55, 155 }.Select(x => pixels.GetPixelColor(540 + x, 960)));
    }
}
