using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A colour, and what a material does to it.</summary>
readonly record struct Tone(SKColor Colour, Recolouring? Recolouring, SKBlendMode Blend)
{
    internal SKColorFilter? Filter => Recolouring?.Filter;
}
