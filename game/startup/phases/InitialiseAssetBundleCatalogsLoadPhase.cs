using Engine.Core;

namespace Nerith;

/// <summary>Takes from the bundles the catalogues of records, of stories and of how things look.</summary>
public class InitialiseAssetBundleCatalogsLoadPhase : WaitingLoadPhase
{
    NerithStartupBase _startup;
    DataAssetAssetReference _entitesDatabaseAssetReference, _sequenceDatabaseAssetReference;
    DataAssetAssetReference? _uiDataContainer;

    public void Initialise(NerithStartupBase startup, DataAssetAssetReference entitiesDatabaseAssetReference,
        DataAssetAssetReference sequenceDatabaseAssetReference)
    {
        _startup = startup;
        _entitesDatabaseAssetReference = entitiesDatabaseAssetReference;
        _sequenceDatabaseAssetReference = sequenceDatabaseAssetReference;
        _uiDataContainer = UIDatabaseContainer.Instance?.UIDatabasesRef;
    }

    protected override void Begin()
    {
        Await(_entitesDatabaseAssetReference, OnEntitiesCatalogueLoaded);
        Await(_sequenceDatabaseAssetReference, asset => _startup._sequenceDatabasesAsset = asset as SequenceDatabasesAsset);
        if (_uiDataContainer is not null) Await(_uiDataContainer, asset => UIDatabaseContainer.Instance!.UiDatabasesData = asset as UIDatabaseContainerData);
    }

    void OnEntitiesCatalogueLoaded(DataAsset? asset)
    {
        _startup._entitiesDatabasesAsset = asset as EntitiesDatabasesAsset;
        if (asset is not EntitiesDatabasesAsset catalogue)
        {
            _startup.OnCatalogueMissing();
            return;
        }
        var databases = catalogue._entitiesDatabases = new NerithEntitiesDatabase?[catalogue.EntitiesDatabaseAssetReferences.Length];
        foreach (var (i, reference) in catalogue.EntitiesDatabaseAssetReferences.Index())
            Await(reference, database => databases[i] = database as NerithEntitiesDatabase);
        if (catalogue.GlobalDatabaseAssetReference is { } global)
            Await(global, database => catalogue._globalEntitiesDatabase = database as NerithEntitiesDatabase);
    }
}
