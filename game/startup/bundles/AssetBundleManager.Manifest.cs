using Engine.Core;
using Platform;

namespace AssetBundles;

// The manifest: from the server, else the one fetched last time, else the one that came with the program.
partial class AssetBundleManager
{
    public enum PrimaryManifestType { None, Remote, RemoteCached, StreamingAssets }

    const string MANIFEST_DOWNLOAD_IN_PROGRESS_KEY = "__manifest__", ClearBundleCacheFix192 = "clearBundleCacheFix1.9.2", FetchedManifest = "FetchedManifest";
    /// <summary>Version 0 stands for none, and is never cached.</summary>
    const uint FirstManifestVersion = 1;

    string platformName = Utility.GetPlatformName();
    string[] baseUri = [];
    PrioritizationStrategy defaultPrioritizationStrategy;
    bool debugLoggingEnabled = true;

    public bool Initialized { get; private set; }
    public BundleManifest? Manifest { get; private set; }
    public PrimaryManifestType PrimaryManifest { get; private set; }
    /// <summary>Whether the cache was emptied when this manager began.</summary>
    public bool ClearBundleFixInProgress { get; private set; }
    BundleManifest? streamingAssetsManifest => handler?.GetManifest();

    /// <param name="uris">In the order in which they are tried. Without any, only what is on this computer can be had.</param>
    public AssetBundleManager SetBaseUri(params string?[]? uris)
    {
        baseUri = Array.ConvertAll(uris ?? [""], uri => uri?.EndsWith('/') == true ? uri : uri + "/");
        return this;
    }

    /// <summary>The addresses must be set anew afterwards: they may hold the name.</summary>
    public AssetBundleManager UseLowerCasePlatformName(bool useLowerCase)
    {
        baseUri = [];
        platformName = useLowerCase ? Utility.GetPlatformName().ToLowerInvariant() : Utility.GetPlatformName();
        return this;
    }

    public AssetBundleManager DisableDebugLogging(bool disable = true)
    {
        debugLoggingEnabled = !disable;
        return this;
    }

    public AssetBundleManager SetPrioritizationStrategy(PrioritizationStrategy strategy)
    {
        defaultPrioritizationStrategy = strategy;
        return this;
    }

    public void Initialize(Action<bool>? onComplete) => Initialize(platformName, getFreshManifest: true, onComplete);

    /// <param name="onComplete">With false also when the manifest that came with the program serves.</param>
    public void Initialize(string manifestName, bool getFreshManifest, Action<bool>? onComplete)
    {
        if (baseUri.Length == 0)
        {
            NerithLog.LogError("You need to set the base uri before you can initialize.");
            return;
        }
        CheckAssetBundleMigration();
        GetManifest(manifestName, getFreshManifest, (_, bundle) => onComplete?.Invoke(bundle is not null));
    }

    /// <summary>Empties the cache, once for each installation.</summary>
    void CheckAssetBundleMigration()
    {
        if (QvPlayerPrefs.GetBool(ClearBundleCacheFix192)) return;
        if (!BundleCache.Clear())
        {
            Bundle.UnloadAll(withObjects: false);
            if (!BundleCache.Clear())
            {
                NerithLog.LogError("[CheckAssetBundleMigration] Unable to clear the old AssetBundle cache. This most likely cause the game to break"
                    + $"\n\nExisting caches:\n{BundleCache.Folder}\n", LogLevel.Critical, logToExternalCrashAnalytics: true);
                return;
            }
        }
        QvPlayerPrefs.SetBool(ClearBundleCacheFix192, true);
        ClearBundleFixInProgress = true;
    }

    void GetManifest(string name, bool fresh, Action<bool, Bundle?> onComplete)
    {
        if (downloadsInProgress.TryGetValue(MANIFEST_DOWNLOAD_IN_PROGRESS_KEY, out var running))
        {
            running.OnComplete += onComplete;
            return;
        }
        downloadsInProgress[MANIFEST_DOWNLOAD_IN_PROGRESS_KEY] = new() { OnComplete = onComplete };
        PrimaryManifest = PrimaryManifestType.Remote;
        var version = fresh ? (uint)Math.Max(FirstManifestVersion, QvPlayerPrefs.GetInt(Utils.Prefs.ManifestKey)) : FirstManifestVersion;
        while (fresh && BundleCache.Has(name, version)) version++;
        GetManifestInternal(name, version, uriIndex: 0, fresh);
    }

    void GetManifestInternal(string name, uint version, int uriIndex, bool fresh)
    {
        handler = Chain(name, uriIndex);
        handler.Handle(new(name, OnAnswer) { Version = version });

        void OnAnswer(bool success, Bundle? bundle)
        {
            if (bundle is null && version > 0 && uriIndex < baseUri.Length - 1) GetManifestInternal(name, version, uriIndex + 1, fresh);
            else if (bundle is null && version > 0 && PrimaryManifest != PrimaryManifestType.RemoteCached)
            {
                PrimaryManifest = PrimaryManifestType.RemoteCached;
                GetManifestInternal(name, version - 1, uriIndex, fresh);
            }
            else OnInitializationComplete(bundle, name, version, fresh);
        }
    }

    StreamingAssetsBundleDownloadDecorator Chain(string manifestName, int uriIndex) =>
        new(manifestName, platformName, new AssetBundleDownloader(baseUri[uriIndex]), defaultPrioritizationStrategy, streamingAssetsBundleCatalog);

    void OnInitializationComplete(Bundle? bundle, string name, uint version, bool fresh)
    {
        // Nothing lists the manifest itself. So a kept one counts only if this device has fetched it.
        if (fresh && PrimaryManifest == PrimaryManifestType.Remote && bundle is not null) DeviceKeys.Set(FetchedManifest, $"{bundle.Hash:x32}");
        var fetched = bundle is not null && DeviceKeys.Get(FetchedManifest) == $"{bundle.Hash:x32}" ? bundle.Load<BundleManifest>(BundleManifest.AssetName) : null;
        bundle?.Unload(withObjects: false);
        // Without a server, a manifest from before the last update of the program may name bundles that nobody has any more.
        if (!fresh && fetched?.Names.All(listed => IsAtHand(listed, fetched)) == false) fetched = null;
        if (fetched is not null)
        {
            QvPlayerPrefs.SetInt(Utils.Prefs.ManifestKey, (int)version);
            BundleCache.KeepOnly(name, version);
        }
        Manifest = fetched ?? streamingAssetsManifest;
        if (fetched is null) PrimaryManifest = Manifest is null ? PrimaryManifestType.None : PrimaryManifestType.StreamingAssets;
        Initialized = Manifest is not null;
        bundleVersionCachedCache.Clear();
        MapHashedNames();
        if (debugLoggingEnabled) AssetBundleLog.Log($"The manifest is of the kind {PrimaryManifest}.");

        downloadsInProgress.Remove(MANIFEST_DOWNLOAD_IN_PROGRESS_KEY, out var request);
        request!.OnComplete.Raise(fetched is not null, fetched is null ? null : bundle);
    }

    /// <summary>Writes a line for each bundle, with its hash.</summary>
    public static void LogAllAssetBundles(BundleManifest manifest, string filePath) =>
        File.WriteAllLines(filePath, manifest.Names.Select(name => $"{name}:{manifest.Hash(name):x32}"));
}
