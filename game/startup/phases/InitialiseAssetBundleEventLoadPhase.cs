/*
 * Requests the asset of each entry in the event catalogue and adds it to the look data, which
 * InitialiseAssetBundleCatalogsLoadPhase must have set before, or nothing is requested.
 */
using AssetBundles;

namespace Nerith;

/// <summary>Takes from the bundles how each live event looks, whether one is running or not.</summary>
public class InitialiseAssetBundleEventLoadPhase : WaitingLoadPhase
{
    protected override void Begin()
    {
        if (UIDatabaseContainer.Instance?.UiDatabasesData is not { eventUiDatabases: { } catalogue } data) return;
        foreach (var reference in catalogue.eventDatabaseAssetReferenceDictionary.Values)
            Await(reference, asset =>
            {
                // A wrong type is logged in any case, null only if assets were downloaded before.
                if (asset is UIDatabaseEvent database) data.AddToEventDatabase(database);
                else if (asset is not null) AssetBundleLog.LogError($"Loaded asset is not of type UIDatabaseEvent: {reference.AssetName}");
                else if (AssetLoadingController.Instance?.HasDownloadedAssetsPreviously == true) AssetBundleLog.LogError($"Unable to load {reference.AssetName}");
            });
    }
}
