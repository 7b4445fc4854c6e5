/*
 * Checks the short form of rates: 12.34 keeps one decimal, 312.5 none, and 6400 becomes 6.4K.
 */
namespace Tests;

public class CardTextTests
{
    [Theory]
    [InlineData(0.25, "0.25")]
    [InlineData(2.5, "2.5")]
    [InlineData(12.34, "12.3")]
    [InlineData(312.5, "312")]
    [InlineData(6400, "6.4K")]
    public void A_rate_shows_what_an_echo_adds_to_it(double perSecond, string text) => Assert.Equal(text, CardTexts.Rate(perSecond));
}
