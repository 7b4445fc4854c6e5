/*
 * Builds a publisher event from a name, a table and optional currency lists. The constructor
 * copies the entries that the filter lets through into Fields, so entries added to the table later
 * don't reach the event.
 */
using Corvelle.Services.Ostrel;

namespace Nerith;

/// <summary>Carries any table of the game to the publisher, but for the store's products, which can't be written.</summary>
public class GenericOstrelEvent : OstrelEvent
{
    public GenericOstrelEvent(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>>? currencyIn = null, List<Dictionary<string, object?>>? currencyOut = null) : base(eventName)
    {
        (_currencyIn, _currencyOut) = (currencyIn ?? [], currencyOut ?? []);
        // Replaces a field of the same name if the base has set one.
        foreach (var (key, value) in TryFilterInvalidValueTypes(eventName, eventData)) Fields[key] = value;
    }

    static IEnumerable<KeyValuePair<string, object?>> TryFilterInvalidValueTypes(string eventName, Dictionary<string, object?> eventData)
    {
        // Null values pass, as null is not a Product.
        foreach (var entry in eventData)
            if (entry.Value is not Platform.Product) yield return entry;
            else QvLog.Log($"Removing {entry.Key} from {eventName} event. Its value is the non-serializable type {nameof(Platform.Product)}");
    }
}
