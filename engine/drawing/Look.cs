using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The values of a material, as drawing reads them.</summary>
sealed class Look
{
    /// <summary>Cream, as the flash of an upgrade.</summary>
    static readonly Colour flash = new(1, 0xF8 / 255f, 0xE0 / 255f);

    /// <summary>Colours of things that glow, and of things that are not quite there yet.</summary>
    internal static readonly Colour Honey = new(1, 0.89f, 0.57f), Lagoon = new(0.36f, 0.86f, 0.84f);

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

    /// <summary>Whether a blurred picture has no other effect.</summary>
    internal bool BlurOnly { get; }

    /// <summary>Whether the picture changes by itself.</summary>
    internal bool Moves { get; }

    /// <summary>Units by which the effects reach beyond the picture's edge.</summary>
    internal float Reach => Hologram * 60 + Glitch * 12 + Math.Abs(Split) * 150;

    /// <summary>Whether nothing of the picture is seen.</summary>
    internal bool Hides => Opacity <= 0 || Fade <= 0 && Materialise >= 1 && Glow <= 0 || Wipe <= 0 || Fill <= 0;

    /// <summary>Without the shader, what dissolves or is replaced by a shape grows faint instead.</summary>
    internal float CheapOpacity =>
        Opacity * Fade * float.Lerp(1, 0.74f, HologramShare) * (Mask is null ? 1 : Materialise) * (GlowShape is null ? 1 : 1 - Glow);

    float HologramShare => Math.Min(Hologram * 4, 1);

    /// <summary>All that can be done to a colour without the shader, in the shader's order.</summary>
    internal Recolouring? MakeFilter(Colour tint)
    {
        // Grey keeps how bright a colour looks.
        Vector3 light = new(0.2126f, 0.7152f, 0.0722f), dim = Rgb(Dim), gain = Rgb(Lit) - dim;
        Matrix4x4 ByLight(Vector3 dark, Vector3 span) =>
            Matrix4x4.Create(new(span * light.X, 0), new(span * light.Y, 0), new(span * light.Z, 0), new Vector4(dark, 1));
        Matrix4x4 Flat(Colour colour) => ByLight(Rgb(colour), default);

        // The shader multiplies a colour by its own brightness; this is the nearest straight line.
        var m = ByLight(-gain / 6, gain) + Matrix4x4.CreateScale(dim);
        m.M44 = 1;
        m = Matrix4x4.Lerp(m, m * ByLight(default, Vector3.One), 1 - Saturation) * Matrix4x4.CreateScale(Rgb(Colour));
        m = Matrix4x4.Lerp(m, ByLight(new(0.16f, 0.42f, 0.66f), new(0.7f, 0.58f, 0.34f)), HologramShare);
        m = Matrix4x4.Lerp(m, Flat(tint), Silhouette);
        m = Matrix4x4.Lerp(m, Flat(flash), Flash);
        m = Matrix4x4.Lerp(m, Flat(Honey), (1 - Fade) * 0.6f);
        if (Mask is null) m = Matrix4x4.Lerp(m, Flat(Lagoon), 1 - Materialise);
        if (GlowShape is null) m = Matrix4x4.Lerp(m, Flat(Honey), Glow);
        return m.IsIdentity ? null : new(m);
    }

    static Vector3 Rgb(Colour colour) => new(colour.R, colour.G, colour.B);
}
