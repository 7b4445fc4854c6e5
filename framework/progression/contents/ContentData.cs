/*
 * Describes a campaign and creates the two objects that play it: the Content entity and its
 * ContentSavedData. The values come from the [Data] fields or the long constructor, and the
 * getters hand out the arrays themselves, so a change to one changes this data. Content finds the
 * next stage by position in stageIds, which makes their order the order of progress.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class ContentData : IContentData
{
    [Data, ReadOnly] protected string _id = "";
    /// <summary>Granted once, when the content is first started.</summary>
    [Data] protected CurrencyAmount[] _initialCurrencyAmounts = [];
    /// <summary>In the order of play.</summary>
    [Data, GuidReference(typeof(IStageData))] protected string[] _stageIds = [];
    /// <summary>Seconds between two offers of an ad for soft currency.</summary>
    [Data] protected long _softCurrencyAdCooldownDuration;

    public ContentData()
    {
    }

    public ContentData(string id, string[] stageIds, CurrencyAmount[] initialCurrencyAmounts, long softCurrencyAdCooldownDuration)
    {
        _id = id;
        _stageIds = stageIds;
        _initialCurrencyAmounts = initialCurrencyAmounts;
        _softCurrencyAdCooldownDuration = softCurrencyAdCooldownDuration;
    }

    public virtual string id => _id;
    public virtual string[] stageIds => _stageIds;
    public virtual CurrencyAmount[] initialCurrencyAmounts => _initialCurrencyAmounts;
    public virtual long softCurrencyAdCooldownDuration => _softCurrencyAdCooldownDuration;
    public virtual bool isContentSpecific => true;

    /// <summary>
    /// Content looks up its record by instanceId and its static data by _id, so the two must not be
    /// swapped.
    /// </summary>
    public virtual IEntity CreateEntity(string instanceId) => new Content(instanceId, _id);
    public virtual ISavedData CreateSavedData(string savedId) => new ContentSavedData(savedId);
}

[GuidReferenceable(typeof(IContentData))]
[Unused]
public class ContentDataAsset : StaticDataAsset<ContentData>, IContentDataAsset<ContentData>;
