/*
 * Holds a colour as four floats and turns it into text and back. In TryParse a leading "#" leads
 * to the hex forms; other text is tried as a name and then as numbers. Names are looked up in the
 * content's palette before the built-in table, so content can redefine "red".
 */
using System.Globalization;

namespace Engine.Core;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied. Factors for light may exceed 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Not clamped: from 0.2 to 0.6, t = 0.5 gives 0.4 and t = 1.5 gives 0.8.
    /// </summary>
    public static Colour Lerp(Colour a, Colour b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads "#rgb", "#rrggbb", "#rrggbbaa", a name such as "white" or "white/0.5" (with alpha), or three or four numbers.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        text = text.Trim();
        colour = default;
        if (text.Length == 0)
            return false;
        if (text[0] != '#')
            return TryParseName(text, out colour) || TryParseNumbers(text, out colour);
        text = text[1..];
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var n))
            return false;
        // The count of digits decides, not the number, which loses leading zeros: "#00f" and
        // "#00000f" both read as 15 but are different blues.
        switch (text.Length)
        {
            // Times 17 doubles a hex digit: in "#f80", 15 becomes 255 and 8 becomes 136, which is
            // 88 in hex.
            case 3: colour = Of((n >> 8 & 15) * 17, (n >> 4 & 15) * 17, (n & 15) * 17); return true;
            case 6: colour = Of(n >> 16, n >> 8 & 255, n & 255); return true;
            case 8: colour = Of(n >> 24, n >> 16 & 255, n >> 8 & 255, n & 255); return true;
            default: return false;
        }
    }

    /// <summary>"#rrggbb", or "#rrggbbaa" when it is not opaque; numbers when it is brighter than white.</summary>
    public override string ToString() =>
        Math.Max(R, Math.Max(G, B)) > 1 ? FormattableString.Invariant($"{R} {G} {B} {A}")
        : A >= 1 ? $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}" : $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}";

    /// <summary>
    /// Shares outside 0 to 1 are cut off first, so the result always fits two hex digits.
    /// </summary>
    static int Byte(float share) => (int)MathF.Round(Math.Clamp(share, 0, 1) * 255);

    static Colour Of(uint r, uint g, uint b, uint a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>
    /// "white/0.5" finds "white" and replaces its alpha with 0.5, even if the palette gave it
    /// another. The name isn't trimmed before the slash, and an unreadable alpha makes the whole
    /// text fail as a name.
    /// </summary>
    static bool TryParseName(ReadOnlySpan<char> text, out Colour colour)
    {
        var slash = text.IndexOf('/');
        var name = (slash < 0 ? text : text[..slash]).ToString();
        // The palette minds upper and lower case; the built-in table doesn't.
        if (!ColourNames.TryFind(name, out colour) && !names.TryGetValue(name, out colour)) return false;
        if (slash < 0) return true;
        var hasAlpha = float.TryParse(text[(slash + 1)..], CultureInfo.InvariantCulture, out var alpha);
        colour = colour.WithAlpha(alpha);
        return hasAlpha;
    }

    static bool TryParseNumbers(ReadOnlySpan<char> text, out Colour colour)
    {
        var n = DataType.Numbers(text.ToString());
        colour = n is { Length: 3 or 4 } ? new(n[0], n[1], n[2], n.Length == 4 ? n[3] : 1) : default;
        return n is { Length: 3 or 4 };
    }

    /// <summary>
    /// Must stay below White, Black and Clear: static fields are set in the order they are written,
    /// and above them the table would copy zeros.
    /// </summary>
    static readonly Dictionary<string, Colour> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White, ["black"] = Black, ["clear"] = Clear,
        ["red"] = Of(255, 0, 0), ["green"] = Of(0, 128, 0), ["blue"] = Of(0, 0, 255),
        ["yellow"] = Of(255, 255, 0), ["orange"] = Of(255, 165, 0), ["purple"] = Of(128, 0, 128),
        ["lime"] = Of(0, 255, 0), ["cyan"] = Of(0, 255, 255), ["magenta"] = Of(255, 0, 255),
        ["grey"] = Of(128, 128, 128), ["silver"] = Of(192, 192, 192), ["brown"] = Of(165, 42, 42),
        ["navy"] = Of(0, 0, 128), ["teal"] = Of(0, 128, 128), ["maroon"] = Of(128, 0, 0), ["olive"] = Of(128, 128, 0),
    };
}
