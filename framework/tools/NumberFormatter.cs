using System.Buffers;
using System.Globalization;

namespace Vantor.Tools.Common;

/// <summary>Writes amounts of any size in a few characters, such as "12.3K" or "4.56bc", and reads them back.</summary>
/// <remarks>
/// K, M, B and T stand for the first four powers of 1000; "aa", "ab" … "az", "ba" … for those above.
/// Negative numbers are written out.
/// </remarks>
public static class NumberFormatter
{
    const string SUFFIXES = "KMBT";
    const int ASCII_OFFSET = 'a';
    const double LnThousand = 6.907755278982137;
    /// <summary>More digits than a double holds are left to its own formatting.</summary>
    const double ExactDigits = 1e15;
    /// <summary>Room for any double that is written out.</summary>
    const int Longest = 400;

    static readonly double[] thousands = [.. Enumerable.Range(0, 103).Select(e => double.Parse($"1e{3 * e}", CultureInfo.InvariantCulture))];
    static readonly SearchValues<char> numeric = SearchValues.Create("0123456789,.");
    static readonly double[] tens = [.. Enumerable.Range(0, 16).Select(e => Math.Pow(10, e))];

    /// <param name="roundDown">What a player owns is rounded down, what something costs is rounded up.</param>
    public static string FormatDouble(double d, bool roundDown = false) => FormatDouble(d, 0, 2, roundDown);

    public static string FormatDouble(double d, int decimals, bool roundDown = false) => FormatDouble(d, decimals, decimals, roundDown);

    public static string FormatDouble(double d, int minDecimals, int maxDecimals, bool roundDown = false)
    {
        Span<char> text = stackalloc char[Longest];
        return text[..Write(text, d, minDecimals, maxDecimals, roundDown)].ToString();
    }

    /// <summary>As <see cref="FormatDouble(double, bool)"/>, into kept memory: for numbers that run.</summary>
    /// <returns>False when the text does not fit.</returns>
    public static bool TryFormat(double d, Span<char> destination, out int written, bool roundDown = false, int minDecimals = 0, int maxDecimals = 2)
    {
        Span<char> text = stackalloc char[Longest];
        written = Write(text, d, minDecimals, maxDecimals, roundDown);
        if (text[..written].TryCopyTo(destination)) return true;
        written = 0;
        return false;
    }

    static int Write(Span<char> text, double d, int minDecimals, int maxDecimals, bool roundDown)
    {
        if (!double.IsFinite(d)) throw new NumberFormatterException(string.Format(NumberFormatterException.FORMAT_VALUE_INVALID_MESSAGE, d));
        if (maxDecimals < minDecimals)
            throw new NumberFormatterException(string.Format(NumberFormatterException.FORMAT_DECIMALS_INVALID_MESSAGE, maxDecimals, minDecimals));
        if (d < 1000)
        {
            // Adding 0 takes the sign from a zero.
            (Round(d, roundDown) + 0.0).TryFormat(text, out var whole);
            return whole;
        }

        var e = (int)Math.Floor(Math.Log(d) / LnThousand);
        var unit = maxDecimals < tens.Length ? tens[maxDecimals] : Math.Pow(10, maxDecimals);
        var scaled = Round(d / thousands[e] * unit, roundDown);
        var length = scaled < ExactDigits
            ? WriteFixed(text, (long)scaled, minDecimals, maxDecimals)
            : WriteLong(text, scaled / unit, minDecimals, maxDecimals);
        if (e == 0) return length;
        if (e <= SUFFIXES.Length)
        {
            text[length] = SUFFIXES[e - 1];
            return length + 1;
        }
        var (first, second) = Math.DivRem(e - SUFFIXES.Length - 1, 26);
        text[length] = (char)(ASCII_OFFSET + first);
        text[length + 1] = (char)(ASCII_OFFSET + second);
        return length + 2;
    }

    static double Round(double d, bool down) => down ? Math.Floor(d) : Math.Ceiling(d);

    /// <param name="units">The number in units of its last decimal.</param>
    static int WriteFixed(Span<char> text, long units, int minDecimals, int maxDecimals)
    {
        var decimals = maxDecimals;
        for (; decimals > minDecimals && units % 10 == 0; decimals--) units /= 10;
        var places = (long)tens[decimals];
        (units / places).TryFormat(text, out var length);
        if (decimals == 0) return length;
        text[length++] = '.';
        var rest = units % places;
        for (var i = length + decimals - 1; i >= length; i--, rest /= 10) text[i] = (char)('0' + rest % 10);
        return length + decimals;
    }

    static int WriteLong(Span<char> text, double value, int minDecimals, int maxDecimals)
    {
        value.TryFormat(text, out var length, $"0.{new string('0', minDecimals)}{new string('#', maxDecimals - minDecimals)}");
        return length;
    }

    /// <exception cref="NumberFormatterException">The text is no number, or its suffix is unknown.</exception>
    public static double Parse(string s)
    {
        var end = s.Length;
        while (end > 0 && char.IsAsciiLetter(s[end - 1])) end--;
        var number = s.AsSpan(0, end);
        // Letters alone, and forms such as "1e5", are read as a plain number.
        var digits = number is ['-', .. var unsigned] ? unsigned : number;
        var hasSuffix = end < s.Length && digits.Length > 0 && !digits.ContainsAnyExcept(numeric);
        if (!double.TryParse(hasSuffix ? number : s, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var value))
            throw new NumberFormatterException(string.Format(NumberFormatterException.PARSE_NUMERIC_VALUE_INVALID_MESSAGE, s));
        return hasSuffix ? value * Thousands(PowerOf(s.AsSpan(end), s)) : value;
    }

    /// <returns>False, with 0, when the text is no such number.</returns>
    public static bool TryParse(string s, out double d)
    {
        try
        {
            d = Parse(s);
            return true;
        }
        catch (NumberFormatterException)
        {
            d = 0;
            return false;
        }
    }

    static int PowerOf(ReadOnlySpan<char> suffix, string s) => suffix switch
    {
        [var one] when SUFFIXES.IndexOf(one) is >= 0 and var at => at + 1,
        [>= 'a' and <= 'z' and var first, >= 'a' and <= 'z' and var second] =>
            SUFFIXES.Length + 1 + 26 * (first - ASCII_OFFSET) + second - ASCII_OFFSET,
        _ => throw new NumberFormatterException(string.Format(NumberFormatterException.PARSE_SUFFIX_VALUE_INVALID_MESSAGE, s)),
    };

    static double Thousands(int e) => e < thousands.Length ? thousands[e] : double.PositiveInfinity;
}
