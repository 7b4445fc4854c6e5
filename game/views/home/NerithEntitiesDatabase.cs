using Engine.Core;
using Nerith.Implementation;
using Vantor.Tools;

namespace Nerith;

/// <summary>All records of one content: those that the framework knows, and the game's own kinds behind them.</summary>
public class NerithEntitiesDatabase : SimpleEntitiesDatabase
{
    [Data] IGuidReferenceableAsset<ITimeSkipCurrencyData>[] _timeSkipData = [];
    [Data] IGuidReferenceableAsset<IEventThemeData>[] _eventThemeDataAssets = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _iapStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _crateStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _currencyStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _upgradeableStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _upgradeableCurrencyPoolData = [];
    [Data] IGuidReferenceableAsset<ICostumeUpgradeableCurrencyData>[] _upgradeableCostumeCurrencyData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _offerData = [];
    [Data] IGuidReferenceableAsset<IStaticData>[] _offerConditionData = [];

    protected override ICurrencyData[] FetchCurrencyData() => [.. base.FetchCurrencyData(), .. FetchStaticData<ITimeSkipCurrencyData>(_timeSkipData)];

    public override IStaticData[] staticData =>
    [
        .. base.staticData,
        .. FetchStaticData<IEventThemeData>(_eventThemeDataAssets),
        .. FetchStaticData<IStaticData>(_iapStorePurchaseData),
        .. FetchStaticData<IStaticData>(_crateStorePurchaseData),
        .. FetchStaticData<IStaticData>(_currencyStorePurchaseData),
        .. FetchStaticData<IStaticData>(_upgradeableStorePurchaseData),
        .. FetchStaticData<IStaticData>(_upgradeableCurrencyPoolData),
        .. FetchStaticData<ICostumeUpgradeableCurrencyData>(_upgradeableCostumeCurrencyData),
        .. FetchStaticData<IStaticData>(_offerConditionData),
        .. FetchStaticData<IStaticData>(_offerData),
    ];
}
