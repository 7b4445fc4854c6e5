using Engine.Core;

namespace AssetBundles;

/// <summary>Loads bundles with all that they depend on, and unloads each when its last user lets go.</summary>
public sealed partial class AssetBundleManager(StreamingAssetsAssetBundlesCatalog streamingAssetsBundleCatalog) : IDisposable
{
    public enum DownloadSettings { DownloadOrUseCache, DoNotUseCache, DoNotDownload, DownloadOnly }
    public enum PrioritizationStrategy { PrioritizeRemote, PrioritizeStreamingAssets }

    /// <param name="Dependencies">The loaded bundles on each of which it holds one reference.</param>
    sealed record AssetBundleContainer(Bundle AssetBundle, List<string> Dependencies)
    {
        /// <summary>Counts the requests not yet released, and the loaded bundles that depend on this one directly.</summary>
        public int References;
    }

    sealed class DownloadInProgressContainer
    {
        public bool DownloadOnly, DownloadComplete, DownloadSuccess, DependencyFailed;
        public Bundle? AssetBundle;
        public int References = 1;
        /// <summary>The transfers still awaited: the bundle's own and those of its dependencies.</summary>
        public int Pending = 1;
        public readonly List<string> Dependencies = [];
        public Action<bool, Bundle?>? OnComplete, OnDownloadComplete;
    }

    public Action? OnAnyBundleDownloadCompleted;

    readonly Dictionary<string, AssetBundleContainer> activeBundles = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, DownloadInProgressContainer> downloadsInProgress = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> bundleVersionCachedCache = new(StringComparer.OrdinalIgnoreCase);
    StreamingAssetsBundleDownloadDecorator? handler;
    bool isDisposed;

    public int GetDownloadsInProgressCount() => downloadsInProgress.Count;

    /// <summary>0 for a bundle that is not loaded.</summary>
    public int GetReferenceCount(string bundleName) => activeBundles.GetValueOrDefault(FullName(bundleName))?.References ?? 0;

    /// <summary>Null unless it is loaded. Takes no reference.</summary>
    public Bundle? GetBundleSynchronously(string bundleName) => activeBundles.GetValueOrDefault(FullName(bundleName))?.AssetBundle;

    /// <summary>Takes one reference if it succeeds, unless the bundle is only to be downloaded.</summary>
    /// <param name="onDownloadComplete">Told when the bundle itself has come, which may be before its dependencies have.</param>
    public void GetBundle(string bundleName, Action<bool, Bundle?>? onComplete, Action<bool, Bundle?>? onDownloadComplete = null,
        DownloadSettings downloadSettings = DownloadSettings.DownloadOrUseCache, bool downloadDependencies = true)
    {
        bundleName = FullName(bundleName);
        var downloadOnly = downloadSettings == DownloadSettings.DownloadOnly;
        if (!Initialized)
        {
            AssetBundleLog.LogError("AssetBundleManager must be initialized before you can get a bundle.");
            onComplete?.Invoke(false, null);
        }
        else if (activeBundles.TryGetValue(bundleName, out var loaded))
        {
            if (!downloadOnly) loaded.References++;
            onComplete?.Invoke(true, loaded.AssetBundle);
        }
        else if (!downloadsInProgress.TryGetValue(bundleName, out var running))
        {
            var download = new DownloadInProgressContainer { DownloadOnly = downloadOnly, OnComplete = onComplete, OnDownloadComplete = onDownloadComplete };
            Begin(bundleName, download, downloadSettings, downloadDependencies);
        }
        else if (running.DownloadOnly && !downloadOnly)
        {
            // The running transfer opens nothing; when it has ended, the cache answers.
            running.OnComplete += (_, _) => GetBundle(bundleName, onComplete, onDownloadComplete, downloadSettings, downloadDependencies);
        }
        else
        {
            if (!downloadOnly) running.References++;
            running.OnComplete += onComplete;
            if (running.DownloadComplete) running.OnComplete += onDownloadComplete;
            else running.OnDownloadComplete += onDownloadComplete;
        }
    }

