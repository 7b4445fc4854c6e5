using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Collects pictures from one image that follow each other, and draws them in one call.</summary>
sealed class SpriteBatch(Painter painter)
{
    const int Most = 256;

    readonly SKRect[] sources = new SKRect[Most];
    readonly SKRotationScaleMatrix[] places = new SKRotationScaleMatrix[Most];
    readonly SKColor[] colours = new SKColor[Most];
    // Skia draws arrays whole, so there is a set for each length; what is too many has no size.
    readonly (SKRect[] Sources, SKRotationScaleMatrix[] Places, SKColor[] Colours)[] shorter =
        [.. new[] { 1, 4, 16, 64 }.Select(n => (new SKRect[n], new SKRotationScaleMatrix[n], new SKColor[n]))];
    readonly SKPaint paint = new();

    static SpriteBatch? last;

    SKImage? image;
    SKColorFilter? filter;
    SKBlendMode blend;
    bool smooth, mirrored, tinted;
    int count;

    /// <param name="right">Step of one image pixel to the right; one down is at a right angle to it, and as long.</param>
    internal void Add(SKImage image, SKRect source, Vector2 right, Vector2 corner, SKColor colour, bool smooth, bool mirrored,
        SKColorFilter? filter, SKBlendMode blend)
    {
        if (count == Most || count > 0 && (!ReferenceEquals(image, this.image) || smooth != this.smooth || mirrored != this.mirrored
            || !ReferenceEquals(filter, this.filter) || blend != this.blend)) Flush();
        if (count == 0)
        {
            this.image = image;
            this.filter = filter;
            this.blend = blend;
            this.smooth = smooth;
            this.mirrored = mirrored;
            tinted = false;
            // The paint holds on to the filter, which may be disposed of before it is used.
            paint.ColorFilter = filter;
            paint.BlendMode = blend;
            last = this;
        }
        sources[count] = source;
        places[count] = mirrored ? new(-right.X, right.Y, -corner.X, corner.Y) : new(right.X, right.Y, corner.X, corner.Y);
        colours[count] = colour;
        tinted |= colour != SKColors.White;
        count++;
    }

    /// <summary>Disposes of an image, after drawing what still waits for it.</summary>
    internal static void Free(SKImage? old)
    {
        if (old is null) return;
        if (ReferenceEquals(last?.image, old)) last.Flush();
        old.Dispose();
    }

    internal void Flush()
    {
        if (count == 0) return;
        var (s, p, c) = (sources, places, colours);
        foreach (var set in shorter)
            if (set.Sources.Length >= count)
            {
                (s, p, c) = set;
                sources.AsSpan(0, count).CopyTo(s);
                places.AsSpan(0, count).CopyTo(p);
                colours.AsSpan(0, count).CopyTo(c);
                break;
            }
        p.AsSpan(count).Clear();
        count = 0;
        var matrix = mirrored ? SKMatrix.CreateScale(-1, 1) : SKMatrix.Identity;
        var sampling = new SKSamplingOptions(smooth ? SKFilterMode.Linear : SKFilterMode.Nearest);
        painter.Use(matrix).DrawAtlas(image, s, p, tinted ? c : null, SKBlendMode.Modulate, sampling, paint);
        image = null;
    }
}
