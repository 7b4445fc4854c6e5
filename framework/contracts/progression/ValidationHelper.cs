/*
 * Checks authored event ids and lists, returning a bool and, for the id rules, an error text that
 * is null on success. Both id rules take the prefix from the same pattern.
 */
using System.Text.RegularExpressions;
using Engine.Core;

namespace Vantor.Framework;

/// <summary>Rules of the content check for an event's ids and lists.</summary>
public static partial class ValidationHelper
{
    [GeneratedRegex(@"\w+[-][A-Z0-9]{2,}")]
    private static partial Regex EventId();

    public static Match MatchEventRegex(string input) => EventId().Match(input);

    public static bool MustBeValidEventFormat(string value, out string? error)
    {
        var passes = MatchEventRegex(value).Success;
        error = passes ? null : "Event prefix must follow this format: 'xx-XX'";
        return passes;
    }

    /// <param name="id">Of the record: its prefix is the one that all its ids must share.</param>
    public static bool MustMatchEventIdPrefix(string value, string id, out string? error)
    {
        // For the id "ev-US_main" the match is "ev-US", so "ev-US_goal" passes and "ev-UK_goal"
        // fails.
        var passes = value.StartsWith(MatchEventRegex(id).Value, StringComparison.Ordinal);
        error = passes ? null : "Event prefixes must all match: '" + id + "'";
        return passes;
    }

    public static bool ArrayContainsValidItems<T>(IReadOnlyCollection<T?>? collection, bool allowEmpty)
    {
        if (collection is not { Count: > 0 })
            return allowEmpty;
        foreach (var item in collection)
        {
            if (item is null or "")
                return false;
            // The type must be exactly T: an instance of a derived class is logged and fails the
            // whole list, whereas a null or empty item fails it without a log entry.
            if (item.GetType() == typeof(T))
                continue;
            Log.Error($"Expected {typeof(T)}, but actually was {item.GetType()}");
            return false;
        }
        return true;
    }
}