    void Begin(string bundleName, DownloadInProgressContainer download, DownloadSettings settings, bool downloadDependencies)
    {
        if (ListedName(bundleName) is not { } name || Manifest!.Hash(name) <= uint.MaxValue || Manifest.DirectDependencies(name).Any(dependency => LeadsTo(dependency, name)))
        {
            AssetBundleLog.LogError($"The manifest does not list the bundle \"{bundleName}\" with its hash, or lets it depend on itself.");
            download.OnComplete?.Invoke(false, null);
            return;
        }
        downloadsInProgress[name] = download;
        foreach (var dependency in downloadDependencies ? Manifest.DirectDependencies(name) : [])
        {
            download.Pending++;
            GetBundle(dependency, (success, _) =>
            {
                if (!success) download.DependencyFailed = true;
                else if (!download.DownloadOnly) download.Dependencies.Add(dependency);
                CountOneDone();
            }, null, settings);
        }
        handler!.Handle(new(name, OnOwnDownloadEnded)
        {
            Hash = Manifest.Hash(name),
            DownloadOnly = download.DownloadOnly,
            BypassCache = settings == DownloadSettings.DoNotUseCache,
        });

        void OnOwnDownloadEnded(bool success, Bundle? bundle)
        {
            download.DownloadComplete = true;
            download.AssetBundle = bundle;
            download.DownloadSuccess = success && (download.DownloadOnly || bundle is not null);
            CountOneDone();
            download.OnDownloadComplete?.Invoke(download.DownloadSuccess, bundle);
        }

        void CountOneDone()
        {
            if (--download.Pending == 0) OnFullyComplete(name, download);
        }
    }

    string? ListedName(string bundleName) => Manifest?.Names.FirstOrDefault(name => name.Equals(bundleName, StringComparison.OrdinalIgnoreCase));

    bool LeadsTo(string from, string to) => Manifest!.AllDependencies(from).Append(from).Contains(to, StringComparer.OrdinalIgnoreCase);

    void OnFullyComplete(string name, DownloadInProgressContainer download)
    {
        downloadsInProgress.Remove(name);
        var success = download.DownloadSuccess && !download.DependencyFailed && !isDisposed;
        if (!success)
        {
            // Nothing stays behind, so the next request tries again.
            download.AssetBundle?.Unload(withObjects: false);
            foreach (var dependency in download.Dependencies) UnloadBundle(dependency, unloadAllLoadedObjects: false, force: false);
            bundleVersionCachedCache.Remove(name);
        }
        else if (!download.DownloadOnly) activeBundles[name] = new(download.AssetBundle!, download.Dependencies) { References = download.References };
        download.OnComplete.Raise(success, success ? download.AssetBundle : null);
        OnAnyBundleDownloadCompleted?.Invoke();
    }

    /// <summary>Gives back one reference.</summary>
    /// <param name="force">Unloads it and its dependencies whoever still uses them.</param>
    public void UnloadBundle(string? bundleName, bool unloadAllLoadedObjects, bool force)
    {
        if (bundleName is null) return;
        bundleName = FullName(bundleName);
        if (!activeBundles.TryGetValue(bundleName, out var loaded) || !force && --loaded.References > 0) return;
        loaded.AssetBundle.Unload(unloadAllLoadedObjects);
        activeBundles.Remove(bundleName);
        foreach (var dependency in loaded.Dependencies) UnloadBundle(dependency, unloadAllLoadedObjects, force);
    }

    public void UnloadBundle(Bundle bundle, bool unloadAllLoadedObjects = false) => UnloadBundle(bundle.Name, unloadAllLoadedObjects, force: false);

    /// <summary>Whether the bundle can be had without a download.</summary>
    public bool IsVersionCached(string? bundleName)
    {
        if (Manifest is null || string.IsNullOrEmpty(bundleName)) return false;
        bundleName = FullName(bundleName);
        if (bundleVersionCachedCache.Contains(bundleName)) return true;
        return IsAtHand(bundleName, Manifest) && bundleVersionCachedCache.Add(bundleName);
    }

    public bool IsVersionInStreamingAssets(string bundleName) =>
        ListedName(FullName(bundleName)) is { } name && handler!.BundleAvailableInStreamingAssets(name, Manifest!.Hash(name));

    bool IsAtHand(string bundleName, BundleManifest manifest) =>
        handler!.BundleAvailableInStreamingAssets(ListedName(bundleName) ?? bundleName, manifest.Hash(bundleName))
        || BundleCache.Has(bundleName, manifest.Hash(bundleName));

    public void SkipAllCurrentDownloads() => handler?.SkipAll();

    /// <summary>Unloads every bundle and destroys what was taken from them.</summary>
    public void Dispose() => Close(unloadAllLoadedObjects: true);

    /// <summary>Unloads every bundle. What was taken from one stays, and is the next manager's too if that bundle has not changed.</summary>
    public void DisposeKeepingAssets() => Close(unloadAllLoadedObjects: false);

    void Close(bool unloadAllLoadedObjects)
    {
        isDisposed = true;
        foreach (var loaded in activeBundles.Values) loaded.AssetBundle.Unload(unloadAllLoadedObjects);
        activeBundles.Clear();
    }
}
