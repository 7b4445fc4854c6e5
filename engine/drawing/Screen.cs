using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>The picture that the game composes for, whatever size the window has.</summary>
public static class Screen
{
    public const int Width = 1080, Height = 1920;
    public const float Dpi = 160;

    public static Vector2 Size => new(Width, Height);
    public static Rect SafeArea => new(0, 0, Width, Height);
}
