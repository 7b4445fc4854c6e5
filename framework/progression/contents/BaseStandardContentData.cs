/*
 * Holds the ids and settings that the main game's content has beyond ContentData, and exposes them
 * read-only. Other records are referred to by id and not held as objects, so whoever reads a
 * property has to look the record up. Values come in through the [Data] fields or the long
 * constructor, and CreateSavedData makes the saved counterpart.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of the main game's features, and its events', beside their stages.</summary>
public abstract class BaseStandardContentData : ContentData, IStandardContentData
{
    /// <summary>The rates at which missing soft currency and missing cards are priced.</summary>
    [Data, GuidReference(typeof(IExchangeRateMultiplierData))] protected string _softCurrencyMissingResourcesMultiplierId = "";
    [Data, GuidReference(typeof(IExchangeRateMultiplierData))] protected string _upgradeableCurrencyMissingResourcesMultiplierId = "";
    /// <summary>
    /// GuidReference names the type of record that each id has to belong to; the field itself is
    /// plain text and checks nothing.
    /// </summary>
    [Data, GuidReference(typeof(ICollectorEntityData))] protected string[] _collectorEntityIds = [];
    [Data, GuidReference(typeof(ITimerTrunkData))] protected string _timerTrunkId = "";
    [Data, GuidReference(typeof(ITradeData))] protected string[] _tradeDataIds = [];
    /// <summary>Seconds from the end of one trade offer to the next.</summary>
    [Data] protected float _tradeCooldownDuration;
    [Data, GuidReference(typeof(ITimedBoostData))] protected string _videoAdBoostId = "";

    /// <summary>
    /// Leaves the fields at their initial values, for a record whose [Data] fields are filled
    /// afterwards.
    /// </summary>
    protected BaseStandardContentData() { }

    /// <summary>
    /// The first four arguments go to the base. Several neighbours share a type, such as the two
    /// multiplier ids, so exchanging them still compiles; pass them with care.
    /// </summary>
    protected BaseStandardContentData(string id, string[] stageIds, CurrencyAmount[] initialCurrencyAmounts, long softCurrencyAdCooldownDuration,
        string[] collectorEntityIds, string softCurrencyMissingResourcesMultiplierId, string upgradeableCurrencyMissingResourcesMultiplierId,
        float tradeCooldownDuration, string timerTrunkId, string[] tradeDataIds, string videoAdBoostId)
        : base(id, stageIds, initialCurrencyAmounts, softCurrencyAdCooldownDuration)
    {
        _collectorEntityIds = collectorEntityIds;
        _softCurrencyMissingResourcesMultiplierId = softCurrencyMissingResourcesMultiplierId;
        _upgradeableCurrencyMissingResourcesMultiplierId = upgradeableCurrencyMissingResourcesMultiplierId;
        // Stored in seconds, unlike the property of the same name.
        _tradeCooldownDuration = tradeCooldownDuration;
        _timerTrunkId = timerTrunkId;
        _tradeDataIds = tradeDataIds;
        _videoAdBoostId = videoAdBoostId;
    }

    public virtual string[] collectorEntityIds => _collectorEntityIds;
    public virtual string softCurrencyMissingResourcesMultiplierId => _softCurrencyMissingResourcesMultiplierId;
    public virtual string upgradeableCurrencyMissingResourcesMultiplierId => _upgradeableCurrencyMissingResourcesMultiplierId;
    public virtual string timerTrunkId => _timerTrunkId;
    public virtual string[] tradeDataIds => _tradeDataIds;
    /// <summary>
    /// Converted on each read: 90 seconds in the record come out as 90000 milliseconds. Don't pass
    /// this value back to the constructor, which expects seconds.
    /// </summary>
    public virtual long tradeCooldownDuration => TimerUtil.SecondsToMilliseconds(_tradeCooldownDuration);
    public virtual string videoAdBoostId => _videoAdBoostId;

    /// <summary>
    /// The saved data must be of the type that fits this record, so a subclass with more to save
    /// overrides this again.
    /// </summary>
    public override ISavedData CreateSavedData(string savedId) => new StandardContentSavedData(savedId);
}
