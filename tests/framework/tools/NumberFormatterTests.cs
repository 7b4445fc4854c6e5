/*
 * Checks how NumberFormatter shortens numbers with a suffix for each power of 1000, and how it
 * reads such texts back. Tables pin down single cases, while two loops run through nearly the
 * whole range of double to see that writing and reading agree. With roundDown a number is shown as
 * owned, without it as a cost, so rounding does not make a price look affordable when it is not.
 */
using Vantor.Tools.Common;

namespace Tests;

public class NumberFormatterTests
{
    /// <summary>
    /// Owned takes the floor and cost the ceiling, so -0.5 gives -1 and 0. Below 1000 there are no
    /// decimals, and large negative numbers get no suffix. The suffix is chosen before rounding,
    /// which is why 999,999.5 costs 1000K and not 1M.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(-0.5, "-1", "0")]
    [InlineData(7.2, "7", "8")]
    [InlineData(999.5, "999", "1000")]
    [InlineData(1000, "1K", "1K")]
    // 1150 / 1000 * 100 lies a hair below 115.
    [InlineData(1150, "1.14K", "1.15K")]
    [InlineData(1_234_567, "1.23M", "1.24M")]
    [InlineData(999_999.5, "999.99K", "1000K")]
    [InlineData(1e15, "1aa", "1aa")]
    [InlineData(1e18, "1ab", "1ab")]
    [InlineData(1e93, "1ba", "1ba")]
    [InlineData(4.56e100, "45.6bc", "45.6bc")]
    [InlineData(double.MaxValue, "179.76dt", "179.77dt")]
    [InlineData(-1_234_567, "-1234567", "-1234567")]
    public void Owned_rounds_down_and_a_cost_up(double d, string owned, string cost)
    {
        Assert.Equal(owned, NumberFormatter.FormatDouble(d, roundDown: true));
        Assert.Equal(cost, NumberFormatter.FormatDouble(d));
    }

    [Fact]
    public void Every_power_of_1000_is_written_as_one_of_its_suffix_and_read_back()
    {
        // 1000 to the power of 102 is 1e306; the next power would be too large for a double.
        for (var e = 1; e <= 102; e++)
        {
            // Parsing gives the double nearest to each power, where repeated multiplying would
            // gather errors and break the exact comparison below.
            var d = double.Parse($"1e{3 * e}");
            var text = NumberFormatter.FormatDouble(d);
            Assert.Matches("^1([KMBT]|[a-z]{2})$", text);
            Assert.Equal((text, d), (NumberFormatter.FormatDouble(d, roundDown: true), NumberFormatter.Parse(text)));
        }
    }

    [Fact]
    public void What_is_read_back_lies_within_the_last_decimal()
    {
        for (var (d, step) = (1.0, 1.37); d < 1e306; d *= step)
        {
            var (owned, cost) = (NumberFormatter.Parse(NumberFormatter.FormatDouble(d, roundDown: true)), NumberFormatter.Parse(NumberFormatter.FormatDouble(d)));
            Assert.InRange(d, owned * (1 - 1e-12), cost * (1 + 1e-12));
            // Two decimals on a number of at least 1 make a step of at most 1%; the rest of 0.0101
            // is for rounding errors. For 1150 the texts differ by 10, and 11.6 is allowed. Below
            // 1000 the step is a whole 1, so the check does not fit there.
            if (d >= 1000) Assert.InRange(cost - owned, 0, d * 0.0101);
        }
    }

    /// <summary>
    /// Zeros at the end are dropped down to the lower bound: 1.200 becomes 1.2, while 2.50 keeps
    /// both places. What exceeds the upper bound is rounded up, so 1.2345 becomes 1.235.
    /// </summary>
    [Theory]
    [InlineData(2.5e9, 2, 2, "2.50B")]
    [InlineData(1.5e6, 0, 0, "2M")]
    [InlineData(1234.5, 1, 3, "1.235K")]
    [InlineData(1_200_000, 1, 3, "1.2M")]
    [InlineData(123_456_789, 0, 16, "123.456789M")]
    public void Decimals_are_kept_between_their_bounds(double d, int least, int most, string text) =>
        Assert.Equal(text, NumberFormatter.FormatDouble(d, least, most));

    [Fact]
    public void Nonsense_is_refused_by_name()
    {
        // The runtime may write infinity as a word or as a sign, so both are brought to one form.
        Assert.Contains("∞ is invalid", Refusal(() => NumberFormatter.FormatDouble(double.PositiveInfinity)).Replace("Infinity", "∞"));
        Assert.EndsWith("maxDecimals 2 is lower than minDecimals 3", Refusal(() => NumberFormatter.FormatDouble(5, 3, 2)));

        static string Refusal(Func<string> format) => Assert.Throws<NumberFormatterException>(format).Message;
    }

    /// <summary>
    /// Commas are skipped and an exponent is not taken for a suffix. A suffix too large for a
    /// double gives infinity and no error.
    /// </summary>
    [Theory]
    [InlineData("1.5K", 1500)]
    [InlineData("-2,000.5M", -2000.5e6)]
    [InlineData("2aa", 2e15)]
    [InlineData("42", 42)]
    [InlineData("1e5", 1e5)]
    [InlineData("1zz", double.PositiveInfinity)]
    public void Texts_are_read(string text, double d) => Assert.Equal(d, NumberFormatter.Parse(text));

    /// <summary>
    /// Suffixes depend on case: K is written large, the double letters small. For the same texts
    /// Parse throws, while TryParse returns false and sets the number to 0.
    /// </summary>
    [Theory]
    [InlineData("1.5k", "suffix value is invalid")]
    [InlineData("1.5AA", "suffix value is invalid")]
    [InlineData("1abc", "suffix value is invalid")]
    [InlineData("abc", "could not be parsed")]
    [InlineData("..K", "could not be parsed")]
    [InlineData("", "could not be parsed")]
    public void Other_texts_are_refused(string text, string reason)
    {
        Assert.EndsWith(reason, Assert.Throws<NumberFormatterException>(() => NumberFormatter.Parse(text)).Message);
        Assert.False(NumberFormatter.TryParse(text, out var d));
        Assert.Equal(0, d);
    }

    [Fact]
    public void A_running_number_is_written_into_kept_memory_without_garbage()
    {
        var text = new char[8];
        // A first call outside the measurement, so that what is set up at first use is not
        // counted.
        NumberFormatter.TryFormat(1e9, text, out _);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 1; i < 1000; i++) NumberFormatter.TryFormat(i * 987_654.321, text, out _);
        // Compares exact byte counts for this thread, so a single allocation in the 999 calls
        // would fail the test.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(NumberFormatter.TryFormat(123_456_789, text, out var length));
        Assert.Equal("123.46M", text.AsSpan(0, length));
        // Three characters are too few for the text, which must give false and not an exception.
        Assert.False(NumberFormatter.TryFormat(123_456_789, text.AsSpan(0, 3), out _));
    }
}
