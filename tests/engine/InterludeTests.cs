/*
 * Checks the pictures drawn between the steps of a long frame while a loading screen covers the
 * game. The constructor puts a red cover on a layer and camera of its own in front of a green
 * sprite, and has the colour in the middle noted in `shown` after each interlude. The tests then
 * draw a frame in which `LongWork` or a routine calls `Interlude.Allow`, and compare what was
 * noted. `Turning` stands for the moving part of the cover and is told the time.
 */
using System.Collections;
using System.Diagnostics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;
using Screen = Engine.Drawing.Screen;

namespace Tests;

public class InterludeTests : PictureTest
{
    const float Middle = Screen.Width / 2f, Centre = Screen.Height / 2f;

    readonly List<SKColor> shown = [];
    readonly SceneObject cover = new("Cover");

    public InterludeTests()
    {
        AddCamera();
        AddSprite(Green);
        // The mask 1 << 5 lets this camera draw only layer 5, so cover and image both have to be
        // on that layer to be seen.
        var camera = cover.Add<Camera>();
        (camera.ScreenSpace, camera.Depth, camera.LayerMask) = (true, CameraDepths.Loading, 1 << 5);
        cover.Layer = 5;
        cover.Add<Canvas>().Camera = camera;
        cover.Add<Turning>();
        var image = new SceneObject("Image", cover) { Layer = 5 };
        image.Add<Image>().Colour = Red;
        image.RectTransform.SizeDelta = new(400);
        // The second function runs once an interlude has been drawn, so the pixel it reads belongs
        // to that picture.
        Host.Interludes = (() => Canvas, _ => shown.Add(At(Middle, Centre)));
        App.IsCovered = true;
        Draw();
    }

    [Fact]
    public void While_a_step_of_a_load_takes_long_the_screen_in_front_moves_on()
    {
        var work = new SceneObject("Work").Add<LongWork>();
        Draw();
        Assert.Equal([SKColors.Red, SKColors.Red], shown);
        // The pattern wants exactly two calls. The second gets at least 0.04, so the time counts
        // both waits of 20 ms and not just the latest.
        Assert.True(cover.Get<Turning>()!.Seen is [>= 0.02, >= 0.04], "It moves by the time that has passed.");

        shown.Clear();
        App.IsCovered = false;
        Draw();
        Assert.Empty(shown);

        App.IsCovered = true;
        cover.SetActive(false);
        Draw();
        Assert.Empty(shown);
        // Three draws gave three frames: an interlude draws but does not run the frame of the game
        // again.
        Assert.Equal(3, work.Frames);
    }

    [Fact]
    public void In_a_hurry_only_what_must_never_stand_still_is_drawn_anew()
    {
        new SceneObject("Work").Add<LongWork>();
        var image = cover.InChildren<Image>()[0];
        var spot = new SceneObject("Spot", cover) { Layer = 5 };
        spot.Add<Image>().Colour = Colour.White;
        spot.RectTransform.SizeDelta = new(100);
        var turning = cover.Get<Turning>()!;
        // Only the spot is named as pulsing. At 150 from the middle one is outside the spot (50 to
        // each side) but still on the image (200 to each side).
        turning.Pulse = spot.RectTransform;
        Draw();
        Host.Interludes = (() => Canvas, Show);
        App.Hurries = true;
        shown.Clear();
        turning.Moved = () => spot.Get<Image>()!.Colour = image.Colour = Green;
        Draw();
        // Both turn green before the first interlude, yet the image stays red in both: only the
        // part around the spot is drawn anew.
        Assert.Equal([SKColors.Lime, SKColors.Red, SKColors.Lime, SKColors.Red], shown);

        void Show(SKRectI part)
        {
            shown.Add(At(Middle, Centre));
            shown.Add(At(Middle + 150, Centre));
            Assert.InRange(part.Width, 25, 32);
        }
    }

    [Fact]
    public void Who_has_closed_the_game_in_a_load_is_shown_no_more_of_it()
    {
        // The routine is handed over before the game is closed, so that it can still ask for
        // interludes while the host quits.
        LastWords.Await(cover.Get<Turning>()!.StartRoutine(Send())!);
        shown.Clear();
        Host.Devices.Close();
        Draw();
        Assert.Equal((true, 0), (Host.HasQuit, shown.Count));

        static IEnumerator Send()
        {
            var began = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(began).TotalMilliseconds < 40)
            {
                yield return null;
                Interlude.Allow();
            }
        }
    }

    sealed class LongWork : Component
    {
        public int Frames { get; private set; }

        protected override void HandleFrame()
        {
            Frames++;
            for (var i = 0; i < 2; i++)
            {
                var began = Stopwatch.GetTimestamp();
                SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(began).TotalMilliseconds > 20);
                Interlude.Allow();
            }
        }
    }

    sealed class Turning : Component, IMovesOn
    {
        public List<double> Seen { get; } = [];
        public RectTransform? Pulse { get; set; }
        public Action? Moved { get; set; }

        public void MoveOn(double seconds)
        {
            // The time is noted and `Moved` runs before the interlude is drawn, so colours changed
            // there show in that same picture.
            Seen.Add(seconds);
            Moved?.Invoke();
        }
    }
}
