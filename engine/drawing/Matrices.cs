using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

static class Matrices
{
    internal static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>The matrix of a thing as it looks from the front, without its depth.</summary>
    internal static Matrix3x2 Flat(this in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);

    /// <summary>The upright rectangle around an area that may be turned.</summary>
    internal static Rect Around(this Matrix3x2 m, Rect area)
    {
        var centre = Vector2.Transform(area.Centre, m);
        var half = new Vector2(
            (Math.Abs(m.M11) * area.Width + Math.Abs(m.M21) * area.Height) / 2,
            (Math.Abs(m.M12) * area.Width + Math.Abs(m.M22) * area.Height) / 2);
        return Rect.Between(centre - half, centre + half);
    }

    internal static SKRect ToSkia(this Rect r) => SKRect.Create(r.X, r.Y, r.Width, r.Height);

    internal static SKColor ToSkia(this Colour c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
