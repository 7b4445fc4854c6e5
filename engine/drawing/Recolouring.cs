using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Turns each colour of a picture into another, and leaves its alpha.</summary>
/// <param name="matrix">Takes red, green and blue as a point.</param>
sealed class Recolouring(Matrix4x4 matrix) : IDisposable
{
    SKColorFilter? filter;

    internal Matrix4x4 Matrix => matrix;

    internal SKColorFilter Filter => filter ??= MakeFilter(matrix);

    static SKColorFilter MakeFilter(Matrix4x4 m)
    {
        // Flashes and fades only lay one colour over all others. In memory, blending does that much faster than a matrix.
        if (m.M11 is >= 0 and < 1 && m == Matrix4x4.CreateScale(m.M11) * Matrix4x4.CreateTranslation(m.Translation)
            && m.Translation / (1 - m.M11) is { X: >= 0 and < 1.001f, Y: >= 0 and < 1.001f, Z: >= 0 and < 1.001f } over)
            return SKColorFilter.CreateBlendMode(new Colour(over.X, over.Y, over.Z, 1 - m.M11).ToSkia(), SKBlendMode.SrcATop);
        return SKColorFilter.CreateColorMatrix(
        [
            m.M11, m.M21, m.M31, 0, m.M41,
            m.M12, m.M22, m.M32, 0, m.M42,
            m.M13, m.M23, m.M33, 0, m.M43,
            0, 0, 0, 1, 0,
        ]);
    }

    public void Dispose()
    {
        filter?.Dispose();
        filter = null;
    }
}
