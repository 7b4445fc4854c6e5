/*
 * Draws the same scene with the engine's blitter and with Skia and compares the two pictures. Each
 * entry in the table of cases changes one image by colour, transform, slicing, material or mask,
 * and the theory runs once for each key. AssertLikeSkia does the comparison: it draws until the
 * sprites are made, keeps the pixels, switches the blitter off and draws again. That switch is
 * static, so it must be on again when a test ends.
 */
using System.Numerics;
using System.Runtime.Intrinsics.X86;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Tests;

public class BlitterTests : PictureTest
{
    /// <summary>
    /// The shapes differ from corner to corner, so a picture that is mirrored or turned the wrong
    /// way shows.
    /// </summary>
    const string Card = """
        <svg xmlns="http://www.w3.org/2000/svg" width="212" height="164" data-border="40 32 48 24">
        <rect width="212" height="164" rx="30" fill="#c84"/><circle cx="60" cy="50" r="36" fill="#2af"/>
        <rect x="120" width="92" height="60" fill="#1e4"/><circle cx="200" cy="160" r="40" fill="#f0f" opacity=".5"/></svg>
        """;

    /// <summary>
    /// The key is also the name of the test case; a new entry here is a new test without further
    /// code.
    /// </summary>
    static readonly Dictionary<string, Action<Image>> cases = new()
    {
        ["at rest"] = _ => { },
        ["tinted and faint"] = image => image.Colour = new(1, 0.5f, 0.2f, 0.6f),
        ["enlarged"] = image => image.Transform.LocalScale = new(1.2f, 1.1f, 1),
        ["mirrored"] = image => image.Transform.LocalScale = new(-0.8f, 0.8f, 1),
        ["turned"] = image => image.Transform.LocalAngles = new(0, 0, 33),
        ["on its side"] = image => image.Transform.LocalAngles = new(0, 0, 90),
        ["over the corner"] = image => (image.Transform.LocalAngles, image.RectTransform.AnchoredPosition) = (new(0, 0, -20), new(520, -940)),
        ["sliced"] = image => Slice(image, new(600, 300)),
        ["sliced and too small"] = image => Slice(image, new(64, 40)),
        ["sliced and scaled"] = image => Slice(image, new(600, 300)).LocalScale = new(0.9f, -0.9f, 1),
        ["added"] = image => image.Material = new() { Blend = Blend.Add },
        ["grey and tinted"] = image => (image.Material, image.Colour) = (With("_SaturationControl", 0.2f), new(1, 0.4f, 0.1f, 0.8f)),
        ["flashing"] = image => image.Material = With("_UpgradeColOverride", 0.5f),
        ["as a mask"] = image =>
        {
            // The red child is 400 wide and the card 212, so it would stick out on both sides if
            // the mask didn't cut it.
            image.Object.Add<Mask>();
            AddImage(image.Object, "square", new(400, 100)).Colour = Red;
        },
    };

    public static TheoryData<string> Cases => [.. cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void An_image_looks_as_Skia_draws_it(string name)
    {
        Write(("card.svg", Card));
        Draw();
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        // Fills the whole screen, so that faint and added colours have something other than
        // nothing to mix with.
        AddImage(canvas, "square", new(1080, 1920)).Colour = new(0.2f, 0.3f, 0.4f);
        cases[name](AddImage(canvas, "card", new(212, 164)));
        AssertLikeSkia(() => Draw());
    }

    [Fact]
    public void What_glides_by_parts_of_a_pixel_looks_as_Skia_draws_it()
    {
        Write(("card.svg", Card));
        AddCamera();
        Draw();
        var sprite = AddSprite(sprite: "card");
        AssertLikeSkia(() =>
        {
            // The action runs several times, for both ways of drawing, so each run has to start
            // from the same place. Pixels are read only after the second draw, with the sprite 1.3
            // and 2.7 pixels off.
            sprite.Transform.Position = default;
            Draw();
            sprite.Transform.Position = new Vector3(1.3f, 2.7f, 0) / 192;
            Draw();
        });
    }

    /// <summary>Compares the blitter's picture with Skia's. The two round differently, and smooth a slanted edge in different ways.</summary>
    void AssertLikeSkia(Action draw)
    {
        // The blitter needs AVX2; without it both pictures would come from Skia and the comparison
        // would prove nothing.
        Assert.SkipUnless(Avx2.IsSupported, "Skia draws everything on this processor.");
        draw();
        // The first draw asks for the sprites, which are made aside from the frame; the second one
        // has them.
        SpinWait.SpinUntil(() => Sprite.AreAllMade, 30_000);
        draw();
        var ours = Pixels();
        Blitter.IsOn = false;
        try
        {
            draw();
        }
        finally
        {
            // Also after a failed draw, or the tests that follow would run without the blitter.
            Blitter.IsOn = true;
        }
        var differences = ours.Zip(Pixels(), (a, b) => Math.Abs(a - b)).ToArray();
        // No value may be off by more than 48, and at most 40 values by more than 16: a difference
        // of 10 everywhere passes, 41 values off by 17 do not.
        Assert.InRange(differences.Max(), 0, 48);
        Assert.InRange(differences.Count(difference => difference > 16), 0, 40);
    }

    static Image AddImage(SceneObject parent, string sprite, Vector2 size)
    {
        var image = new SceneObject("Image", parent).Add<Image>();
        (image.Sprite, image.RectTransform.SizeDelta) = (Assets.Load<Sprite>(sprite), size);
        return image;
    }

    /// <summary>
    /// Returns the transform, so that a case can slice and scale in one expression.
    /// </summary>
    static Transform Slice(Image image, Vector2 size)
    {
        (image.Type, image.RectTransform.SizeDelta) = (ImageType.Sliced, size);
        return image.Transform;
    }

    static Material With(string name, float value)
    {
        var material = new Material();
        material.SetFloat(name, value);
        return material;
    }
}
