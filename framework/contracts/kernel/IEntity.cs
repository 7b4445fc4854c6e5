namespace Vantor.Framework;

/// <summary>A living part of the game model, made from a static record and bound under its instance id.</summary>
public interface IEntity
{
    string staticDataId { get; }
    string instanceId { get; }
    void Initialize();
    void Cleanup(IEntityLoaderService entityLoaderService);
}

/// <summary>An authored, read-only record.</summary>
public interface IStaticData
{
    string id { get; }
}

public interface IEntityData : IStaticData
{
    IEntity CreateEntity(string instanceId);
}

/// <summary>A record whose entities keep progress.</summary>
public interface ISavedDataProvider : IStaticData
{
    ISavedData CreateSavedData(string savedId);
    /// <summary>Each content instance has its own progress.</summary>
    bool isContentSpecific { get; }
}
