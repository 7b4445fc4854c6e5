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
        // A plain square over noise that takes many frames to make.
        var noise = string.Concat(Enumerable.Repeat("""<rect width="1000" height="1000" filter="url(#noise)"/>""", 8));
        Write(("slow.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="1000" height="1000"><filter id="noise"><feTurbulence baseFrequency=".05" numOctaves="6"/></filter>
            {noise}<rect width="1000" height="1000" fill="#fff"/></svg>
            """));
        Sprite.KeepsPace = true;
        AddCamera();
        Draw();
    }

    [Fact]
    public void A_picture_goes_without_slow_art_and_a_later_one_has_it()
    {
        AddSprite(Green, sprite: "slow");
        Draw();
        Assert.Equal(SKColors.Black, At(Middle, Centre));
        SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }

    [Fact]
    public void The_picture_that_a_load_ends_with_waits_for_it()
    {
        App.Hurries = true;
        Draw();
        App.Hurries = false;
        AddSprite(Green, sprite: "slow");
        Draw();
        Assert.Equal(SKColors.Lime, At(Middle, Centre));
    }
}
