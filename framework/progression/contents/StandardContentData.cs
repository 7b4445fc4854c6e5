/*
 * Holds the static settings of a standard content: the base class keeps the shared ones, and the
 * ascension power is added here. CreateEntity turns a record into a running StandardContent, and
 * the asset class wraps a record for storage as static data.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class StandardContentData : BaseStandardContentData
{
    /// <summary>Score for each tap of the ascension's mini-game, before modifiers.</summary>
    [Data] protected double _ascensionPower;

    public StandardContentData() { }

    public StandardContentData(string id, string[] stageIds, CurrencyAmount[] initialCurrencyAmounts, long softCurrencyAdCooldownDuration,
        string[] collectorEntityIds, string softCurrencyMissingResourcesMultiplierId, string upgradeableCurrencyMissingResourcesMultiplierId,
        float tradeCooldownDuration, double ascensionPower, string timerTrunkId, string[] tradeDataIds, string videoAdBoostId)
        : base(id, stageIds, initialCurrencyAmounts, softCurrencyAdCooldownDuration, collectorEntityIds, softCurrencyMissingResourcesMultiplierId,
            upgradeableCurrencyMissingResourcesMultiplierId, tradeCooldownDuration, timerTrunkId, tradeDataIds, videoAdBoostId) =>
        _ascensionPower = ascensionPower;

    public virtual double ascensionPower => _ascensionPower;

    /// <summary>
    /// The entity receives this record's id, not the record itself, so several instances can share
    /// one set of settings.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new StandardContent(instanceId, _id);
}

[GuidReferenceable(typeof(IStandardContentData))]
public class StandardContentDataAsset : StaticDataAsset<StandardContentData>, IContentDataAsset<StandardContentData>;
