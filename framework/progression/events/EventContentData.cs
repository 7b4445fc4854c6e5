/*
 * Static data of an event's content, which adds the list of milestones to the shared content
 * settings and creates the EventContent that works through them.
 */
using Engine.Core;

namespace Vantor.Implementation;

[Unused]
public class EventContentData : ContentData, IEventContentData
{
    /// <summary>In the order in which they are passed.</summary>
    [Data, GuidReference(typeof(IMilestoneData))] protected string[] _milestoneDataIds = [];

    public EventContentData()
    {
    }

    public EventContentData(string id, string[] stageIds, CurrencyAmount[] initialCurrencyAmounts, long softCurrencyAdCooldownDuration, string[] milestoneDataIds)
        : base(id, stageIds, initialCurrencyAmounts, softCurrencyAdCooldownDuration) =>
        _milestoneDataIds = milestoneDataIds;

    public virtual string[] milestoneDataIds => _milestoneDataIds;

    /// <summary>
    /// EventContent looks this record up by _id when injected, while instanceId tells one run from
    /// another.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new EventContent(instanceId, _id);
}

[GuidReferenceable(typeof(IEventContentData))]
[Unused]
public class EventContentDataAsset : StaticDataAsset<EventContentData>, IContentDataAsset<EventContentData>;
