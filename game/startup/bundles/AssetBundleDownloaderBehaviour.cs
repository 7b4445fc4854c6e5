using System.Collections;

namespace AssetBundles;

/// <summary>Runs the transfers of bundles, whatever scene comes and goes.</summary>
public class AssetBundleDownloaderBehaviour : AutoPersistentSingleton<AssetBundleDownloaderBehaviour>
{
    public static void HandleCoroutine(IEnumerator routine) => ForcedInstance!.StartRoutine(routine);

    protected override void CleanUpDuplicateSingleton() => Destroy(Object);
}
