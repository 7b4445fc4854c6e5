using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The values of a material, as drawing reads them.</summary>
sealed class Look
{
    /// <summary>Cream, as the flash of an upgrade.</summary>
    static readonly Colour flash = new(1, 0xF8 / 255f, 0xE0 / 255f);

    internal readonly float Saturation, Flash, Fade, Wipe, Glow, Shine, Materialise, Fill, Hologram, Glitch, Split, Blur, Silhouette, Opacity;
    internal readonly Colour Colour, Lit, Dim;
    internal readonly Vector4 Region;
    internal readonly Texture? GlowShape, Mask, GlitchShape;
    internal readonly SKBlendMode Blend;

    internal Look(Material m)
    {
        Saturation = m.GetFloat("_SaturationControl");
        Flash = Math.Clamp(m.GetFloat("_UpgradeColOverride"), 0, 1);
        Fade = Math.Clamp(m.GetFloat("_UpgradeFade"), 0, 1) * Math.Clamp(m.GetFloat("_FadeOverride"), 0, 1);
        Wipe = Math.Clamp(-m.GetFloat("_AlphaMaskWipe"), 0, 1);
        Glow = Math.Clamp(m.GetFloat("_GlowLerp"), 0, 1);
        Shine = Math.Clamp(1.5f - m.GetFloat("_ShineProgress"), 0, 1);
        Materialise = Math.Clamp(m.GetFloat("_LerpMaterialiser"), 0, 1);
        Fill = Math.Clamp(m.GetFloat("_FillAmount"), 0, 1);
        Hologram = Math.Max(0, m.GetFloat("_HoloGlitchControl"));
        Glitch = Math.Max(0, m.GetFloat("_GlitchColourControl"));
        Split = m.GetFloat("_glitchProgress");
        Blur = Math.Max(0, m.GetFloat("_Radius"));
        Silhouette = Math.Clamp(m.GetFloat("_Silhouette"), 0, 1);
        var colour = m.GetColour("_Color");
        Colour = colour.WithAlpha(1);
        Opacity = Math.Clamp(m.GetFloat("_AlphaSlider"), 0, 1) * colour.A;
        Lit = m.GetColour("_LitCol");
        Dim = m.GetColour("_DimCol");
        Region = m.GetVector("_AtlasPosition");
        GlowShape = m.GetTexture("_GlowTexture");
        Mask = m.GetTexture("_MaterialisedMask");
        GlitchShape = m.GetTexture("_GlitchEffectTex");
        Blend = m.Blend == Drawing.Blend.Add ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        var effects = Fade < 1 || Wipe < 1 || Glow > 0 || Shine is > 0 and < 1 || Materialise < 1 || Fill < 1 || Hologram > 0
            || Glitch > 0 || Split != 0 || Lit != Colour.White || Dim != Colour.White;
        NeedsShader = effects || Blur > 0;
        BlurOnly = !effects && Saturation == 1 && Flash == 0 && Silhouette == 0 && Colour == Colour.White;
        Moves = Hologram > 0 || Glitch > 0;
    }

    internal bool NeedsShader { get; }

    /// <summary>If it is blurred, then nothing else happens to it.</summary>
    internal bool BlurOnly { get; }

    /// <summary>Its picture changes by itself.</summary>
    internal bool Moves { get; }

    /// <summary>So far beyond the picture's edge do its effects reach, in units.</summary>
    internal float Reach => Hologram * 60 + Glitch * 12 + Math.Abs(Split) * 150;

    internal SKColorFilter? MakeFilter(Colour tint)
    {
        if (Saturation == 1 && Flash == 0 && Silhouette == 0 && Colour == Colour.White) return null;
        // Each channel is a sum of the three, so that grey keeps how bright a colour looks.
        var s = Saturation;
        var (r, g, b) = (0.2126f * (1 - s), 0.7152f * (1 - s), 0.0722f * (1 - s));
        var own = (1 - Flash) * (1 - Silhouette);
        Vector3 end = new(flash.R, flash.G, flash.B), flat = new(tint.R, tint.G, tint.B);
        var add = end * Flash + flat * (Silhouette * (1 - Flash));
        var c = new Vector3(Colour.R, Colour.G, Colour.B) * own;
        return SKColorFilter.CreateColorMatrix(
        [
            (r + s) * c.X, g * c.Y, b * c.Z, 0, add.X,
            r * c.X, (g + s) * c.Y, b * c.Z, 0, add.Y,
            r * c.X, g * c.Y, (b + s) * c.Z, 0, add.Z,
            0, 0, 0, 1, 0,
        ]);
    }
}
