using System.Globalization;
using Engine.Core;
using QvNet.Models;

namespace Nerith;

/// <summary>Tests the player's preferences against the backend's filters. What a filter's value looks like decides how the preference is read.</summary>
public static class UserSegmentHandler
{
    public static bool IsFilterValid(UserSegmentFilter filter)
    {
        var (key, value) = (filter.UserPrefKey ?? "", filter.FilterValue ?? "");
        return filter.FilterOperator switch
        {
            FilterOperator.Equals => IsEqual(key, value),
            FilterOperator.NotEquals => !IsEqual(key, value),
            FilterOperator.GreaterThan => Compare(key, value, DateTime.MinValue) > 0,
            FilterOperator.LessThan => Compare(key, value, DateTime.MaxValue) < 0,
            FilterOperator.Exists => QvPlayerPrefs.HasKey(key),
            FilterOperator.Contains => QvPlayerPrefs.GetString(key).Contains(value, StringComparison.Ordinal),
            FilterOperator.NotContains => !QvPlayerPrefs.GetString(key).Contains(value, StringComparison.Ordinal),
            _ => false,
        };
    }

    static bool IsEqual(string key, string value)
    {
        if (int.TryParse(value, out var whole)) return Whole(key) == whole;
        if (bool.TryParse(value, out var flag)) return Whole(key) != 0 == flag;
        if (float.TryParse(value, out var number)) return Number(key) == number;
        return QvPlayerPrefs.GetString(key) == value;
    }

    /// <returns>Above 0 when the preference is the greater; 0 also where the two have no order.</returns>
    static int Compare(string key, string value, DateTime noDate)
    {
        if (int.TryParse(value, out var whole)) return Whole(key).CompareTo(whole);
        if (float.TryParse(value, out var number)) return float.IsNaN(number) ? 0 : Number(key).CompareTo(number);
        if (!DateTime.TryParse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date)) return 0;
        return QvPlayerPrefs.GetDate(key, noDate).CompareTo(date);
    }

    // The store would also read a number from a text, and that is no number of the player's.
    static int Whole(string key) => Preferences.IsText(key) ? 0 : QvPlayerPrefs.GetInt(key);
    static float Number(string key) => Preferences.IsText(key) ? 0 : QvPlayerPrefs.GetFloat(key);
}
