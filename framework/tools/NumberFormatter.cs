using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;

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
    /// <summary>More digits than a double holds are left to its own formatting.</summary>
    const double ExactDigits = 1e15;
    /// <summary>Room for 15 digits with point and suffix, and for any double in its own form.</summary>
    const int Longest = 32;

    static readonly double[] thousands = [.. Enumerable.Range(0, 103).Select(e => double.Parse($"1e{3 * e}", CultureInfo.InvariantCulture))];
    static readonly SearchValues<char> numeric = SearchValues.Create("0123456789,.");
    static readonly double[] tens = [.. Enumerable.Range(0, 16).Select(e => Math.Pow(10, e))];

    /// <param name="roundDown">For balances, so that nobody seems to own more than they do; prices are rounded up.</param>
    public static string FormatDouble(double d, bool roundDown = false) => FormatDouble(d, 0, 2, roundDown);

    public static string FormatDouble(double d, int decimals, bool roundDown = false) => FormatDouble(d, decimals, decimals, roundDown);

    [SkipLocalsInit]
    public static string FormatDouble(double d, int minDecimals, int maxDecimals, bool roundDown = false) =>
        Write(stackalloc char[Longest], d, minDecimals, maxDecimals, roundDown).ToString();

    /// <summary>As <see cref="FormatDouble(double, bool)"/>, into kept memory: for numbers that run.</summary>
    /// <returns>False when the text does not fit.</returns>
    [SkipLocalsInit]
    public static bool TryFormat(double d, Span<char> destination, out int written, bool roundDown = false, int minDecimals = 0, int maxDecimals = 2)
    {
        var text = Write(stackalloc char[Longest], d, minDecimals, maxDecimals, roundDown);
        var fits = text.TryCopyTo(destination);
        written = fits ? text.Length : 0;
        return fits;
    }

    /// <returns>As a rule a part of the buffer.</returns>
    static ReadOnlySpan<char> Write(Span<char> buffer, double d, int minDecimals, int maxDecimals, bool roundDown)
    {
        if (!double.IsFinite(d)) throw new NumberFormatterException(string.Format(NumberFormatterException.FORMAT_VALUE_INVALID_MESSAGE, d));
        if (maxDecimals < minDecimals)
            throw new NumberFormatterException(string.Format(NumberFormatterException.FORMAT_DECIMALS_INVALID_MESSAGE, maxDecimals, minDecimals));
        if (d < 1000)
        {
            // Adding 0 takes the sign from a zero.
            (Round(d, roundDown) + 0.0).TryFormat(buffer, out var length);
            return buffer[..length];
        }

        var e = ThousandsIn(d);
        var unit = maxDecimals < tens.Length ? tens[maxDecimals] : Math.Pow(10, maxDecimals);
        var scaled = Round(d / thousands[e] * unit, roundDown);
        // From the end to the beginning, as the digits come.
        var at = buffer.Length;
        if (e <= SUFFIXES.Length) buffer[--at] = SUFFIXES[e - 1];
        else
        {
            var (first, second) = Math.DivRem(e - SUFFIXES.Length - 1, 26);
            buffer[--at] = (char)(ASCII_OFFSET + second);
            buffer[--at] = (char)(ASCII_OFFSET + first);
        }
        if (scaled >= ExactDigits)
            return string.Concat((scaled / unit).ToString($"0.{new string('0', minDecimals)}{new string('#', maxDecimals - minDecimals)}"), buffer[at..]);
        var digits = (ulong)scaled;
        var decimals = maxDecimals;
        for (; decimals > minDecimals && digits % 10 == 0; decimals--) digits /= 10;
        if (decimals > 0)
        {
            for (; decimals > 0; decimals--, digits /= 10) buffer[--at] = (char)('0' + digits % 10);
            buffer[--at] = '.';
        }
        do buffer[--at] = (char)('0' + digits % 10);
        while ((digits /= 10) > 0);
        return buffer[at..];
    }

    static double Round(double d, bool down) => down ? Math.Floor(d) : Math.Ceiling(d);

    /// <summary>The largest power of 1000 that the number reaches.</summary>
    static int ThousandsIn(double d)
    {
        // 1000 has just under ten binary digits: the guess from them is right or one too small.
        var guess = (int)(Math.ILogB(d) * 0.1003433);
        return guess + 1 < thousands.Length && d >= thousands[guess + 1] ? guess + 1 : guess;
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
