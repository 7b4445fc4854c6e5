using Engine.Core;

namespace Nerith;

/// <summary>Lists the records of every content, and those that all share.</summary>
public class EntitiesDatabasesAsset : DataAsset
{
    [Data] DataAssetAssetReference[] entitiesDatabases = [];
    [Data] DataAssetAssetReference? globalDatabase;

    public DataAssetAssetReference[] EntitiesDatabaseAssetReferences => entitiesDatabases;
    public DataAssetAssetReference? GlobalDatabaseAssetReference => globalDatabase;

    /// <summary>The databases that the references have brought, in their order; null where one brought nothing.</summary>
    public NerithEntitiesDatabase?[] _entitiesDatabases { get; set; } = [];
    public NerithEntitiesDatabase? _globalEntitiesDatabase { get; set; }
}
