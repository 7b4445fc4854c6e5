/*
 * Holds what was read for one gift, or the error that stopped the reading. The long constructor
 * makes a valid record and the short one an invalid record, and ValidData tells them apart. Once
 * the gift has been granted, Cleanup empties the record and makes it invalid.
 */
namespace Nerith;

/// <summary>The words of a gift, and what it holds.</summary>
public class GiftableCreditData : IJsonGenerateable
{
    public GiftableCreditData(bool useI2LocKeyForTitle, bool useI2LocKeyForText, string panelTitle, string panelText, string[]? regions, string[]? platforms,
        List<CurrencyAmount> giftableCurrencies, string qvNetID)
    {
        UseI2LocKeyForTitle = useI2LocKeyForTitle;
        UseI2LocKeyForText = useI2LocKeyForText;
        PanelTitle = panelTitle;
        PanelText = panelText;
        Regions = regions;
        Platforms = platforms;
        // The list is kept as it is, not copied, so Cleanup also empties it for whoever passed it
        // in.
        GiftableCurrencies = giftableCurrencies;
        QvNetID = qvNetID;
        ValidData = true;
    }

    /// <summary>
    /// The words stay null and the currencies an empty list, so readers should check ValidData
    /// first.
    /// </summary>
    public GiftableCreditData(string? error) => MarkDataInvalid(error);

    /// <summary>Whether the title is a term, and not the words themselves.</summary>
    public bool UseI2LocKeyForTitle { get; private set; }
    public bool UseI2LocKeyForText { get; private set; }
    public string? PanelTitle { get; private set; }
    public string? PanelText { get; private set; }
    public string[]? Regions { get; private set; }
    public string[]? Platforms { get; private set; }
    public List<CurrencyAmount> GiftableCurrencies { get; } = [];
    public bool ValidData { get; private set; }
    public string? DataGenerationErrorMessage { get; private set; }
    public string? QvNetID { get; }

    public void MarkDataInvalid(string? error)
    {
        DataGenerationErrorMessage = error;
        ValidData = false;
    }

    /// <summary>
    /// QvNetID is left, as it has no setter. The error is null afterwards, unlike in a record that
    /// failed to be read.
    /// </summary>
    public void Cleanup()
    {
        UseI2LocKeyForTitle = false;
        UseI2LocKeyForText = false;
        PanelTitle = null;
        PanelText = null;
        Regions = null;
        Platforms = null;
        GiftableCurrencies.Clear();
        MarkDataInvalid(null);
    }
}
