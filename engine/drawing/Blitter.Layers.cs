using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

// Skia doesn't tell where the pixels of its layers lie. But to fade a layer or cut it to a shape comes to the same
// as to draw without one, and then to go part of the way back to what was there before.
unsafe partial class Blitter
{
    /// <summary>A copy of an area of the target.</summary>
    internal readonly struct Backdrop(SKRectI area) : IDisposable
    {
        readonly uint* pixels = (uint*)NativeMemory.Alloc((nuint)area.Width * (nuint)area.Height, sizeof(uint));

        internal SKRectI Area => area;
        internal uint* Row(int y) => pixels + (nint)(y - area.Top) * area.Width;

        public void Dispose() => NativeMemory.Free(pixels);
    }

    /// <summary>Copies all that can be drawn on within the present clip.</summary>
    internal Backdrop Keep()
    {
        var kept = new Backdrop(canvas!.DeviceClipBounds);
        for (var y = kept.Area.Top; y < kept.Area.Bottom; y++) NativeMemory.Copy(target.At(kept.Area.Left, y), kept.Row(y), (nuint)kept.Area.Width * sizeof(uint));
        return kept;
    }

    /// <summary>Leaves only a share of what was drawn since.</summary>
    internal void Fade(in Backdrop before, float share)
    {
        var area = before.Area;
        for (var y = area.Top; y < area.Bottom; y++) Mix(before.Row(y), target.At(area.Left, y), null, share, target.At(area.Left, y), area.Width);
    }

    /// <summary>Makes room for a shape: see <see cref="Cut"/>.</summary>
    internal void Clear(SKRectI area)
    {
        for (var y = area.Top; y < area.Bottom; y++) NativeMemory.Clear(target.At(area.Left, y), (nuint)area.Width * sizeof(uint));
    }

    /// <summary>Takes what the target shows now for a shape, and puts one copy within it and the other around it.</summary>
    internal void Cut(in Backdrop outside, in Backdrop inside)
    {
        var area = outside.Area;
        for (var y = area.Top; y < area.Bottom; y++) Mix(outside.Row(y), inside.Row(y), target.At(area.Left, y), 1, target.At(area.Left, y), area.Width);
    }
}
