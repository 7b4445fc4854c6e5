using System.Collections;
using AssetBundles;
using Engine.Core;
using Nerith.LoadingAnalytics;

namespace Nerith;

/// <summary>Brings every bundle of the manifest onto this computer. A bundle that fails ends the attempt.</summary>
public class AssetDownloader : Component
{
    int bundlesLeftToDownload, totalBundlesToDownload;
    bool inProgress;

    public float Progress { get; private set; }
    /// <summary>Stays true after a failure: only the scene, loaded anew, tries again.</summary>
    public bool DownloaderInProgress => inProgress;

    static AssetLoadingController Loader => AssetLoadingController.Instance!;

    public void BeginDownload()
    {
        inProgress = true;
        StartRoutine(DownloadBundlesIE());
    }

    IEnumerator DownloadBundlesIE()
    {
        while (!Loader.Initialised) yield return null;
        LoadingAnalyticsManager.Instance?.OnAssetBundlesDownloadStart();
        Loader.SetCancelling(false);
        var bundles = Loader.Manifest?.Names;
        if ((bundles is null || Loader.OfflineMode) && !Loader.IsInternetRequiredToPlay)
        {
            Finish();
            yield break;
        }

        bundlesLeftToDownload = totalBundlesToDownload = bundles?.Count ?? 0;
        // With nothing to fetch the bar would be full for one frame, and empty in the next.
        var shows = bundles?.All(Loader.IsAtHand) == false;
        foreach (var bundle in bundles ?? []) Loader.PreloadAssetBundle(bundle, success => AssetLoaded(success, shows));
        while (bundlesLeftToDownload > 0) yield return null;

        CheckFinishedDownloadingBundles(failed: bundles is null || Loader.Cancelling || bundles.Count > 0 && Loader.LacksResources);
    }

    void CheckFinishedDownloadingBundles(bool failed)
    {
        if (failed) LoadingScreenManager.Instance!.HandleRetryDownloadPrompt();
        else Finish();
    }

    void Finish()
    {
        LoadingAnalyticsManager.Instance?.OnAssetBundlesDownloadEnd();
        inProgress = false;
    }

    void AssetLoaded(bool success, bool shows)
    {
        if (!this.IsAlive()) return;
        if (!success && !Loader.Cancelling) Loader.SetCancelling(true);
        bundlesLeftToDownload = Math.Max(0, bundlesLeftToDownload - 1);
        var loaded = totalBundlesToDownload - bundlesLeftToDownload;
        Progress = (float)loaded / totalBundlesToDownload;
        if (shows) LoadingScreenManager.Instance!.UpdateProgress(Progress, $"{loaded} / {totalBundlesToDownload}");
    }
}
