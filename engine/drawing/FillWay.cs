using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>How a picture is filled: along a line, or like a clock over a quarter, half or whole turn.</summary>
public enum FillWay { Horizontal, Vertical, Quarter, Half, Round }

static class Wedges
{
    /// <summary>The shown part of an area that is filled like a clock.</summary>
    /// <param name="ring">Above 0, the area holds a ring of that width, and both ends of the part are round.</param>
    internal static SKPath Wedge(this FillWay way, Rect area, float amount, int origin, bool clockwise, float ring = 0)
    {
        const float right = MathF.PI / 2;
        // In a square of side 1, so that half of a quarter ends in the corner, whatever the shape.
        var (whole, inwards) = way switch
        {
            FillWay.Quarter => (right, right / 2 - right * origin),
            FillWay.Half => (2 * right, right - right * origin),
            _ => (4 * right, right - right * origin),
        };
        var centre = new Vector2(0.5f);
        if (way != FillWay.Round)
        {
            var outwards = -new Vector2(MathF.Cos(inwards), MathF.Sin(inwards));
            centre += outwards / Math.Max(Math.Abs(outwards.X), Math.Abs(outwards.Y)) / 2;
        }
        var sign = clockwise ? -1 : 1;
        var builder = new SKPathBuilder();
        Vector2 Point(Vector2 unit) => area.Min + area.Size * unit;
        var start = Point(centre);
        builder.MoveTo(start.X, start.Y);
        const int steps = 8;
        for (var i = 0; i <= steps; i++)
        {
            var p = Point(centre + 2 * Towards((float)i / steps));
            builder.LineTo(p.X, p.Y);
        }
        builder.Close();
        if (ring > 0)
            foreach (var end in (ReadOnlySpan<float>)[0, 1])
            {
                var p = Point(centre + (0.5f - ring / 2 / area.Width) * Towards(end));
                // Winding the same way as the wedge, or they would cut holes into it.
                builder.AddCircle(p.X, p.Y, ring / 2, sign > 0 ? SKPathDirection.Clockwise : SKPathDirection.CounterClockwise);
            }
        return builder.Detach();

        Vector2 Towards(float share)
        {
            var angle = inwards + sign * (whole * amount * share - whole / 2);
            return new(MathF.Cos(angle), MathF.Sin(angle));
        }
    }
}
