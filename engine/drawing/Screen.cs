using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The picture that the game composes for, whatever size the window has.</summary>
public static class Screen
{
    public const int Width = 1080, Height = 1920;
    public const float Dpi = 160;

    public static Vector2 Size => new(Width, Height);
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Pixels of the window for one of the screen.</summary>
    public static float Scale { get; private set; } = 0.5f;

    /// <summary>The part of the window that shows the screen: as large as fits, in the middle.</summary>
    internal static SKRectI Area { get; private set; } = new(0, 0, Width / 2, Height / 2);

    /// <summary>The window tells its size before it loads anything, so that sprites are made for it.</summary>
    internal static void Fit(SKRectI window)
    {
        Scale = Math.Max(0.01f, Math.Min(window.Width / (float)Width, window.Height / (float)Height));
        var (w, h) = ((int)MathF.Round(Width * Scale), (int)MathF.Round(Height * Scale));
        Area = SKRectI.Create(window.Left + (window.Width - w) / 2, window.Top + (window.Height - h) / 2, w, h);
    }

    /// <summary>A pixel of the window, counted from its upper left corner, as a point of the screen.</summary>
    public static Vector2 FromWindow(Vector2 pixel) => new((pixel.X - Area.Left) / Scale, (Area.Bottom - pixel.Y) / Scale);
}
