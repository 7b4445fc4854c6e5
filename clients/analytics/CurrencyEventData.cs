/*
 * Turns one movement of a currency into the table of values that reports carry. The constructor
 * gets the reported name from NameOf, and that name decides whether the amount is written in two
 * parts or as a plain number with the balance. AnalyticsService builds the entries and takes their
 * tables out one by one or as a list.
 */
namespace Nerith;

/// <summary>A movement of a currency, as reports carry it.</summary>
public class CurrencyEventData
{
    public const string HARD_CURRENCY = "hard", SOFT_CURRENCY = "soft", GAME_CURRENCY = "game", CARD_CURRENCY = "cards";
    public const string hard_currency_tag = ContentIds.HardCurrencyTag, soft_currency_tag = ContentIds.SoftCurrencyTag;
    public const string game_currency_tag = ContentIds.GameCurrencyTag;

    readonly Dictionary<string, object?> currencyData = [];

    /// <param name="tags">Null for a currency that is not known.</param>
    /// <param name="balance">The balance after the movement.</param>
    public CurrencyEventData(CurrencyAmount amount, ITagData?[]? tags, AnalyticsContext.Context side, double balance, bool inEvent)
    {
        var name = NameOf(amount.currencyId ?? "", tags ?? [], inEvent ? AnalyticsContext.SourceEventPrefix : "");
        currencyData["currencyName"] = name;
        // Looks for a part of the name, as in an event the prefix stands before it.
        if (name.Contains(GAME_CURRENCY, StringComparison.Ordinal))
        {
            // 2,500,000 becomes 2.5 and 6, and zero becomes 0 and 1.
            var parts = amount.currencyAmount.Split();
            currencyData["amountBase"] = parts.Base;
            currencyData["amountExp"] = parts.Exp;
        }
        else
        {
            currencyData["amount"] = amount.currencyAmount;
            currencyData["currencyBalance"] = balance;
        }
        currencyData["source"] = side.Source;
        currencyData["subsource"] = side.SubSource;
        currencyData["itemType"] = side.ItemType;
        currencyData["itemName"] = side.ItemName;
        currencyData["itemAmount"] = side.ItemAmount;
        currencyData["itemSubType"] = "";
        currencyData["itemCount"] = 0;
        currencyData["itemDisplayName"] = "";
    }

    /// <summary>
    /// Hands out the entry's own table, so fields that a report adds to it stay in the entry.
    /// </summary>
    public Dictionary<string, object?> GetCurrencyTable() => currencyData;

    public static List<Dictionary<string, object?>> GetHashTables(List<CurrencyEventData>? entries) =>
        entries?.ConvertAll(entry => entry.currencyData) ?? [];

    /// <summary>
    /// The first known tag decides, so the order of the tags matters. Tags without a known one
    /// among them give the name for cards, and no tags at all give the bare id.
    /// </summary>
    static string NameOf(string currencyId, ITagData?[] tags, string prefix)
    {
        foreach (var tag in tags)
            switch (tag?.id)
            {
                // All contents share this currency.
                case hard_currency_tag: return HARD_CURRENCY;
                case soft_currency_tag: return prefix + SOFT_CURRENCY;
                case game_currency_tag: return prefix + GAME_CURRENCY;
            }
        return tags.Length > 0 ? prefix + CARD_CURRENCY : currencyId;
    }
}
