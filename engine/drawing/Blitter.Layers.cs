using System.Buffers;
using SkiaSharp;

namespace Engine.Drawing;

// Skia doesn't tell where the pixels of its layers lie. But to fade a layer or cut it to a shape comes to the same
// as to draw without one, and then to go part of the way back to what was there before.
unsafe partial class Blitter
{
    /// <summary>A copy of an area of the target.</summary>
    internal readonly struct Backdrop(SKRectI area) : IDisposable
    {
        readonly uint[] pixels = ArrayPool<uint>.Shared.Rent(area.Width * area.Height);

        internal SKRectI Area => area;
        internal Span<uint> Row(int y) => pixels.AsSpan((y - area.Top) * area.Width, area.Width);

        public void Dispose() => ArrayPool<uint>.Shared.Return(pixels);
    }

    /// <summary>Copies all that can be drawn on within the present clip.</summary>
    internal Backdrop Keep()
    {
        var kept = new Backdrop(canvas!.DeviceClipBounds);
        for (var y = kept.Area.Top; y < kept.Area.Bottom; y++) RowOf(kept.Area, y).CopyTo(kept.Row(y));
        return kept;
    }

    /// <summary>Leaves only a share of what was drawn since.</summary>
    internal void Fade(in Backdrop before, float share)
    {
        var area = before.Area;
        for (var y = area.Top; y < area.Bottom; y++)
            fixed (uint* below = before.Row(y), shown = RowOf(area, y))
                Mix(below, shown, null, share, shown, area.Width);
    }

    /// <summary>Makes room for a shape: see <see cref="Cut"/>.</summary>
    internal void Clear(SKRectI area)
    {
        for (var y = area.Top; y < area.Bottom; y++) RowOf(area, y).Clear();
    }

    /// <summary>Takes what the target shows now for a shape, and puts one copy within it and the other around it.</summary>
    internal void Cut(in Backdrop outside, in Backdrop inside)
    {
        var area = outside.Area;
        for (var y = area.Top; y < area.Bottom; y++)
            fixed (uint* around = outside.Row(y), within = inside.Row(y), shown = RowOf(area, y))
                Mix(around, within, shown, 1, shown, area.Width);
    }

    Span<uint> RowOf(SKRectI area, int y) => new(target.At(area.Left, y), area.Width);
}
