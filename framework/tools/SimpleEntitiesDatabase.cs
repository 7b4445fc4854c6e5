/*
 * Gathers asset references, one list for each kind, and turns them into one array of records.
 * Reading staticData takes the content's record first, if there is one, and then runs each list
 * through FetchStaticData of the base class; plain currencies go by way of FetchCurrencyData,
 * which a subclass can override. The array is built anew at each read, and unfit places are logged
 * each time, so a caller that needs it twice does better to keep it. A new list needs both a field
 * and a line in staticData; without the line its records don't reach the caller.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>
/// All records of one content, or of what every content shares. Each list may name a folder: a new record in it then
/// belongs to the game without another word.
/// </summary>
public class SimpleEntitiesDatabase : SimpleDatabase
{
    /// <summary>None for shared records.</summary>
    [Data] IGuidReferenceableAsset<IContentData>? _contentData;
    /// <summary>
    /// Each list starts empty, so one that is left unfilled adds nothing. A place without a
    /// matching asset stays null in the result: three places with a wrong second one give three
    /// entries, the middle one null, and a logged error for index 1.
    /// </summary>
    [Data] IGuidReferenceableAsset<IStageData>[] _stageData = [];
    [Data] IGuidReferenceableAsset<IGeneratorEntityData>[] _generatorEntityData = [];
    [Data] IGuidReferenceableAsset<IGeneratorData>[] _generatorData = [];
    [Data] IGuidReferenceableAsset<IGeneratorBalanceData>[] _generatorBalanceData = [];
    [Data] IGuidReferenceableAsset<ICollectorEntityData>[] _collectorEntityData = [];
    [Data] IGuidReferenceableAsset<ICollectorData>[] _collectorData = [];
    [Data] IGuidReferenceableAsset<ICollectorBalanceData>[] _collectorBalanceData = [];
    /// <summary>
    /// Read through FetchCurrencyData and not straight from staticData, so an override there
    /// changes which currencies are bound.
    /// </summary>
    [Data] IGuidReferenceableAsset<ICurrencyData>[] _currencyData = [];
    [Data] IGuidReferenceableAsset<IUpgradeableCurrencyData>[] _upgradeableCurrencyData = [];
    [Data] IGuidReferenceableAsset<IGeneratorUnitTargetSequenceData>[] _generatorUnitTargetSequenceData = [];
    [Data] IGuidReferenceableAsset<IGeneratorUnitTargetData>[] _generatorUnitTargetData = [];
    [Data] IGuidReferenceableAsset<IAscensionRewardData>[] _ascensionRewardData = [];
    [Data] IGuidReferenceableAsset<IRewardData>[] _currencyRewardData = [];
    [Data] IGuidReferenceableAsset<IGachaRewardData>[] _gachaRewardData = [];
    [Data] IGuidReferenceableAsset<ITimedRewardData>[] _timedRewardData = [];
    [Data] IGuidReferenceableAsset<IGoalData>[] _goalData = [];
    [Data] IGuidReferenceableAsset<IModifierGroupData>[] _modifierGroupData = [];
    [Data] IGuidReferenceableAsset<IModifierFormulaData>[] _modifierFormulaData = [];
    [Data] IGuidReferenceableAsset<IBoostData>[] _boostData = [];
    /// <summary>
    /// Bound first of the lists though declared late: the order of the fields has no effect, only
    /// that of the lines in staticData.
    /// </summary>
    [Data] IGuidReferenceableAsset<ITagData>[] _tagData = [];
    [Data] IGuidReferenceableAsset<IExchangeRateMultiplierData>[] _exchangeRateMultiplierData = [];
    [Data] IGuidReferenceableAsset<ITimedTrackData>[] _timedTrackData = [];
    [Data] IGuidReferenceableAsset<ITradeData>[] _tradeData = [];
    [Data] IGuidReferenceableAsset<ITrackData>[] _trackData = [];
    [Data] IGuidReferenceableAsset<IMilestoneData>[] _milestoneData = [];
    [Data] IGuidReferenceableAsset<IEventSettingsData>[] _eventSettingsData = [];

    /// <summary>
    /// Null both when nothing is set and when the asset isn't an IContentDataAsset. In either case
    /// staticData starts with the first list and, unlike an unfit place in a list, nothing is
    /// logged.
    /// </summary>
    public IContentDataAsset<IContentData>? contentDataAsset => _contentData as IContentDataAsset<IContentData>;

    /// <summary>In the order in which they are bound.</summary>
    public override IStaticData[] staticData =>
    [
        .. contentDataAsset is { } content ? [content.data] : Array.Empty<IStaticData>(),
        .. FetchStaticData<ITagData>(_tagData),
        .. FetchStaticData<IExchangeRateMultiplierData>(_exchangeRateMultiplierData),
        .. FetchStaticData<ITradeData>(_tradeData),
        .. FetchStaticData<IStageData>(_stageData),
        .. FetchStaticData<IModifierGroupData>(_modifierGroupData),
        .. FetchStaticData<IModifierFormulaData>(_modifierFormulaData),
        .. FetchStaticData<IGeneratorEntityData>(_generatorEntityData),
        .. FetchStaticData<IGeneratorData>(_generatorData),
        .. FetchStaticData<IGeneratorBalanceData>(_generatorBalanceData),
        .. FetchStaticData<ICollectorEntityData>(_collectorEntityData),
        .. FetchStaticData<ICollectorData>(_collectorData),
        .. FetchStaticData<ICollectorBalanceData>(_collectorBalanceData),
        .. FetchCurrencyData(),
        .. FetchStaticData<IUpgradeableCurrencyData>(_upgradeableCurrencyData),
        .. FetchStaticData<IGeneratorUnitTargetSequenceData>(_generatorUnitTargetSequenceData),
        .. FetchStaticData<IGeneratorUnitTargetData>(_generatorUnitTargetData),
        .. FetchStaticData<IRewardData>(_currencyRewardData),
        .. FetchStaticData<IGachaRewardData>(_gachaRewardData),
        .. FetchStaticData<ITimedRewardData>(_timedRewardData),
        .. FetchStaticData<IGoalData>(_goalData),
        .. FetchStaticData<IAscensionRewardData>(_ascensionRewardData),
        .. FetchStaticData<IBoostData>(_boostData),
        .. FetchStaticData<ITimedTrackData>(_timedTrackData),
        .. FetchStaticData<ITrackData>(_trackData),
        .. FetchStaticData<IMilestoneData>(_milestoneData),
        .. FetchStaticData<IEventSettingsData>(_eventSettingsData),
    ];

    /// <summary>The currencies without levels.</summary>
    protected virtual ICurrencyData[] FetchCurrencyData() => FetchStaticData<ICurrencyData>(_currencyData);
}
