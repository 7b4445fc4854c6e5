using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A picture that was costly to make and is drawn again until it changes.</summary>
/// <remarks>Nobody need free a kept picture: when it is no longer drawn, it goes by itself.</remarks>
public sealed class KeptPicture
{
    /// <summary>Seconds.</summary>
    const double Unused = 5;
    /// <summary>A blurred picture has this share of the pixels a side.</summary>
    const float Coarse = 0.25f;

    static readonly List<KeptPicture> all = [];
    static readonly SKPaint ink = new(), blur = new();
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    SKImage? input, result;
    int inputKey, resultKey, asked, edge, recordings;
    float inputScale, inputWanted, resultScale;
    double drawn;
    bool listed, lacks;

    /// <summary>Of all pictures that are kept now.</summary>
    internal static long PixelCount => all.Sum(kept => (long)(kept.input?.Width * kept.input?.Height ?? 0) + (kept.result?.Width * kept.result?.Height ?? 0));

    /// <summary>The image as it was last drawn.</summary>
    internal Pixels? Last => input is null ? null : new(input, SKRect.Create(input.Width, input.Height), inputScale, HashCode.Combine(inputKey, recordings));

    void Use()
    {
        // A flag of its own, as there may be no image for long while the effects change.
        if (!listed) all.Add(this);
        listed = true;
        drawn = Clock.RealNow;
    }

    void Drop()
    {
        input?.Dispose();
        result?.Dispose();
        input = result = null;
        listed = false;
    }

    /// <summary>Gives back the memory of what nobody has drawn for a while.</summary>
    internal static void Sweep()
    {
        for (var i = all.Count - 1; i >= 0; i--)
            if (Clock.RealNow - all[i].drawn > Unused)
            {
                all[i].Drop();
                all.RemoveAt(i);
            }
    }

    [BeforeFirstScene(0)]
    internal static void DropAll()
    {
        foreach (var kept in all) kept.Drop();
        all.Clear();
    }

    /// <summary>Whether the image will do for that version and scale.</summary>
    internal bool Has(float scale, int version)
    {
        // While its size changes the picture is stretched a little; then it is drawn anew.
        var resized = scale > inputScale * 1.1f || scale < inputScale / 2 || scale != inputScale && scale == inputWanted;
        return input is not null && inputKey == version && !resized && !lacks;
    }

    /// <summary>An image of what the caller draws.</summary>
    /// <param name="version">A new number asks for a new drawing.</param>
    internal Pixels? Input(Painter painter, Rect area, float scale, int version, Action<Painter> draw)
    {
        Use();
        var has = Has(scale, version);
        inputWanted = scale;
        if (!has)
        {
            var missed = Sprite.Missed;
            var made = painter.Record(area, scale, draw);
            SpriteBatch.Free(input);
            input = made;
            inputKey = version;
            inputScale = scale;
            lacks = Sprite.Missed != missed;
            recordings++;
        }
        return Last;
    }

    /// <summary>The picture after all effects. Null while they change: then drawing them at once is cheaper.</summary>
    internal (Pixels Pixels, int Edge)? Result(in Pixels from, Vector2 size, float scale, Colour tint, Look look, int version)
    {
        Use();
        var key = HashCode.Combine(version, tint, MathF.Round(scale * 200), look.Moves ? (int)(Clock.RealNow * 12) : 0);
        if (result is null || resultKey != key)
        {
            if (asked != key && look.Blur == 0)
            {
                asked = key;
                return null;
            }
            var made = Make(from, size, scale, tint, look);
            SpriteBatch.Free(result);
            result = made;
            resultKey = key;
        }
        return result is null ? null : (new(result, SKRect.Create(result.Width, result.Height), resultScale, key), edge);
    }

    /// <summary>The picture with no other effect than a blur.</summary>
    internal Pixels? Blurred(in Pixels from, Vector2 size, float scale, float radius)
    {
        Use();
        // In steps that nobody sees, as a camera that moves changes both in every frame.
        var key = HashCode.Combine(from.Version, MathF.Round(scale * 20), MathF.Round(radius * 4));
        if (result is null || resultKey != key)
        {
            var made = Blur(from, size, scale, radius);
            SpriteBatch.Free(result);
            result = made;
            resultKey = key;
            // Both sides were rounded to whole pixels; the picture must not fall short on either.
            if (made is not null) resultScale = Math.Min(made.Width / size.X, made.Height / size.Y);
        }
        return result is null ? null : new(result, SKRect.Create(result.Width, result.Height), resultScale, key);
    }

    SKImage? Make(Pixels from, Vector2 size, float scale, Colour tint, Look look)
    {
        var blurred = look.Blur > 0 ? Blur(from, size, scale, look.Blur) : null;
        if (blurred is not null && look.BlurOnly && tint == Colour.White)
        {
            edge = 0;
            resultScale = scale * Coarse;
            return blurred;
        }
        using var coarse = blurred;
        if (coarse is not null) from = new(coarse, SKRect.Create(coarse.Width, coarse.Height), scale * Coarse, 0);
        edge = (int)MathF.Ceiling(look.Reach * scale);
        resultScale = scale;
        using var surface = GraphicsCard.Surface((int)MathF.Ceiling(size.X * scale - 0.01f) + 2 * edge, (int)MathF.Ceiling(size.Y * scale - 0.01f) + 2 * edge);
        if (surface is null) return null;
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(edge, edge);
        canvas.Scale(scale);
        using var shader = EffectShader.Build(look, from, size, tint);
        ink.Shader = shader;
        canvas.DrawPaint(ink);
        ink.Shader = null;
        return surface.Snapshot();
    }

    /// <summary>The edges stay sharp, as only sets and views that fill the screen are blurred.</summary>
    static SKImage? Blur(in Pixels from, Vector2 size, float scale, float radius)
    {
        var (w, h) = ((int)MathF.Ceiling(size.X * scale * Coarse), (int)MathF.Ceiling(size.Y * scale * Coarse));
        using var surface = GraphicsCard.Surface(w, h);
        if (surface is null) return null;
        var whole = SKRect.Create(surface.Canvas.DeviceClipBounds.Width, surface.Canvas.DeviceClipBounds.Height);
        // The radius is told for a copy of the screen at a quarter of its size; half of it is the deviation.
        var much = radius / 2 * scale;
        using var filter = SKImageFilter.CreateBlur(much, much, SKShaderTileMode.Clamp, null, whole);
        blur.ImageFilter = filter;
        blur.BlendMode = SKBlendMode.Src;
        surface.Canvas.DrawImage(from.Image, from.Source, whole, smooth, blur);
        blur.ImageFilter = null;
        return surface.Snapshot();
    }
}
