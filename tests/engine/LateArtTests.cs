/*
 * Checks what a picture shows while the art of a sprite is still being made by a worker.
 * `AddSlowSprite` holds the worker back until a task ends, so each test decides what is ready when
 * it draws. With `Sprite.KeepsPace` on, a picture normally goes out without the late art; the
 * tests also cover a large backdrop, the end of a load and a covered screen.
 */
using System.Text;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;
using Screen = Engine.Drawing.Screen;

namespace Tests;

public class LateArtTests : PictureTest
{
    const float Middle = Screen.Width / 2f, Centre = Screen.Height / 2f;

    public LateArtTests()
    {
        Sprite.KeepsPace = true;
        AddCamera();
        Draw();
    }

    [Fact]
    public void A_picture_goes_without_slow_art_and_a_later_one_has_it()
    {
        var done = new TaskCompletionSource();
        AddSlowSprite(done.Task);
        Draw();
        // The worker is released before the assertion, so a failure does not leave it waiting.
        // `At` reads the picture already drawn, which this does not change.
        done.SetResult();
        Assert.Equal(SKColors.Black, At(Middle, Centre));
        SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }

    [Fact]
    public void A_backdrop_is_there_at_once_and_sharp_later()
    {
        var done = new TaskCompletionSource();
        AddSlowSprite(done.Task).Transform.LocalScale = new(100);
        Draw();
        // Noted while the worker is still held, to prove that the green came without its result.
        var isMade = Sprite.AreAllMade;
        done.SetResult();
        Assert.Equal((false, SKColors.Lime), (isMade, At(Middle, Centre)));
    }

    [Fact]
    public void The_picture_that_a_load_ends_with_waits_for_it()
    {
        App.Hurries = true;
        Draw();
        App.Hurries = false;
        // This needs a task that ends by itself: `Draw` blocks the test until the art is there, so
        // nothing after it could release the worker.
        AddSlowSprite(Task.Delay(200, TestContext.Current.CancellationToken));
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }

    [Fact]
    public void What_lies_behind_the_screen_of_a_load_comes_in_its_own_time_and_is_known_to_lack()
    {
        App.IsCovered = true;
        var done = new TaskCompletionSource();
        AddSlowSprite(done.Task);
        Draw();
        Assert.False(Camera.IsWhole);
        done.SetResult();
        SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
        Draw();
        Assert.True(Camera.IsWhole);
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
        Camera.ExpectNews();
        Assert.False(Camera.IsWhole);
    }

    /// <summary>No worker gets at its file before that task has ended.</summary>
    static SceneObject AddSlowSprite(Task hold)
    {
        var main = Environment.CurrentManagedThreadId;
        var sprite = new Sprite(new AssetFile("slow", "slow.svg", Assets.BuiltIn, () =>
        {
            // Only other threads wait; the main thread gets the file at once, which lets it make a
            // backdrop itself. The limit of 30 seconds keeps a failed test from hanging.
            if (Environment.CurrentManagedThreadId != main) hold.Wait(30_000);
            return new MemoryStream(Encoding.UTF8.GetBytes(Square));
        }));
        var renderer = new SceneObject("Slow").Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Colour) = (sprite, Green);
        return renderer.Object;
    }
}
