/*
 * Holds the static data of a currency that can be upgraded: an entry for each upgrade level, and
 * the modifier entries that belong to it. The asset class wraps this data, CreateEntity makes the
 * running currency that refers back to it by id, and CreateSavedData makes its saved state.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class UpgradeableCurrencyData : CurrencyData, IUpgradeableCurrencyData
{
    [Data] UpgradeLevelData[] _upgradeLevelDatas = [];
    [Data] ModifierData[] _upgradeableCurrencyModifierDatas = [];

    public UpgradeableCurrencyData() { }

    public UpgradeableCurrencyData(string id, string? rarityId, bool isContentSpecific, UpgradeLevelData[] upgradeLevelDatas,
        ModifierData[] upgradeableCurrencyModifierDatas, double exchangeValue, params string[] tagIds)
        : base(id, rarityId, isContentSpecific, exchangeValue, tagIds)
    {
        _upgradeLevelDatas = upgradeLevelDatas;
        _upgradeableCurrencyModifierDatas = upgradeableCurrencyModifierDatas;
    }

    public virtual IUpgradeLevelData[] upgradeLevelDatas => _upgradeLevelDatas;
    public virtual IModifierData[] modifierDatas => _upgradeableCurrencyModifierDatas;

    /// <summary>
    /// Levels are array indexes from 0: with three entries, level 2 gives the last one, and level 3
    /// gives null, as does a negative level. An empty array is logged without throwing, and the
    /// result is then null too.
    /// </summary>
    public virtual IUpgradeLevelData? GetUpgradeDataForLevel(int upgradeLevel)
    {
        if (_upgradeLevelDatas.Length == 0)
            VantorLog.LogException(new DataException($"Zero length Upgrade Requirements found in Upgradeable Currency <b>{id}</b>"));
        return _upgradeLevelDatas.ElementAtOrDefault(upgradeLevel);
    }

    public override IEntity CreateEntity(string instanceId) => new UpgradeableCurrency(instanceId, id);
    public override ISavedData CreateSavedData(string savedId) => new UpgradeableCurrencySavedData(savedId);
}

[GuidReferenceable(typeof(IUpgradeableCurrencyData))]
public class UpgradeableCurrencyDataAsset : StaticDataAsset<UpgradeableCurrencyData>, IUpgradeableCurrencyDataAsset<UpgradeableCurrencyData>;
