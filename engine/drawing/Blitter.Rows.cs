/*
 * Works on one row of 32-bit premultiplied pixels at a time, with alpha in the top byte. Fill
 * takes each row straight from the image when it is a plain copy, or has Slide or Sample build it
 * in the scratch row; Feather and Recolour may then change it there, and Lay puts it on the
 * target. The steps that write to the scratch row store whole eights, so it needs room beyond
 * count, while Lay and the row Mix mask their last eight. AVX2 is used without a check here: Aim
 * accepts no canvas while IsOn is false, and that starts as Avx2.IsSupported.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Engine.Drawing;

// Eight pixels at a time. Our own row has room for a last eight that are too many; images and the target have not.
// All of it is compiled for good at once: a first, plain compilation would take many frames for one picture.
unsafe partial class Blitter
{
    const int Lanes = 8;
    const MethodImplOptions Hot = MethodImplOptions.AggressiveOptimization, Inline = MethodImplOptions.AggressiveInlining;

    /// <summary>Reads along a line through the image, mixing the four pixels around each point.</summary>
    [MethodImpl(Hot)]
    static void Sample(in Sheet sheet, SKRectI within, Vector2 start, Vector2 step, uint* into, int count)
    {
        // Positions are clamped to the middles of the outermost pixels, so points beyond an edge
        // repeat the edge pixel.
        Vector256<float> left = Vector256.Create((float)within.Left), right = Vector256.Create(within.Right - 1f);
        Vector256<float> top = Vector256.Create((float)within.Top), bottom = Vector256.Create(within.Bottom - 1f);
        // The last column and row are reached from the ones before, with all the weight on them.
        var tall = within.Height > 1;
        // In an image 4 wide, u = 3 gives x = 2 with weight 1, which is column 3 without reading a
        // column 4. The column limit comes from the sheet and not from within: at the right edge
        // of a smaller part the neighbour outside is read, but with weight 0. A part one row high
        // uses that row as both upper and lower.
        Vector256<int> lastX = Vector256.Create(sheet.Width - 2), lastY = Vector256.Create(within.Bottom - (tall ? 2 : 1)), stride = Vector256.Create(sheet.Stride);
        uint* upper = sheet.First, lower = tall ? upper + sheet.Stride : upper;
        var places = stackalloc uint[Lanes];
        var lanes = Vector256<float>.Indices;
        for (var i = 0; i < count; i += Lanes, lanes += Vector256.Create((float)Lanes))
        {
            // Pixel n has its middle at n + 0.5, so taking off a half makes a whole number mean
            // exactly that pixel.
            var u = Avx.Min(Avx.Max(lanes * step.X + Vector256.Create(start.X - 0.5f), left), right);
            var v = Avx.Min(Avx.Max(lanes * step.Y + Vector256.Create(start.Y - 0.5f), top), bottom);
            // Truncation serves as floor because Fill cuts within to the image, so u and v are not
            // negative.
            var x = Avx2.Min(Avx.ConvertToVector256Int32WithTruncation(u), lastX);
            var y = Avx2.Min(Avx.ConvertToVector256Int32WithTruncation(v), lastY);
            Avx.Store((int*)places, y * stride + x);
            // Plain loads: gathering is slower on most processors.
            nuint p0 = places[0], p1 = places[1], p2 = places[2], p3 = places[3], p4 = places[4], p5 = places[5], p6 = places[6], p7 = places[7];
            // Shuffle works inside each 128-bit half. Loading 0, 1, 4, 5 and 2, 3, 6, 7 together
            // is what makes the results come out in the order 0 to 7.
            Vector256<float> a = Pairs(upper + p0, upper + p1, upper + p4, upper + p5), b = Pairs(upper + p2, upper + p3, upper + p6, upper + p7);
            Vector256<float> c = Pairs(lower + p0, lower + p1, lower + p4, lower + p5), d = Pairs(lower + p2, lower + p3, lower + p6, lower + p7);
            const byte firsts = 0b10_00_10_00, seconds = 0b11_01_11_01;
            Vector256<uint> upperLeft = Avx.Shuffle(a, b, firsts).AsUInt32(), upperRight = Avx.Shuffle(a, b, seconds).AsUInt32();
            Vector256<uint> lowerLeft = Avx.Shuffle(c, d, firsts).AsUInt32(), lowerRight = Avx.Shuffle(c, d, seconds).AsUInt32();
            Vector256<short> across = Weights(u - Avx.ConvertToVector256Single(x)), down = Weights(v - Avx.ConvertToVector256Single(y));
            Avx.Store(into + i, Mix(upperLeft, upperRight, lowerLeft, lowerRight, across, down));
        }
    }

    /// <summary>The same for a row that is only moved, and so is read straight through. Its ends go the long way.</summary>
    [MethodImpl(Hot)]
    static void Slide(in Sheet sheet, SKRectI within, Vector2 start, uint* into, int count)
    {
        var (u, v) = (start.X - 0.5f, Math.Clamp(start.Y - 0.5f, within.Top, within.Bottom - 1));
        // Here u is not clamped and can be negative, so it needs a true floor: -0.25 becomes
        // column -1 with weight 0.75, where a cast would give column 0 and a negative weight. v is
        // clamped already.
        var (x, y) = ((int)MathF.Floor(u), (int)v);
        uint* upper = sheet.At(x, y), lower = y + 1 < within.Bottom ? upper + sheet.Stride : upper;
        // With a step of exactly one pixel the fractions stay the same along the row, so one set
        // of weights does for all of it.
        Vector256<short> across = Weights(Vector256.Create(u - x)), down = Weights(Vector256.Create(v - y));
        // A block reads nine columns, x + i to x + i + 8, and all must lie within. With x = 3 and
        // Right = 20, the block at i = 8 reads 11 to 19 and goes the fast way; the next one goes
        // to Sample.
        for (var i = 0; i < count; i += Lanes)
            if (x + i < within.Left || x + i + Lanes >= within.Right) Sample(sheet, within, start with { X = start.X + i }, Vector2.UnitX, into + i, Lanes);
            else Avx.Store(into + i, Mix(Avx.LoadVector256(upper + i), Avx.LoadVector256(upper + i + 1), Avx.LoadVector256(lower + i), Avx.LoadVector256(lower + i + 1), across, down));
    }

    /// <summary>Lets a row fade out within one pixel where it leaves the area between min and max.</summary>
    [MethodImpl(Hot)]
    static void Feather(Vector2 start, Vector2 step, Vector2 min, Vector2 max, Vector2 grain, uint* pixels, int count)
    {
        var (lanes, one) = (Vector256<float>.Indices, Vector256<float>.One);
        // Grain is the number of image pixels per target pixel, so dividing by it measures
        // distance in target pixels. Fill moves min and max out by half a grain, which puts a
        // share of 0.5 on the true edge.
        var (perX, perY) = (1 / grain.X, 1 / grain.Y);
        for (var i = 0; i < count; i += Lanes, lanes += Vector256.Create((float)Lanes))
        {
            Vector256<float> u = lanes * step.X + Vector256.Create(start.X), v = lanes * step.Y + Vector256.Create(start.Y);
            var across = Avx.Min(Avx.Min(u - Vector256.Create(min.X), Vector256.Create(max.X) - u) * perX, one);
            var down = Avx.Min(Avx.Min(v - Vector256.Create(min.Y), Vector256.Create(max.Y) - v) * perY, one);
            var share = Weights(Avx.Max(across, default) * Avx.Max(down, default));
            // Mixing from zero scales alpha along with the colours, so the pixels stay
            // premultiplied.
            Avx.Store(pixels + i, Mix(default, Avx.LoadVector256(pixels + i), share));
        }
    }

    /// <summary>
    /// Applies the matrix to premultiplied colours without dividing by alpha first: the constant
    /// row M41 to M43 is multiplied by alpha instead of 1, which gives the same result. Alpha
    /// itself is kept, and the fourth column is not used. The channels are in memory order, which
    /// InOrder has prepared the matrix for. Pixels and into may be the same row.
    /// </summary>
    [MethodImpl(Hot)]
    static void Recolour(uint* pixels, in Matrix4x4 m, uint* into, int count)
    {
        for (var i = 0; i < count; i += Lanes)
        {
            // Pixels can point straight into the image, which has no spare room at the end, so the
            // last load is masked.
            var p = Load(pixels + i, count - i);
            Vector256<float> first = Channel(p, 0), second = Channel(p, 8), third = Channel(p, 16), alpha = Channel(p, 24);
            Avx.Store(into + i, p & Vector256.Create(0xFF000000)
                | Whole(first * m.M11 + second * m.M21 + third * m.M31 + alpha * m.M41, alpha)
                | Whole(first * m.M12 + second * m.M22 + third * m.M32 + alpha * m.M42, alpha) << 8
                | Whole(first * m.M13 + second * m.M23 + third * m.M33 + alpha * m.M43, alpha) << 16);
        }

        [MethodImpl(Inline)]
        static Vector256<float> Channel(Vector256<uint> p, int shift) => Avx.ConvertToVector256Single((p >>> shift & Vector256.Create(255u)).AsInt32());

        // No colour may exceed its alpha in premultiplied pixels. The limit also keeps each value
        // within 8 bits, so the shifts above can't spill into a neighbouring channel.
        [MethodImpl(Inline)]
        static Vector256<uint> Whole(Vector256<float> channel, Vector256<float> alpha) => Avx.ConvertToVector256Int32(Avx.Min(Avx.Max(channel, default), alpha)).AsUInt32();
    }

    /// <summary>Multiplies a row by a colour, and lays it over the target or adds it.</summary>
    [MethodImpl(Hot)]
    static void Lay(uint* pixels, uint factors, bool adds, uint* onto, int count)
    {
        Vector256<uint> alphas = Vector256.Create(0xFF000000), tint = Vector256.Create(factors);
        for (var i = 0; i < count; i += Lanes)
        {
            var p = Load(pixels + i, count - i);
            // Eight pixels of zero change nothing, whether laid over or added.
            if (Avx.TestZ(p, p)) continue;
            // Must come before the alpha test below, since the tint can make opaque pixels
            // translucent. All bits set means opaque white, which would leave every pixel as it
            // is.
            if (factors != uint.MaxValue) p = Join(Times(Even(p), Even(tint)), Times(Odd(p), Odd(tint)));
            // TestC is true when all eight alphas are 255; then the target is simply overwritten
            // and need not be read. Lanes past the end load as zero, so a partial block takes the
            // longer way.
            if (adds || !Avx.TestC(p, alphas))
            {
                var below = Load(onto + i, count - i);
                if (!adds)
                {
                    // This is 255 - alpha, the part of the target that shows through: an alpha of
                    // 128 leaves 127 / 255 of it.
                    var rest = Twice(~p >>> 24);
                    below = Join(Times(Even(below), rest), Times(Odd(below), rest));
                }
                p = Avx2.AddSaturate(p.AsByte(), below.AsByte()).AsUInt32();
            }
            Store(onto + i, p, count - i);
        }
    }

    /// <summary>Mixes two rows by the alpha of a third, or by one share where there is none.</summary>
    [MethodImpl(Hot)]
    static void Mix(uint* from, uint* to, uint* shape, float share, uint* into, int count)
    {
        var weights = Weights(Vector256.Create(share));
        for (var i = 0; i < count; i += Lanes)
        {
            // Only the alpha of the shape counts: 0 keeps from, 255 gives to.
            if (shape is not null) weights = Weights(Avx.ConvertToVector256Single((Load(shape + i, count - i) >>> 24).AsInt32()) * (1 / 255f));
            Store(into + i, Mix(Load(from + i, count - i), Load(to + i, count - i), weights), count - i);
        }
    }

    /// <summary>
    /// Left is the number of pixels still in the row. Lanes beyond it are not read from memory and
    /// come out as zero.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<uint> Load(uint* from, int left) => left >= Lanes ? Avx.LoadVector256(from) : Avx2.MaskLoad(from, First(left));

    /// <summary>
    /// Lanes beyond left keep what memory holds there, so nothing after the row is touched.
    /// </summary>
    [MethodImpl(Inline)]
    static void Store(uint* into, Vector256<uint> pixels, int left)
    {
        if (left >= Lanes) Avx.Store(into, pixels);
        else Avx2.MaskStore(into, First(left), pixels);
    }

    /// <summary>
    /// Sets all bits in the lanes whose index is below count: with 3, lanes 0, 1 and 2.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<uint> First(int count) => Avx2.CompareGreaterThan(Vector256.Create(count), Vector256<int>.Indices).AsUInt32();

    /// <summary>Four pixels, each with the one to its right.</summary>
    [MethodImpl(Inline)]
    static Vector256<float> Pairs(uint* a, uint* b, uint* c, uint* d) => Vector256.Create(
        Sse2.LoadHigh(Sse2.LoadScalarVector128((double*)a), (double*)b), Sse2.LoadHigh(Sse2.LoadScalarVector128((double*)c), (double*)d)).AsSingle();

    // A pixel is worked on as two halves, each with two of its channels in 16 bits.
    [MethodImpl(Inline)]
    static Vector256<short> Even(Vector256<uint> pixels) => pixels.AsInt16() & Vector256.Create((short)255);

    /// <summary>
    /// The shift must be unsigned, or a channel of 128 and more would come out negative.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<short> Odd(Vector256<uint> pixels) => pixels.AsInt16() >>> 8;

    /// <summary>
    /// Both halves must hold 0 to 255, otherwise their bits run into each other.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<uint> Join(Vector256<short> even, Vector256<short> odd) => (even | odd << 8).AsUInt32();

    /// <summary>
    /// Copies the low 16 bits into the high 16, so that both channels of a half get the same
    /// factor. Values must fit in 16 bits and not be negative.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<short> Twice(Vector256<uint> values) => (values | values << 16).AsInt16();

    /// <summary>
    /// Shares must lie in 0 to 1, as 1 becomes 32767, the largest short.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<short> Weights(Vector256<float> shares) => Twice(Avx.ConvertToVector256Int32(shares * short.MaxValue).AsUInt32());

    /// <summary>
    /// Computes from + (to - from) * weight / 32768, rounded. Although a full weight is only 32767,
    /// the rounding still reaches to exactly: a difference of 255 gives 254.99, and so 255.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<short> Mix(Vector256<short> from, Vector256<short> to, Vector256<short> weights) => from + Avx2.MultiplyHighRoundScale(to - from, weights);

    [MethodImpl(Inline)]
    static Vector256<uint> Mix(Vector256<uint> from, Vector256<uint> to, Vector256<short> weights) => Join(Mix(Even(from), Even(to), weights), Mix(Odd(from), Odd(to), weights));

    /// <summary>
    /// Mixes along both rows first and then between them. Each step yields whole values from 0 to
    /// 255, which the next can take as they are.
    /// </summary>
    [MethodImpl(Inline)]
    static Vector256<uint> Mix(Vector256<uint> upperLeft, Vector256<uint> upperRight, Vector256<uint> lowerLeft, Vector256<uint> lowerRight,
        Vector256<short> across, Vector256<short> down) => Join(
        Mix(Mix(Even(upperLeft), Even(upperRight), across), Mix(Even(lowerLeft), Even(lowerRight), across), down),
        Mix(Mix(Odd(upperLeft), Odd(upperRight), across), Mix(Odd(lowerLeft), Odd(lowerRight), across), down));

    /// <summary>a * b / 255, rounded.</summary>
    [MethodImpl(Inline)]
    static Vector256<short> Times(Vector256<short> a, Vector256<short> b) =>
        Avx2.MultiplyHigh((a * b).AsUInt16() + Vector256.Create((ushort)128), Vector256.Create((ushort)257)).AsInt16();
}
