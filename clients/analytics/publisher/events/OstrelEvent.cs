/*
 * Builds the record of one report as a dictionary of named values. Constructors of derived classes
 * store fixed fields through Put or Fields, callers may add currency movements, and the client
 * sets userData before it hands the event to its loggers. GetEventData then lets AddEventData fill
 * a new dictionary, where overrides call the base first and add to its result. Without userData
 * the build throws.
 */
namespace Corvelle.Services.Ostrel;

/// <summary>A report to the publisher. Derived classes cut their texts to the lengths that the publisher takes.</summary>
public class OstrelEvent(string eventName)
{
    /// <summary>The greatest length of most names, types and sources.</summary>
    protected const int USUAL_SIZE = 64, ITEM_NAME_SIZE = 64;
    const int CURRENCY_SOURCE_SIZE = 64, CURRENCY_SUBSOURCE_SIZE = 64, CURRENCY_ITEM_TYPE_SIZE = 64, CURRENCY_ITEM_NAME_SIZE = 64;

    readonly string _eventName = eventName;
    protected List<Dictionary<string, object?>> _currencyIn = [], _currencyOut = [];

    /// <summary>Set when the event is sent.</summary>
    public IOstrelUserData? userData { get; set; }

    /// <summary>The fields that an event knows from the start.</summary>
    protected Dictionary<string, object?> Fields { get; } = [];

    /// <summary>
    /// Null gives an empty text. Min keeps the slice within a short text: with a size of 15, 20
    /// characters lose their last 5 and 3 stay whole.
    /// </summary>
    public static string FormatString(string? text, int fieldSize = USUAL_SIZE) => text is null ? "" : text[..Math.Min(text.Length, fieldSize)];

    public void AddCurrencyIn(string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int purchases, int itemsPerPurchase, string? displayName) =>
        _currencyIn.Add(Movement(currencyName, amount, source, subsource, itemType, itemSubType, itemName, purchases, itemsPerPurchase, displayName));

    public void AddCurrencyOut(string? currencyName, int amount, string? source, string? subsource, string? itemType, string? itemSubType,
        string? itemName, int purchases, int itemsPerPurchase, string? displayName) =>
        _currencyOut.Add(Movement(currencyName, amount, source, subsource, itemType, itemSubType, itemName, purchases, itemsPerPurchase, displayName));

    /// <summary>
    /// Income and spending look alike here; the list that takes the result tells them apart. Two
    /// purchases of 5 items give itemAmount 2 and itemCount 5.
    /// </summary>
    static Dictionary<string, object?> Movement(string? currencyName, int amount, string? source, string? subsource, string? itemType,
        string? itemSubType, string? itemName, int purchases, int itemsPerPurchase, string? displayName) =>
        new()
        {
            ["currencyName"] = currencyName ?? "",
            ["amount"] = amount,
            ["source"] = FormatString(source, CURRENCY_SOURCE_SIZE),
            ["subsource"] = FormatString(subsource, CURRENCY_SUBSOURCE_SIZE),
            ["itemType"] = FormatString(itemType, CURRENCY_ITEM_TYPE_SIZE),
            ["itemName"] = FormatString(itemName, CURRENCY_ITEM_NAME_SIZE),
            ["itemAmount"] = purchases,
            ["itemCount"] = itemsPerPurchase,
            ["itemDisplayName"] = displayName ?? "",
            ["itemSubType"] = itemSubType ?? "",
        };

    public Dictionary<string, object?> GetEventData()
    {
        Dictionary<string, object?> data = [];
        AddEventData(data);
        return data;
    }

    protected virtual void AddEventData(Dictionary<string, object?> data)
    {
        data["event"] = _eventName;
        var stats = userData?.GetUserStats() ?? [];
        // A missing key and a null value fail alike, and without userData both keys are missing.
        foreach (var key in (ReadOnlySpan<string>)["id", "level"])
            if (stats.GetValueOrDefault(key) is null) throw new InvalidOperationException("User stats are missing required key: " + key);
        // The new dictionary keeps overrides that write to "user" from changing the provider's
        // stats. Floats widen to double, so 0.5f is stored as 0.5d.
        data["user"] = stats.ToDictionary(stat => stat.Key, stat => stat.Value is float single ? (double)single : stat.Value);
        // The list itself goes in, not a copy, so a movement added later shows up in a record
        // already built with it.
        if (_currencyIn.Count > 0) data["currencyIn"] = _currencyIn;
        if (_currencyOut.Count > 0) data["currencyOut"] = _currencyOut;
        // Fields come last and win over a key set above.
        foreach (var (key, value) in Fields) data[key] = value;
    }

    /// <summary>Keeps a text, cut to its size.</summary>
    protected void Put(string key, string? text, int size = USUAL_SIZE) => Fields[key] = FormatString(text, size);

    /// <summary>
    /// Works once the base AddEventData has stored "user"; before that the lookup throws.
    /// </summary>
    protected static Dictionary<string, object?> UserOf(Dictionary<string, object?> data) => (Dictionary<string, object?>)data["user"]!;
}
