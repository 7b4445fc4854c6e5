/*
 * Checks single segment filters against stored preferences. The test stores one preference of each
 * kind, then asks UserSegmentHandler whether a filter holds for one key. The look of the filter's
 * value decides how the preference is read.
 */
using QvNet.Models;

namespace Tests.Offers;

public class UserSegmentTests : GameTest
{
    /// <summary>
    /// "5" looks like a number, so the text "5" under "digits" does not equal it, yet Contains
    /// compares as text and finds it. Greater and less are strict, and do not hold for plain text
    /// or NaN. Text heeds case, while TRUE still matches a flag. An operator without a meaning
    /// here, such as 7, does not hold.
    /// </summary>
    [Theory]
    [InlineData("whole", FilterOperator.Equals, "3", true)]
    [InlineData("whole", FilterOperator.NotEquals, "3", false)]
    [InlineData("flag", FilterOperator.Equals, "TRUE", true)]
    [InlineData("number", FilterOperator.Equals, "1.5", true)]
    [InlineData("text", FilterOperator.Equals, "Kettle", false)]
    [InlineData("digits", FilterOperator.Equals, "5", false)]
    [InlineData("digits", FilterOperator.Equals, "true", false)]
    [InlineData("digits", FilterOperator.GreaterThan, "4.5", false)]
    [InlineData("digits", FilterOperator.Contains, "5", true)]
    [InlineData("whole", FilterOperator.GreaterThan, "3", false)]
    [InlineData("whole", FilterOperator.LessThan, "4", true)]
    [InlineData("number", FilterOperator.GreaterThan, "1.25", true)]
    [InlineData("number", FilterOperator.GreaterThan, "NaN", false)]
    [InlineData("date", FilterOperator.GreaterThan, "2027-03-01 08:59", true)]
    [InlineData("date", FilterOperator.LessThan, "2027-03-01 08:59", false)]
    [InlineData("text", FilterOperator.LessThan, "2027-03-01", false)]
    [InlineData("text", FilterOperator.GreaterThan, "apple", false)]
    [InlineData("text", FilterOperator.Contains, "ttl", true)]
    [InlineData("text", FilterOperator.NotContains, "TTL", true)]
    [InlineData("none", FilterOperator.Exists, "", false)]
    [InlineData("text", (FilterOperator)7, "kettle", false)]
    public void A_filter_reads_the_preference_as_what_its_value_looks_like(string key, FilterOperator test, string value, bool holds)
    {
        // The key "none" is left unset on purpose, for the Exists row.
        QvPlayerPrefs.SetInt("whole", 3);
        QvPlayerPrefs.SetBool("flag", true);
        QvPlayerPrefs.SetFloat("number", 1.5f);
        QvPlayerPrefs.SetString("text", "kettle");
        QvPlayerPrefs.SetString("digits", "5");
        QvPlayerPrefs.SetDate("date", new(2027, 3, 1, 9, 0, 0, DateTimeKind.Utc));
        Assert.Equal(holds, UserSegmentHandler.IsFilterValid(new() { UserPrefKey = key, FilterOperator = test, FilterValue = value }));
    }
}
