using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A part of an image, ready to be drawn.</summary>
/// <param name="Scale">Pixels for one unit of the picture.</param>
/// <param name="Version">Another number tells that the pixels themselves are others.</param>
/// <param name="Padded">Transparent pixels lie around it, so that its edges can be drawn smoothly.</param>
readonly record struct Pixels(SKImage Image, SKRect Source, float Scale, int Version, bool Padded = false);
