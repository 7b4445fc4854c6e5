/*
 * Serializable data for tags, for rarities, which are tags with an exchange value, and for
 * consumers that name the tags they target. The asset classes wrap tags and rarities as static
 * data, and consumers refer to tags by id.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class TagData : ITagData
{
    [Data, ReadOnly] string _id;

    /// <summary>
    /// Gives each tag made without an id a new unique one.
    /// </summary>
    public TagData() : this(Guid.NewGuid().ToString()) { }
    public TagData(string id) => _id = id;

    public virtual string id => _id;
}

public class RarityData : TagData, IRarityData
{
    /// <summary>For currencies of this rarity without a value of their own.</summary>
    [Data] double _defaultExchangeValue = 1;

    /// <summary>
    /// Goes through the parameterless base constructor, so it gets a new id as well.
    /// </summary>
    public RarityData() { }
    public RarityData(string id, double defaultExchangeValue) : base(id) => _defaultExchangeValue = defaultExchangeValue;

    public virtual double defaultExchangeValue => _defaultExchangeValue;
}

[GuidReferenceable(typeof(ITagData))]
public class TagDataAsset : StaticDataAsset<TagData>;

[GuidReferenceable(typeof(IRarityData))]
public class RarityDataAsset : StaticDataAsset<RarityData>;

public class TagConsumerData : ITagConsumerData
{
    [Data, GuidReference(typeof(ITagData))] string[] _targetTagIds = [];
    [Data] bool _targetAll;

    public TagConsumerData() { }

    public TagConsumerData(bool targetsAll, params string[] targetTagIds)
    {
        // Keeps the caller's array without copying it.
        _targetTagIds = targetTagIds;
        _targetAll = targetsAll;
    }

    public virtual string[] targetTagIds => _targetTagIds;
    public virtual bool targetAll => _targetAll;
}
