using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A picture that cameras draw into. Released by hand.</summary>
public sealed class RenderTexture(int width, int height) : Texture
{
    SKSurface? surface;
    SKImage? image;
    int generation;

    public override int Width { get; } = width;
    public override int Height { get; } = height;

    /// <summary>Gives its memory back. Drawn into again, it starts empty.</summary>
    public void Release()
    {
        image?.Dispose();
        surface?.Dispose();
        image = null;
        surface = null;
    }

    /// <summary>The canvas to draw into; what was read from the picture before stays as it was.</summary>
    internal SKCanvas? Canvas
    {
        get
        {
            if (generation != GraphicsCard.Generation) Release();
            generation = GraphicsCard.Generation;
            if (surface is null)
            {
                surface = GraphicsCard.Surface(Width, Height);
                surface?.Canvas.Clear(SKColors.Transparent);
            }
            image?.Dispose();
            image = null;
            return surface?.Canvas;
        }
    }

    internal override bool At(float scale, out Pixels pixels)
    {
        pixels = default;
        if (surface is null || generation != GraphicsCard.Generation) return false;
        image ??= surface.Snapshot();
        pixels = new(image, SKRect.Create(Width, Height), 1, HashCode.Combine(image));
        return true;
    }

    protected override void HandleDestroy() => Release();
}
