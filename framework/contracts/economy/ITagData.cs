namespace Vantor.Framework;

public interface ITagData : IStaticData
{
}

/// <summary>A rarity is a tag, so searches by tag find it too.</summary>
public interface IRarityData : ITagData
{
    double defaultExchangeValue { get; }
}

/// <summary>A record that aims at everything with certain tags.</summary>
public interface ITagConsumerData
{
    string[] targetTagIds { get; }
    /// <summary>True when all of them are needed, false when one is enough.</summary>
    bool targetAll { get; }
}

public interface ITaggedEntity : IEntity
{
    /// <summary>An id without data leaves its place empty.</summary>
    ITagData?[] tagDatas { get; }
}

public interface ITaggedEntityData : IEntityData
{
    string[] tagIds { get; }
}
