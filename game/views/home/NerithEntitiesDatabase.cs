/*
 * Gathers the records of a content by extending two members of the base class. FetchStaticData
 * turns each array of asset references into records of the kind named in the call. Time skips join
 * the currencies in FetchCurrencyData, and the other kinds follow the base's records in
 * staticData. A new kind needs an array here and an entry in one of these two members, or its
 * records are not found.
 */
using Engine.Core;
using Nerith.Implementation;
using Nerith.Offers;
using Vantor.Implementation.Offers;
using Vantor.Tools;

namespace Nerith;

/// <summary>All records of a content: those that the framework knows, and the game's own kinds behind them.</summary>
public class NerithEntitiesDatabase : SimpleEntitiesDatabase
{
    /// <summary>
    /// Like the arrays below it starts empty, so a content without such records adds nothing to the
    /// result.
    /// </summary>
    [Data] IGuidReferenceableAsset<ITimeSkipCurrencyData>[] _timeSkipData = [];
    [Data] IGuidReferenceableAsset<IEventThemeData>[] _eventThemeDataAssets = [];
    [Data] IGuidReferenceableAsset<IIapStorePurchaseData>[] _iapStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<ICrateStorePurchaseData>[] _crateStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<ICurrencyStorePurchaseData>[] _currencyStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IUpgradeableStorePurchaseData>[] _upgradeableStorePurchaseData = [];
    [Data] IGuidReferenceableAsset<IUpgradeableCurrencyPoolData>[] _upgradeableCurrencyPoolData = [];
    [Data] IGuidReferenceableAsset<ICostumeUpgradeableCurrencyData>[] _upgradeableCostumeCurrencyData = [];
    [Data] IGuidReferenceableAsset<IOfferData>[] _offerData = [];
    [Data] IGuidReferenceableAsset<IOfferConditionData>[] _offerConditionData = [];

    protected override ICurrencyData[] FetchCurrencyData() => [.. base.FetchCurrencyData(), .. FetchStaticData<ITimeSkipCurrencyData>(_timeSkipData)];

    /// <summary>
    /// Each read fetches the records and builds a new array, so code that needs it repeatedly
    /// should keep the result.
    /// </summary>
    public override IStaticData[] staticData =>
    [
        .. base.staticData,
        .. FetchStaticData<IEventThemeData>(_eventThemeDataAssets),
        .. FetchStaticData<IIapStorePurchaseData>(_iapStorePurchaseData),
        .. FetchStaticData<ICrateStorePurchaseData>(_crateStorePurchaseData),
        .. FetchStaticData<ICurrencyStorePurchaseData>(_currencyStorePurchaseData),
        .. FetchStaticData<IUpgradeableStorePurchaseData>(_upgradeableStorePurchaseData),
        .. FetchStaticData<IUpgradeableCurrencyPoolData>(_upgradeableCurrencyPoolData),
        .. FetchStaticData<ICostumeUpgradeableCurrencyData>(_upgradeableCostumeCurrencyData),
        .. FetchStaticData<IOfferConditionData>(_offerConditionData),
        .. FetchStaticData<IOfferData>(_offerData),
    ];
}
