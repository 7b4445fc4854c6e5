namespace Engine.Core;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied. Factors for light may exceed 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads "#rgb", "#rrggbb", "#rrggbbaa" or a name such as "white".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour) => throw new NotImplementedException();

    /// <summary>"#rrggbb", or "#rrggbbaa" when it is not opaque.</summary>
    public override string ToString() => throw new NotImplementedException();
}
