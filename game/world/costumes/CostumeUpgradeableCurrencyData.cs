/*
 * Describes a costume and the character it belongs to, and creates the runtime entity and the save
 * record that go with it.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public class CostumeUpgradeableCurrencyData : UpgradeableCurrencyData, ICostumeUpgradeableCurrencyData
{
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string _associatedCharacterId = "";

    public string associatedCharacterId => _associatedCharacterId;

    /// <summary>
    /// The entity gets this data's id as its static id, whatever instance id it is given.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new CostumeUpgradeableCurrency(instanceId, id);
    public override ISavedData CreateSavedData(string savedId) => new CostumeUpgradeableCurrencySaveData(savedId);
}

[GuidReferenceable(typeof(ICostumeUpgradeableCurrencyData))]
public class CostumeUpgradeableCurrencyDataAsset : StaticDataAsset<CostumeUpgradeableCurrencyData>,
    IUpgradeableCurrencyDataAsset<CostumeUpgradeableCurrencyData>;
