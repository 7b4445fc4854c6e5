using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Lays images on a canvas in plain memory. For all that is turned, scaled or tinted, Skia takes about ten times as long there.</summary>
/// <remarks>Skia draws what the blitter refuses: on a graphics card, in a clip that is no rectangle, on a processor without wide vectors.</remarks>
sealed unsafe partial class Blitter
{
    /// <summary>Tests switch it off, to see what Skia would draw.</summary>
    internal static bool IsOn { get; set; } = Avx2.IsSupported;

    static readonly bool blueFirst = SKImageInfo.PlatformColorType == SKColorType.Bgra8888;

    /// <summary>The pixels of an image or a surface.</summary>
    readonly struct Sheet(SKPixmap map)
    {
        internal readonly uint* First = (uint*)map.GetPixels();
        internal readonly int Stride = map.RowBytes / sizeof(uint), Width = map.Width;

        internal uint* At(int x, int y) => First + (nint)y * Stride + x;
    }

    readonly SKPixmap peeked = new();
    SKCanvas? canvas;
    Sheet target, image;
    SKRectI clip;
    uint[] row = [];

    /// <summary>False while Skia draws everything.</summary>
    internal bool HasTarget => canvas is not null;

    /// <summary>Draws on that canvas from now on, if it can.</summary>
    internal void Aim(SKCanvas? at)
    {
        canvas = null;
        if (!IsOn || GraphicsCard.Present || at?.Surface is not { } surface) return;
        if (!surface.PeekPixels(peeked) || !Suits(peeked)) return;
        canvas = at;
        target = new(peeked);
        if (row.Length < target.Width + Lanes) row = new uint[target.Width + Lanes];
    }

    static bool Suits(SKPixmap map) => map.ColorType == SKImageInfo.PlatformColorType && map.AlphaType != SKAlphaType.Unpremul;

    /// <summary>Chooses the image for what follows. False when Skia must draw it.</summary>
    internal bool Takes(SKImage picture)
    {
        if (canvas is not { IsClipRect: true } || !picture.PeekPixels(peeked) || !Suits(peeked)) return false;
        image = new(peeked);
        clip = canvas.DeviceClipBounds;
        // Neighbours are read in pairs.
        return image.Width > 1;
    }

    /// <param name="at">From the pixels of the image, counted from the upper left of the source, to those of the target.</param>
    /// <param name="clearEdges">The outermost pixels of the source are transparent.</param>
    internal void Draw(SKRect source, Matrix3x2 at, in Tone tone, bool clearEdges)
    {
        if (!Matrix3x2.Invert(at, out var back)) return;
        var around = at.Around(new(0, 0, source.Width, source.Height)).ToSkia();
        var turned = at.M12 != 0 || at.M21 != 0;
        if (turned) around.Inflate(1, 1);
        back.Translation += new Vector2(source.Left, source.Top);
        Fill(Covered(around), source, back, tone, turned, smoothsEdges: turned && !clearEdges);
    }

    /// <summary>Keeps the borders at their size; those that don't fit shrink together.</summary>
    /// <param name="at">From the area to pixels of the target. It must not turn.</param>
    internal void Draw(in SKLattice slices, SKRect area, Matrix3x2 at, in Tone tone)
    {
        var whole = slices.Bounds!.Value;
        var (x, intoX) = Cuts(whole.Left, slices.XDivs, whole.Right, area.Left, area.Right);
        var (y, intoY) = Cuts(whole.Top, slices.YDivs, whole.Bottom, area.Top, area.Bottom);
        (intoX, intoY) = (intoX * at.M11 + new Vector4(at.M31), intoY * at.M22 + new Vector4(at.M32));
        for (var j = 0; j < 3; j++)
            for (var i = 0; i < 3; i++)
                Stretch(new(x[i], y[j], x[i + 1], y[j + 1]), new(intoX[i], intoY[j], intoX[i + 1], intoY[j + 1]), tone);
    }

    /// <summary>The four edges of three slices, in the image and in the area.</summary>
    static (Vector4 Source, Vector4 Into) Cuts(int start, int[] cuts, int end, float from, float to)
    {
        var source = new Vector4(start, cuts[0], cuts.Length > 1 ? cuts[1] : end, end);
        var (first, last) = (source.Y - start, end - source.Z);
        if (first + last <= to - from) return (source, new(from, from + first, to - last, to));
        var middle = first + last > 0 ? float.Lerp(from, to, first / (first + last)) : from;
        return (source, new(from, middle, middle, to));
    }

