/*
 * Puts one clone of a material on the images passed to Configure, then writes the saturation
 * through each image; before that call, or after an empty array, setting it does nothing.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Greys a set of images out, all through one material.</summary>
public class GreyscaleController : Component
{
    [Data] Material baseMaterial;

    List<Image> imagesWithSprites = [];

    public bool Configured => imagesWithSprites.Count > 0;

    public void Configure(Image[] images)
    {
        imagesWithSprites = [.. images];
        if (!Configured) return;
        // Cloned so that saturation changes don't reach the base material.
        var shared = Clone(baseMaterial);
        foreach (var image in images) image.Material = shared;
    }

    public void SetGreyscale(bool greyScale) => SetGreyscale(greyScale ? Utils.Constants.MinSaturation : Utils.Constants.MaxSaturation);

    /// <param name="greyScaleValue">The saturation: 0 is grey.</param>
    public void SetGreyscale(float greyScaleValue)
    {
        // Clamped: 1.5 is written as 1, and -1 as 0.
        foreach (var image in imagesWithSprites) image.Material?.SetFloat(Utils.Constants.SaturationControl, Math.Clamp(greyScaleValue, 0, 1));
    }
}
