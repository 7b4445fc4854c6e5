/*
 * Build parses the JSON into a dictionary and hands it to Read, which looks for the required keys
 * and then lets Refusal judge each entry. Keys that are not words, flags or targeting are taken
 * for currency ids, and their amounts are gathered in one list. The first problem ends the reading
 * with an invalid record that carries the message, so callers check ValidData and need not catch
 * malformed JSON. Subclasses can change two messages and switch targeting off.
 */
using System.Text.Json;

namespace Nerith;

/// <summary>Reads a content code: a JSON object with a gift's title and text, and amounts under the ids of their currencies.</summary>
public class GiftableCreditDataBuilder(IEntityResolver entityResolver) : JsonBuilder<GiftableCreditData>
{
    public const string USE_I2LOC_FOR_PANEL_TITLE_KEY = "UseI2LocForPanelTitle", PANEL_TITLE_KEY = "PanelTitle";
    public const string USE_I2LOC_FOR_PANEL_TEXT_KEY = "UseI2LocForPanelText", PANEL_TEXT_KEY = "PanelText";
    public const string REGIONS_KEY = "Regions", PLATFORMS_KEY = "Platforms";
    /// <summary>As in "100:false", which grants without making the currency available.</summary>
    const char CURRENCY_DATA_VALUES_SEPERATOR = ':';
    const int NUM_CURRENCY_DATA_VALUES = 2;

    static readonly string[] RequiredKeys = [USE_I2LOC_FOR_PANEL_TITLE_KEY, PANEL_TITLE_KEY, USE_I2LOC_FOR_PANEL_TEXT_KEY, PANEL_TEXT_KEY];

    protected virtual string MissingKeyError => "Content code template is missing a required key, does not contain: ";
    /// <summary>The currency may be one of a content that is not loaded.</summary>
    protected virtual string? UnknownCurrencyError => "Unable to discern which content data is in";
    /// <summary>Otherwise "Regions" and "Platforms" are taken for currencies.</summary>
    protected virtual bool KnowsTargeting => true;

    public override GiftableCreditData Build(string jsonData, string qvNetID)
    {
        try
        {
            return Read(Utils.Serialization.JsonToDictionary(jsonData), qvNetID);
        }
        catch (JsonException)
        {
            return new("Content code is no JSON object");
        }
    }

    GiftableCreditData Read(Dictionary<string, object?> code, string qvNetID)
    {
        // Read below indexes these keys directly, so they must be there.
        if (Array.Find(RequiredKeys, key => !code.ContainsKey(key)) is { } missing) return new(MissingKeyError + missing);
        List<CurrencyAmount> currencies = [];
        // A refusal also discards the currencies gathered so far: a gift is read whole or not at
        // all.
        foreach (var (key, value) in code)
            if (Refusal(key, value, currencies) is { } refusal) return refusal;

        // The casts hold because Refusal has let through only bools for the flags and non-empty
        // strings for the words.
        var (isTitleTerm, title) = (code[USE_I2LOC_FOR_PANEL_TITLE_KEY] is true, (string)code[PANEL_TITLE_KEY]!);
        var (isTextTerm, text) = (code[USE_I2LOC_FOR_PANEL_TEXT_KEY] is true, (string)code[PANEL_TEXT_KEY]!);
        if (isTitleTerm && !QvTranslation.Has(title)) return new("PanelTitle I2Loc Key does not exist: " + title);
        if (isTextTerm && !QvTranslation.Has(text)) return new("PanelText I2Loc Key does not exist: " + text);
        return new(isTitleTerm, isTextTerm, title, text, List(REGIONS_KEY), List(PLATFORMS_KEY), currencies, qvNetID);

        // "A,B" gives two entries, and a missing key gives null, which stands for no list.
        string[]? List(string key) => (code.GetValueOrDefault(key) as string)?.Split(',');
    }

    /// <returns>Null for a sound entry; if that is a currency, it has been added.</returns>
    GiftableCreditData? Refusal(string key, object? value, List<CurrencyAmount> currencies)
    {
        if (value is null) return new(key + ": Content code value is null");
        if (key is USE_I2LOC_FOR_PANEL_TITLE_KEY or USE_I2LOC_FOR_PANEL_TEXT_KEY) return value is bool ? null : new(key + " value requires bool");
        // The "or" belongs to the pattern, so KnowsTargeting governs both "Regions" and
        // "Platforms". Without targeting they fall through to the currency checks.
        if (key is PANEL_TITLE_KEY or PANEL_TEXT_KEY || KnowsTargeting && key is REGIONS_KEY or PLATFORMS_KEY)
            return value is string { Length: > 0 } ? null : new(key + " value contains an invalid string");
        if (string.IsNullOrWhiteSpace(key) || value is not string { Length: > 0 } text) return new("Content code value or key is an invalid string");
        if (!entityResolver.CanResolve<ICurrency>(key)) return new(UnknownCurrencyError);

        var parts = text.Split(CURRENCY_DATA_VALUES_SEPERATOR);
        // "100" has one part and keeps this default, "100:false" overwrites it, and "100:false:1"
        // is refused for its three parts.
        var setAvailable = true;
        if (parts.Length > NUM_CURRENCY_DATA_VALUES) return new("Currency data is invalid, currency must be formatted as amount:availability");
        if (!double.TryParse(parts[0], out var amount)) return new($"Cannot convert {key} amount value: {parts[0]} to double");
        // The pattern matches exactly two parts, so an amount on its own skips this test.
        if (parts is [_, var flag] && !bool.TryParse(flag, out setAvailable)) return new($"Cannot convert {key} availability value: {flag} to bool");
        // TryParse accepts "NaN", and NaN <= 0 is false, so the sign test alone would let it
        // through.
        if (!double.IsFinite(amount) || amount <= 0) return new($"{key} amount value: {parts[0]} must be finite and above 0");
        currencies.Add(new(key, amount, setAvailable));
        return null;
    }
}