    /// <summary>Stretches a part of the image over an upright area. Areas that touch leave no seam.</summary>
    void Stretch(SKRect source, SKRect into, in Tone tone)
    {
        if (source.Width <= 0 || source.Height <= 0 || into.Width == 0 || into.Height == 0) return;
        var (x, y) = (source.Width / into.Width, source.Height / into.Height);
        Fill(Covered(into.Standardized), source, new(x, 0, 0, y, source.Left - into.Left * x, source.Top - into.Top * y), tone, turned: false, smoothsEdges: false);
    }

    /// <summary>The pixels within the clip whose middles lie in an area.</summary>
    SKRectI Covered(SKRect area) => new(Edge(area.Left, clip.Left, clip.Right), Edge(area.Top, clip.Top, clip.Bottom),
        Edge(area.Right, clip.Left, clip.Right), Edge(area.Bottom, clip.Top, clip.Bottom));

    // A value that is no number comes out as the least.
    [MethodImpl(Inline)]
    static int Edge(float at, int least, int most) => at > least ? at < most ? (int)(at + 0.5f) : most : least;

    /// <param name="back">From pixels of the target to those of the whole image.</param>
    [MethodImpl(Hot)]
    void Fill(SKRectI area, SKRect source, Matrix3x2 back, in Tone tone, bool turned, bool smoothsEdges)
    {
        if (area.Width <= 0 || area.Height <= 0 || tone.Colour.Alpha == 0) return;
        var within = SKRectI.Intersect(SKRectI.Ceiling(source, outwards: true), SKRectI.Create(image.Width, peeked.Height));
        if (within.Width <= 0 || within.Height <= 0) return;
        var shift = new SKPointI((int)back.M31, (int)back.M32);
        var copies = back == Matrix3x2.CreateTranslation(shift.X, shift.Y)
            && within.Contains(SKRectI.Create(area.Location + shift, area.Size));
        var step = new Vector2(back.M11, back.M12);
        // Pixels of the image for one of the target, across each pair of edges.
        var grain = new Vector2(new Vector2(back.M11, back.M21).Length(), new Vector2(back.M12, back.M22).Length());
        var (min, max) = (new Vector2(source.Left, source.Top) - grain / 2, new Vector2(source.Right, source.Bottom) + grain / 2);
        var tint = tone.Recolouring is null ? tone.Colour : SKColors.White.WithAlpha(tone.Colour.Alpha);
        var factors = Premultiplied(tint);
        var matrix = tone.Recolouring is { } recolouring ? InOrder(tone.Colour, recolouring.Matrix) : default;

        fixed (uint* made = row)
            for (var y = area.Top; y < area.Bottom; y++)
            {
                var (from, to) = (area.Left, area.Right);
                var start = Vector2.Transform(new(0.5f, y + 0.5f), back);
                if (turned)
                {
                    Narrow(ref from, ref to, start.X, step.X, min.X, max.X);
                    Narrow(ref from, ref to, start.Y, step.Y, min.Y, max.Y);
                    if (from >= to) continue;
                }
                start += step * from;
                var count = to - from;
                var pixels = made;
                if (copies) pixels = image.At(from + shift.X, y + shift.Y);
                else if (step == Vector2.UnitX) Slide(image, within, start, made, count);
                else Sample(image, within, start, step, made, count);
                if (smoothsEdges) Feather(start, step, min, max, grain, made, count);
                if (tone.Recolouring is not null)
                {
                    Recolour(pixels, matrix, made, count);
                    pixels = made;
                }
                Lay(pixels, factors, tone.Blend == SKBlendMode.Plus, target.At(from, y), count);
            }
    }

    /// <summary>Leaves of a row those x at which start + x * step lies between min and max.</summary>
    [MethodImpl(Inline)]
    static void Narrow(ref int from, ref int to, float start, float step, float min, float max)
    {
        if (step == 0)
        {
            if (start < min || start > max) to = from;
            return;
        }
        var (first, last) = (((step > 0 ? min : max) - start) / step, ((step > 0 ? max : min) - start) / step);
        (from, to) = (Edge(first + 0.5f, from, to), Edge(last + 0.5f, from, to));
    }

    static uint Premultiplied(SKColor colour)
    {
        uint Channel(byte value) => (uint)(value * colour.Alpha + 127) / 255;
        return (uint)colour.Alpha << 24 | Channel(blueFirst ? colour.Red : colour.Blue) << 16 | Channel(colour.Green) << 8 | Channel(blueFirst ? colour.Blue : colour.Red);
    }

    /// <summary>A tint and then a matrix as one, for colours in the order in which they lie in memory.</summary>
    static Matrix4x4 InOrder(SKColor tint, Matrix4x4 matrix)
    {
        var swap = blueFirst ? new(0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 0, 1) : Matrix4x4.Identity;
        return swap * Matrix4x4.CreateScale(new Vector3(tint.Red, tint.Green, tint.Blue) / 255) * matrix * swap;
    }
}
