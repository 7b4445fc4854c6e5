namespace Nerith;

/// <summary>Another look of one member of the crew. It is a card of its own, with levels and a bonus.</summary>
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
