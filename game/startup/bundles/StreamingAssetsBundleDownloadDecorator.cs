/*
 * Answers bundle commands from the shipped folder where it can, and hands the rest to the
 * decorated handler. The constructor reads the shipped manifest once, and Handle checks each
 * command against it. OpenShipped then opens the file a frame later, and still falls back to the
 * decorated handler if that fails.
 */
using System.Collections;
using Engine.Core;
using static AssetBundles.AssetBundleManager;

namespace AssetBundles;

/// <summary>Serves a bundle from the copy that came with the program where that is the one asked for, and passes all others on.</summary>
public class StreamingAssetsBundleDownloadDecorator : ICommandHandler<AssetBundleDownloadCommand>
{
    readonly string fullBundlePath, remoteManifestName;
    readonly ICommandHandler<AssetBundleDownloadCommand> decorated;
    readonly BundleManifest? manifest;
    readonly PrioritizationStrategy currentStrategy;
    readonly StreamingAssetsAssetBundlesCatalog streamingAssetsBundleCatalog;

    public StreamingAssetsBundleDownloadDecorator(string remoteManifestName, string platformName, ICommandHandler<AssetBundleDownloadCommand> decorated,
        PrioritizationStrategy strategy, StreamingAssetsAssetBundlesCatalog streamingAssetsBundleCatalog)
    {
        this.remoteManifestName = remoteManifestName;
        this.decorated = decorated;
        this.streamingAssetsBundleCatalog = streamingAssetsBundleCatalog;
        currentStrategy = strategy;
        fullBundlePath = Utility.ShippedBundlePath(App.ShippedFolder, platformName);

        var manifestBundle = Bundle.Open(fullBundlePath + platformName);
        manifest = manifestBundle?.Load<BundleManifest>(BundleManifest.AssetName);
        // Unloading without its objects keeps the manifest just loaded usable after its bundle is
        // closed.
        manifestBundle?.Unload(withObjects: false);
    }

    public BundleManifest? GetManifest() => manifest;
    public string GetFullBundlePath() => fullBundlePath;

    /// <summary>
    /// A differing hash normally means a download; under PrioritizeStreamingAssets the shipped copy
    /// is served even then.
    /// </summary>
    public bool BundleAvailableInStreamingAssets(string bundleName, UInt128 hash) =>
        manifest is not null && bundleName != remoteManifestName && Bundle.IsSafe(bundleName)
        && streamingAssetsBundleCatalog.AssetBundlesInStreamingAssets.Contains(bundleName)
        && (manifest.Hash(bundleName) == hash || currentStrategy == PrioritizationStrategy.PrioritizeStreamingAssets);

    public void Handle(AssetBundleDownloadCommand command)
    {
        // Download-only and cache-bypassing commands go on even when a matching copy was shipped.
        if (command.DownloadOnly || command.BypassCache || !BundleAvailableInStreamingAssets(command.BundleName, command.Hash)) decorated.Handle(command);
        else AssetBundleDownloaderBehaviour.HandleCoroutine(OpenShipped(command));
    }

    /// <summary>
    /// An OpenShipped already under way is not stopped by this, and can still complete its command.
    /// </summary>
    public void SkipAll() => decorated.SkipAll();

    IEnumerator OpenShipped(AssetBundleDownloadCommand command)
    {
        yield return null;
        // Opens with the shipped manifest's hash, as command.Hash may differ under
        // PrioritizeStreamingAssets. The manifest is not null here, since the availability check
        // demands it.
        if (Bundle.Open(fullBundlePath + command.BundleName, manifest!.Hash(command.BundleName)) is { } bundle) command.OnComplete(true, bundle);
        else decorated.Handle(command);
    }
}
