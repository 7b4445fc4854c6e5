/*
 * Ties a costume's currency to the character it belongs to, reading its flags from the save data
 * and the character's state from the currency service at each call.
 */
using Vantor.Implementation;

namespace Nerith;

public class CostumeUpgradeableCurrency(string instanceId, string staticDataId) : UpgradeableCurrency(instanceId, staticDataId), ICostumeUpgradeableCurrency
{
    public string associatedCharacterId => ((ICostumeUpgradeableCurrencyData)_upgradeableCurrencyData).associatedCharacterId;
    public ICostumeUpgradeableCurrencySaveData CostumeUpgradeableCurrencySaveData => (ICostumeUpgradeableCurrencySaveData)_upgradeableCurrencySavedData;
    public bool HasViewed => CostumeUpgradeableCurrencySaveData.HasViewed;
    public bool IsActiveCostume => CostumeUpgradeableCurrencySaveData.IsActiveCostume;
    /// <summary>
    /// A character the service doesn't know counts as locked, as null is not true.
    /// </summary>
    public bool IsAssociatedCharacterUnlocked => _associatedCharacterCurrency?.obtained == true;
    ICurrency? _associatedCharacterCurrency => _currencyService.GetCurrency(associatedCharacterId);

    /// <summary>A costume's bonus counts once its character is aboard, whether they wear it or not.</summary>
    public override bool canBeApplied => obtained && IsAssociatedCharacterUnlocked;

    public void ViewCostume()
    {
        // View saves each time it is called, so a costume already seen is left alone.
        if (!HasViewed) CostumeUpgradeableCurrencySaveData.View();
    }
}
