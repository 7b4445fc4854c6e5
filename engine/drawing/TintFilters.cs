using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Keeps the filters that multiply by a colour, as images are drawn in their own colours otherwise.</summary>
sealed class TintFilters
{
    const int Most = 128;

    readonly Dictionary<(SKColor, SKColorFilter?), SKColorFilter> made = [];

    readonly Dictionary<SKColor, Recolouring> flat = [];

    /// <summary>Leaves only a picture's outline, filled with one of the few colours that effects have.</summary>
    internal Recolouring Flat(SKColor colour)
    {
        colour = colour.WithAlpha(255);
        return flat.GetValueOrDefault(colour) ?? (flat[colour] = new(Matrix4x4.CreateScale(0) * Matrix4x4.CreateTranslation(new Vector3(colour.Red, colour.Green, colour.Blue) / 255)));
    }

    /// <param name="then">A filter that follows the tint.</param>
    internal SKColorFilter? Get(SKColor tint, SKColorFilter? then)
    {
        tint = tint.WithAlpha(255);
        if (tint == SKColors.White) return then;
        if (made.TryGetValue((tint, then), out var filter)) return filter;
        if (made.Count == Most)
        {
            foreach (var old in made.Values) old.Dispose();
            made.Clear();
        }
        filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        if (then is not null)
            using (var first = filter)
                filter = SKColorFilter.CreateCompose(then, first);
        return made[(tint, then)] = filter;
    }
}
