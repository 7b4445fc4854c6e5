using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>A picture drawn from an SVG file, at whatever size the window needs.</summary>
public sealed class Sprite : Asset
{
    /// <summary>In the file's own units, which are the canvas's too.</summary>
    public Vector2 Size => throw new NotImplementedException();

    /// <summary>Shares of the size, from the lower left.</summary>
    public Vector2 Pivot => throw new NotImplementedException();

    /// <summary>Left, bottom, right and top slices in the file's units; zero for a plain picture.</summary>
    public Vector4 Border => throw new NotImplementedException();

    /// <summary>So many of the file's units make one unit of the world.</summary>
    public float UnitsPerWorldUnit => throw new NotImplementedException();

    /// <summary>Its place in its texture, which is its own: always all of it.</summary>
    public Rect TextureRect => new(0, 0, Size.X, Size.Y);

    public Texture Texture => throw new NotImplementedException();
}
