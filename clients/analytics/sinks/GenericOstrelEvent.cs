using Corvelle.Services.Ostrel;

namespace Nerith;

/// <summary>Carries any table of the game to the publisher, but for the store's products, which can't be written.</summary>
public class GenericOstrelEvent : OstrelEvent
{
    public GenericOstrelEvent(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>>? currencyIn = null, List<Dictionary<string, object?>>? currencyOut = null) : base(eventName)
    {
        (_currencyIn, _currencyOut) = (currencyIn ?? [], currencyOut ?? []);
        foreach (var (key, value) in eventData)
            if (value is Platform.Product) QvLog.Log($"Removing {key} from {eventName} event. Its value is the non-serializable type {value.GetType().Name}");
            else Fields[key] = value;
    }
}
