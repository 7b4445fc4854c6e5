using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>How a picture is filled: along a line, or like a clock over a quarter, half or whole turn.</summary>
public enum FillWay { Horizontal, Vertical, Quarter, Half, Round }

static class Wedges
{
    /// <summary>The shown part of an area that is filled like a clock.</summary>
    internal static SKPath Wedge(this FillWay way, Rect area, float amount, int origin, bool clockwise)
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
            var angle = inwards + sign * (whole * amount * i / steps - whole / 2);
            var p = Point(centre + 2 * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
            builder.LineTo(p.X, p.Y);
        }
        builder.Close();
        return builder.Detach();
    }
}
