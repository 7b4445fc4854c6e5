namespace Nerith;

/// <summary>A kind of tapping game, which chapters name by its tag.</summary>
public class MiniGameTypeData
{
    public string typeTag = "";
    /// <summary>The card whose second modifier is what one tap counts.</summary>
    public string characterCurrencyId = "";
    /// <summary>Ends the term of the closing picture's title.</summary>
    public string characterName = "";
    public DataAssetAssetReference defaultMiniGameReference = new();
    /// <summary>By stage id, for chapters with a game of their own.</summary>
    public Dictionary<string, DataAssetAssetReference> customMiniGamesReferences = [];
}
