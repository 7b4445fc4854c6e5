/*
 * Holds the named values that shape how a picture is drawn, and caches what drawing derives from
 * them. The setters and tweens end in Set, which stores a value and raises Version only when it
 * differs from the present one; assigning Blend raises it too. Look and FilterFor rebuild only
 * when Version has moved on, so a value changed without raising it would go on being drawn as
 * before.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Core;
using Engine.Motion;

namespace Engine.Drawing;

public enum Blend { Normal, Add }

/// <summary>Named values that change how a picture is drawn. Whatever is at rest costs nothing.</summary>
public sealed class Material : Asset
{
    /// <summary>
    /// Look turns these numbers into no effect: a wipe of -1 is negated to 1, wholly shown, and a
    /// shine of 1.5 gives 1.5 - 1.5 = 0. A number here that counts as an effect would send
    /// untouched materials through the shader.
    /// </summary>
    static readonly Dictionary<string, float> atRest = new()
    {
        ["_SaturationControl"] = 1, ["_UpgradeColOverride"] = 0, ["_UpgradeFade"] = 1, ["_FadeOverride"] = 1, ["_AlphaMaskWipe"] = -1,
        ["_GlowLerp"] = 0, ["_ShineProgress"] = 1.5f, ["_AlphaSlider"] = 1, ["_LerpMaterialiser"] = 1, ["_FillAmount"] = 1,
        ["_HoloGlitchControl"] = 0, ["_GlitchColourControl"] = 0, ["_glitchProgress"] = 0, ["_Radius"] = 0, ["_Silhouette"] = 0,
    };
    static readonly string[] others = ["_Color", "_LitCol", "_DimCol", "_AtlasPosition", "_GlowTexture", "_MaterialisedMask", "_GlitchEffectTex"];

    [Data] Dictionary<string, float> values = [];
    [Data] Dictionary<string, Colour> colours = [];
    [Data] Dictionary<string, Vector4> vectors = [];
    [Data] Dictionary<string, Texture?> textures = [];

    const int MostResults = 256;
    readonly Dictionary<object, KeptPicture> results = [];

    Look? look;
    /// <summary>
    /// Version starts at 0, so -1 makes the first read build.
    /// </summary>
    int lookVersion = -1;
    (Colour Tint, Recolouring? Filter) filter;
    int filterVersion = -1;

    [Data] public Shader? Shader { get; set; }

    [Data]
    public Blend Blend
    {
        get;
        set
        {
            field = value;
            Version++;
        }
    }

    /// <summary>Grows with each change of a value.</summary>
    public int Version { get; private set; }

    public bool Has(string name) => atRest.ContainsKey(name) || Array.IndexOf(others, name) >= 0
        || values.ContainsKey(name) || colours.ContainsKey(name) || vectors.ContainsKey(name) || textures.ContainsKey(name);

    public float GetFloat(string name) => values.TryGetValue(name, out var value) ? value : atRest.GetValueOrDefault(name);
    public void SetFloat(string name, float value) => Set(values, name, value, GetFloat(name));
    public Colour GetColour(string name) => colours.TryGetValue(name, out var value) ? value : Colour.White;
    public void SetColour(string name, Colour value) => Set(colours, name, value, GetColour(name));

    public Tween TweenFloat(string name, float end, double seconds) =>
        Timed(Tween.To(this, () => GetFloat(name), v => SetFloat(name, v), end, seconds));

    public Tween TweenColour(string name, Colour end, double seconds) =>
        Timed(Tween.To(this, () => GetColour(name), v => SetColour(name, v), end, seconds));

    /// <summary>Whether a graphic was given this material: its tweens then keep the interface's time.</summary>
    internal bool IsOnCanvas { get; set; }

    /// <summary>
    /// Chosen when the tween is made; setting IsOnCanvas later doesn't reach tweens made before.
    /// </summary>
    Tween Timed(Tween tween) => IsOnCanvas ? tween.RealTime() : tween;

    public Vector4 GetVector(string name) => vectors.GetValueOrDefault(name);
    public void SetVector(string name, Vector4 value) => Set(vectors, name, value, GetVector(name));
    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);
    public void SetTexture(string name, Texture? value) => Set(textures, name, value, GetTexture(name));

    void Set<T>(Dictionary<string, T> all, string name, T value, T present)
    {
        // The present value may be a resting one, so SetFloat("_GlowLerp", 0) on a new material
        // stores nothing and leaves Version at 0.
        if (EqualityComparer<T>.Default.Equals(value, present)) return;
        all[name] = value;
        Version++;
    }

    /// <summary>All values at once, read anew only after a change.</summary>
    internal Look Look
    {
        get
        {
            if (lookVersion != Version) look = new Look(this);
            lookVersion = Version;
            return look!;
        }
    }

    /// <summary>The cheap effects as one change of colour; null when they are at rest.</summary>
    internal Recolouring? FilterFor(Colour tint)
    {
        var now = Look;
        // Only a silhouette puts the tint into the filter; without one, white stands for any tint,
        // so that things of different colours share one filter.
        if (now.Silhouette == 0) tint = Colour.White;
        if (filterVersion == Version && filter.Tint == tint) return filter.Filter;
        // A filter handed out earlier ends here: it lasts only until a call with another tint or
        // Version.
        filter.Filter?.Dispose();
        filter = (tint, now.MakeFilter(tint));
        filterVersion = Version;
        return filter.Filter;
    }

    /// <summary>The kept result of the costly effects on one thing.</summary>
    internal KeptPicture ResultFor(object what)
    {
        // Results that are in use are soon there again.
        if (results.Count == MostResults) results.Clear();
        // Painter also passes pairs of sprite and size, which compare by value, so a sliced sprite
        // keeps one result for each size.
        return CollectionsMarshal.GetValueRefOrAddDefault(results, what, out _) ??= new KeptPicture();
    }

    protected override void HandleDestroy()
    {
        filter.Filter?.Dispose();
        // Cleared so that a later FilterFor builds anew instead of returning this filter or
        // disposing it again.
        filter = default;
        filterVersion = -1;
    }
}
