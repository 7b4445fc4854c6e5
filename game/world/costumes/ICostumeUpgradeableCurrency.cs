namespace Nerith;

/// <summary>A costume: another look of a crew member, and a card of its own with levels and a bonus.</summary>
public interface ICostumeUpgradeableCurrency : IUpgradeableCurrency
{
    string associatedCharacterId { get; }
    bool HasViewed { get; }
    bool IsActiveCostume { get; }
    ICostumeUpgradeableCurrencySaveData CostumeUpgradeableCurrencySaveData { get; }
    bool IsAssociatedCharacterUnlocked { get; }
    void ViewCostume();
}

public interface ICostumeUpgradeableCurrencyData : IUpgradeableCurrencyData
{
    string associatedCharacterId { get; }
}

public interface ICostumeUpgradeableCurrencySaveData : IUpgradeableCurrencySavedData
{
    bool HasViewed { get; }
    bool IsActiveCostume { get; }
    void View();
    void SetCostumeActiveState(bool active);
}
