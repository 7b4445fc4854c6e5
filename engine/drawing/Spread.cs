/*
 * Ranges of numbers and of colours, written as one or two words and held as their two ends. Text
 * comes in through TryParse, which Parse wraps to throw instead of returning false; Pick then
 * draws one value with the caller's random numbers.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>A value, or any between two: "3" or "3 5".</summary>
public readonly record struct Spread(float Least, float Most) : IParsable<Spread>
{
    public static implicit operator Spread(float value) => new(value, value);

    /// <summary>
    /// The ends may stand in either order: with a draw of 0.25, "3 5" gives 3.5 and "5 3" gives
    /// 4.5.
    /// </summary>
    internal float Pick(Random chance) => Least + (Most - Least) * chance.NextSingle();

    public static Spread Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var spread) ? spread : throw new FormatException($"\"{s}\" is neither one number nor two.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Spread result)
    {
        result = default;
        var words = (s ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        // A single word is both first and last, so "3" gives 3 and 3. The count is tested first,
        // as null or blank text leaves no words to index. The provider has no say: the decimal
        // sign is a point in every culture.
        if (words.Length is not (1 or 2) || !float.TryParse(words[0], NumberStyles.Float, CultureInfo.InvariantCulture, out var least)
            || !float.TryParse(words[^1], NumberStyles.Float, CultureInfo.InvariantCulture, out var most)) return false;
        result = new(least, most);
        return true;
    }

    public override string ToString() => Least == Most ? $"{Least}" : $"{Least} {Most}";
}

/// <summary>A colour, or any between two: "white" or "white #ffd080".</summary>
public readonly record struct ColourSpread(Colour From, Colour To) : IParsable<ColourSpread>
{
    public static implicit operator ColourSpread(Colour value) => new(value, value);

    /// <summary>
    /// Equal ends take no number from the generator, unlike in Spread, so a seeded sequence moves
    /// on only for a real range.
    /// </summary>
    internal Colour Pick(Random chance) => From == To ? From : Colour.Lerp(From, To, chance.NextSingle());

    /// <summary>Both ends with that opacity.</summary>
    public ColourSpread WithAlpha(float alpha) => new(From.WithAlpha(alpha), To.WithAlpha(alpha));

    public static ColourSpread Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var spread) ? spread : throw new FormatException($"\"{s}\" is neither one colour nor two.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out ColourSpread result)
    {
        result = default;
        var words = (s ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        // Words are split at white space, so a colour must be written without any inside it.
        if (words.Length is not (1 or 2) || !Colour.TryParse(words[0], out var from) || !Colour.TryParse(words[^1], out var to)) return false;
        result = new(from, to);
        return true;
    }

    public override string ToString() => From == To ? $"{From}" : $"{From} {To}";
}
