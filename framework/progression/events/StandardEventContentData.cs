/*
 * Adds an ordered list of milestones to the data of a standard content, and creates a
 * StandardEventContent from it.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class StandardEventContentData : BaseStandardContentData, IStandardEventContentData
{
    /// <summary>In the order in which they are passed.</summary>
    [Data, GuidReference(typeof(IMilestoneData))] protected string[] _milestoneDataIds = [];

    public StandardEventContentData() { }

    /// <summary>
    /// The base takes upgradeableCurrencyMissingResourcesMultiplierId before tradeCooldownDuration,
    /// the other way round than here. Take care with the order when changing this list: several
    /// neighbours are of type string or string[], and the compiler does not notice when two of them
    /// are swapped.
    /// </summary>
    public StandardEventContentData(string id, string[] stageIds, CurrencyAmount[] initialCurrencyAmounts, long softCurrencyAdCooldownDuration,
        string[] milestoneDataIds, string[] collectorEntityIds, string softCurrencyMissingResourcesMultiplierId, float tradeCooldownDuration,
        string upgradeableCurrencyMissingResourcesMultiplierId, string timerTrunkId, string[] tradeDataIds, string videoAdBoostId)
        : base(id, stageIds, initialCurrencyAmounts, softCurrencyAdCooldownDuration, collectorEntityIds, softCurrencyMissingResourcesMultiplierId,
            upgradeableCurrencyMissingResourcesMultiplierId, tradeCooldownDuration, timerTrunkId, tradeDataIds, videoAdBoostId) =>
        _milestoneDataIds = milestoneDataIds;

    public virtual string[] milestoneDataIds => _milestoneDataIds;

    public override IEntity CreateEntity(string instanceId) => new StandardEventContent(instanceId, _id);
}

[GuidReferenceable(typeof(IStandardEventContentData))]
public class StandardEventContentDataAsset : StaticDataAsset<StandardEventContentData>, IContentDataAsset<StandardEventContentData>;
