using Engine.Core;

namespace Engine.Drawing;

/// <summary>A grid of pixels that can be drawn: a sprite's picture, or what a camera drew.</summary>
public abstract class Texture : Asset
{
    /// <summary>In the units that sprites and texture rectangles use, not in the pixels of the present window.</summary>
    public abstract int Width { get; }
    public abstract int Height { get; }

    internal abstract bool At(float scale, out Pixels pixels);
}
