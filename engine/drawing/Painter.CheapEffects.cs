using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

// Without a graphics card the shader would take many frames' time. Colours and alpha come from the material's filter
// then, and what has a shape is made of clips and further drawings of the same picture.
public sealed partial class Painter
{
    /// <summary>Wipes and shines lean as far as those of the shader.</summary>
    const float WipeSlant = 0.15f, ShineSlant = 0.35f;

    /// <param name="at">From the input's units, counted from the upper left, to pixels of the target.</param>
    void CheapEffect(Pixels input, Vector2 size, Matrix3x2 at, Colour colour, Material material, KeptPicture kept)
    {
        var look = material.Look;
        if (look.Blur > 0) input = kept.Blurred(input, size, ScaleOf(at), look.Blur) ?? input;
        var region = look.Region is { Z: > 0, W: > 0 } r ? r : new Vector4(0, 0, size.X, size.Y);
        // From shares of the region to pixels.
        var shares = new Matrix3x2(region.Z, 0, 0, region.W, region.X, region.Y) * at;
        var depth = canvas.SaveCount;
        if (look.Fill < 1) CutToBand(shares, 1 - look.Fill, 4, 0);
        if (look.Wipe < 1) CutToBand(shares, 1 - float.Lerp(-0.225f, 1.225f, look.Wipe), 4, WipeSlant);

        DrawShape(look.Mask, shares, Look.Lagoon.WithAlpha(colour.A * look.Opacity * (1 - look.Materialise)));
        var apart = look.Split * 140 + look.Glitch * 8;
        if (apart != 0)
        {
            DrawFlat(input, Matrix3x2.CreateTranslation(apart, 0) * at, new(1, 0.2f, 0.3f, 0.6f * colour.A * look.CheapOpacity));
            DrawFlat(input, Matrix3x2.CreateTranslation(-apart, 0) * at, new(0.2f, 0.5f, 1, 0.6f * colour.A * look.CheapOpacity));
        }
        if (look.Hologram > 0) DrawSlipping(input, size, at, ToneOf(colour, material), look.Hologram);
        else Draw(input, Matrix3x2.CreateScale(1 / input.Scale) * at, ToneOf(colour, material));
        DrawShape(look.GlowShape, shares, Look.Honey.WithAlpha(colour.A * look.Opacity * look.Glow));

        if (look.Shine is > 0 and < 1)
        {
            var middle = float.Lerp(-0.2f, 1.55f, look.Shine);
            // The band stands upright, so x and y change places.
            CutToBand(new Matrix3x2(0, 1, 1, 0, 0, 0) * shares, middle - 0.095f, middle + 0.095f, -ShineSlant);
            DrawFlat(input, at, Colour.White.WithAlpha(0.55f * colour.A * look.CheapOpacity));
        }
        Uncut(depth);
    }

    /// <summary>Twelve times a second another band of the picture slips sideways.</summary>
    void DrawSlipping(in Pixels input, Vector2 size, Matrix3x2 at, in Tone tone, float strength)
    {
        const float height = 14, far = 1e4f;
        var tick = (uint)(Clock.RealNow * 12) * 2654435761;
        var top = (tick >> 8 & 255) / 255f * size.Y;
        var slip = ((tick >> 20 & 255) / 255f - 0.5f) * 180 * Math.Min(strength, 1);
        foreach (var (from, to, shift) in (ReadOnlySpan<(float, float, float)>)[(-far, top, 0), (top, top + height, slip), (top + height, far, 0)])
        {
            batch.Flush();
            var depth = canvas.Save();
            Use(at.ToSkia()).ClipRect(new(-far, from, far, to));
            Draw(input, Matrix3x2.CreateScale(1 / input.Scale) * Matrix3x2.CreateTranslation(shift, 0) * at, tone);
            Uncut(depth);
        }
    }

    /// <summary>Cuts what follows to what lies between two slanted lines, which cross x = 0 at those heights.</summary>
    void CutToBand(Matrix3x2 space, float from, float to, float slant)
    {
        const float far = 4;
        batch.Flush();
        canvas.Save();
        Use((new Matrix3x2(1, slant, 0, 1, 0, 0) * space).ToSkia()).ClipRect(new(-far, from, far, to), antialias: slant != 0);
    }

    void Uncut(int depth)
    {
        if (canvas.SaveCount == depth) return;
        batch.Flush();
        canvas.RestoreToCount(depth);
        matrixKnown = false;
    }

    /// <summary>The outline of a texture over the whole region, in one colour.</summary>
    void DrawShape(Texture? shape, Matrix3x2 shares, Colour colour)
    {
        if (colour.A > 0 && shape != null && shape.At(Screen.Scale, out var p))
            DrawFlat(p, Matrix3x2.CreateScale(p.Scale / p.Source.Width, p.Scale / p.Source.Height) * shares, colour);
    }

    void DrawFlat(in Pixels input, Matrix3x2 at, Colour colour) => Draw(input, Matrix3x2.CreateScale(1 / input.Scale) * at,
        new(Colour.White.WithAlpha(colour.A).ToSkia(), tints.Flat(colour.ToSkia()), SKBlendMode.SrcOver));
}
