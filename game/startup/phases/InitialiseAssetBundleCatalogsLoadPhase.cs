/*
 * Fetches the catalogue assets and puts them where the game looks them up: records and stories on
 * the startup object, looks on UIDatabaseContainer. Initialise must run before Begin, which uses
 * the references kept there. Records take two steps, since only the loaded catalogue names the
 * databases it is made of.
 */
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
        Require<EntitiesDatabasesAsset>(_entitesDatabaseAssetReference, OnEntitiesCatalogueLoaded);
        Require<SequenceDatabasesAsset>(_sequenceDatabaseAssetReference, catalogue => _startup._sequenceDatabasesAsset = catalogue);
        if (CharacterIntroductionManager.Instance is { } introductions) Await<DataAssetAssetReference>(introductions.PreloadDatabase);
        // The reference is null if there was no container at Initialise; the looks are then
        // skipped without a call to OnCatalogueMissing.
        if (_uiDataContainer is not null) Require<UIDatabaseContainerData>(_uiDataContainer, data => UIDatabaseContainer.Instance!.UiDatabasesData = data);
    }

    /// <summary>A game without its looks or its stories would start, and be no game.</summary>
    void Require<T>(DataAssetAssetReference reference, Action<T> onLoaded) => Await(reference, asset =>
    {
        // The type test fails on null as well, so an absent asset and one of the wrong type both
        // end in OnCatalogueMissing.
        if (asset is T catalogue) onLoaded(catalogue);
        else _startup.OnCatalogueMissing();
    });

    void OnEntitiesCatalogueLoaded(EntitiesDatabasesAsset catalogue)
    {
        _startup._entitiesDatabasesAsset = catalogue;
        // Every reference has its slot before any database is asked for, so the order of arrival
        // does not matter: if the third of three answers first, it fills index 2. A database that
        // is absent or of another type leaves null there, so readers must expect gaps.
        var databases = catalogue._entitiesDatabases = new NerithEntitiesDatabase?[catalogue.EntitiesDatabaseAssetReferences.Length];
        foreach (var (i, reference) in catalogue.EntitiesDatabaseAssetReferences.Index())
            Await(reference, database => databases[i] = database as NerithEntitiesDatabase);
        if (catalogue.GlobalDatabaseAssetReference is { } global)
            Await(global, database => catalogue._globalEntitiesDatabase = database as NerithEntitiesDatabase);
    }
}
