namespace Nerith;

/// <summary>Knows who wears what. While costumes can't be shown there are none, and everybody has their own look.</summary>
public interface ICostumeService : IService
{
    /// <summary>False in live events, and while the feature is off.</summary>
    bool CanShowCostumes { get; }
    /// <summary>The character's own id when no costume is worn.</summary>
    string GetCurrentCostumeIDForCharacter(string characterId);
    List<ICostumeUpgradeableCurrency> GetCostumeCurrenciesForCharacter(string characterId);
    /// <summary>The pictures of the look that the character has now.</summary>
    UpgradeableCurrencyUIData? GetCostumeCurrencyUIData(string characterId, bool useEventContext = true);
    ICostumeUpgradeableCurrency[] GetAllCostumes();
    /// <summary>Finds a costume even while costumes can't be shown.</summary>
    ICostumeUpgradeableCurrency? GetCostumedWithId(string id);
}
