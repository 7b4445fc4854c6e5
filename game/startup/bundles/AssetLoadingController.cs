using System.Collections;
using Engine.Core;
using QvNet;
using static AssetBundles.AssetBundleManager;
using AssetBundlesResponse = QvNet.Models.AssetBundlesResponse;

namespace AssetBundles;

/// <summary>The game's one way to its content bundles. New players use those that came with the program; all others ask the backend.</summary>
public class AssetLoadingController : PersistentSingleton<AssetLoadingController>
{
    public const string BundledResourcesBundleName = "bundledresources/resources";
    const string DOWNLOAD_ERROR_LOCALISATION_KEY = "UI/GenericPopupPanel/AssetDownload/QvNetErrorBody";
    const int MinStagesCompleteBeforeBundleDownload = 1, CarriedOverPlayer = -1;
    /// <summary>The version of the bundles that came with the program.</summary>
    const string ShippedBundleVersion = "1";

    /// <summary>Without a catalogue, every bundle of the content's plan came with the program.</summary>
    [Data] StreamingAssetsAssetBundlesCatalog? streamingAssetsBundleCatalog;
    [Data] bool LoggingEnabled;

    /// <summary>Raised each time that the controller has become ready.</summary>
    public Action? OnABManagerInitialised;

    Bundle? resourcesBundle;

    public AssetBundleManager assetBundleManager { get; private set; }
    public BundleManifest? Manifest => assetBundleManager.Manifest;
    public bool Initialised { get; private set; }
    /// <summary>Whether the backend was not asked for bundles.</summary>
    public bool OfflineMode { get; private set; }
    public bool ReInitializingFromConnectionChange { get; private set; }
    /// <summary>Whether a batch of downloads is being given up; its further failures are no news.</summary>
    public bool Cancelling { get; private set; }

    public bool HasDownloadedAssetsPreviously =>
        QvPlayerPrefs.GetString(Utils.Prefs.AssetBundleVersion).Length > 0 && Manifest?.Names.All(IsAtHand) == true;

    public bool IsInternetRequiredToPlay => Utils.Stage.HasReachedBundleDownloadStage() || HasDownloadedAssetsPreviously;

    static bool ShouldUseOfflineMode => !QvPlayerPrefs.GetBool(Utils.Prefs.CloudLastLoadedEpisodeNeedsBundles)
        && QvPlayerPrefs.GetInt(Utils.Prefs.LevelCompletedKey) is < MinStagesCompleteBeforeBundleDownload and not CarriedOverPlayer;

    protected override void Initialise()
    {
        base.Initialise();
        if (streamingAssetsBundleCatalog is null) PrepareShippedBundles();
        assetBundleManager = new AssetBundleManager(streamingAssetsBundleCatalog!).DisableDebugLogging(!LoggingEnabled);
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        if (NerithQvNetManager.LastAnswer == NerithQvNetManager.Answer.Unknown) NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
        else OnQvNetInitialised(NerithQvNetManager.QvNetInitialised);
    }

    void PrepareShippedBundles()
    {
        streamingAssetsBundleCatalog = StreamingAssetsAssetBundlesCatalog.Of(BundlePlan.Of(App.ShippedFolder));
        try
        {
            Utility.PackShippedBundles(App.ShippedFolder);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            AssetBundleLog.LogWarning($"What was edited can't be packed, so the bundles stay as they are: {failure.Message}");
        }
    }

    protected override void Deinitialise()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        assetBundleManager.Dispose();
        Initialised = ReInitializingFromConnectionChange = false;
        base.Deinitialise();
    }

    /// <summary>Begins anew with the backend's present answer. Assets that are in use stay alive.</summary>
    public void ReInitialize()
    {
        assetBundleManager.DisposeKeepingAssets();
        Initialised = ReInitializingFromConnectionChange = false;
        Initialise();
    }

    void OnQvNetInitialised(bool success)
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        ReInitializingFromConnectionChange = true;
        OfflineMode = !success || ShouldUseOfflineMode;
        var manager = assetBundleManager;
        if (OfflineMode) manager.SetBaseUri(null).Initialize(Utility.GetPlatformName(), getFreshManifest: false, _ => OnAssetBundlesInitialized(manager));
        else
            QvNetAPI.AssetBundleController.ManifestCustomWithUrls(App.Version, Utility.GetPlatformName(), null, (code, response, error) =>
            {
                if (IsCurrent(manager)) OnQvNetManifestRetrieved(code, response, error);
            });
    }

    /// <summary>Answers may come after a new beginning.</summary>
    bool IsCurrent(AssetBundleManager manager) => this.IsAlive() && manager == assetBundleManager;

    void OnQvNetManifestRetrieved(int code, AssetBundlesResponse? response, ServerError error)
    {
        if (response?.BundleManifest is not { } manifest || !NerithQvNetManager.IsErrorCodeWithinSuccessRange(code))
        {
            AssetBundleLog.LogWarning($"Failed to retrieve AssetBundleManifest from QvNet: {code} : {error.detailedMessage}");
            ReInitializingFromConnectionChange = false;
            if (response is not null && NerithQvNetManager.IsErrorCodeWithinSuccessRange(code)) LoadingScreenManager.Instance!.HandleRetryDownloadPrompt();
            else ShowDownloadFailedPopUp();
            return;
        }
        QvPlayerPrefs.SetString(Utils.Prefs.AssetBundleVersion, $"{manifest.BundleVersion}");
        var manager = assetBundleManager;
        manager.SetBaseUri(GetCustomURIs(response)).Initialize(_ => OnAssetBundlesInitialized(manager));
    }

    /// <summary>Addresses that the backend left empty are not tried.</summary>
    static string?[] GetCustomURIs(AssetBundlesResponse response)
    {
        if (string.IsNullOrEmpty(response.FullUrl)) AssetBundleLog.LogError("[Asset Bundles] Initialising Asset Bundles with base URI that is null or empty");
        return [.. new[] { response.FullUrl, response.SecondaryFullUrl, response.TertiaryFullUrl }.Where(uri => !string.IsNullOrEmpty(uri)).DefaultIfEmpty()];
    }

    void ShowDownloadFailedPopUp() =>
        LoadingScreenManager.Instance!.ShowPopupDuringLoading(LoadingPrompts.Download(DOWNLOAD_ERROR_LOCALISATION_KEY), HandleDownloadErrorPopupClosed);

    /// <summary>Those who need the bundles wait for this controller, and go on when it is ready.</summary>
    void HandleDownloadErrorPopupClosed() => ReInitialize();

    void OnAssetBundlesInitialized(AssetBundleManager manager)
    {
        if (IsCurrent(manager)) InitialiseBundledResources(manager);
    }

    void InitialiseBundledResources(AssetBundleManager manager) => LoadAssetBundle(BundledResourcesBundleName, (_, bundle) =>
    {
        if (IsCurrent(manager)) OnResourcesBundleLoaded(bundle);
    });

    void OnResourcesBundleLoaded(Bundle? bundle)
    {
        resourcesBundle = bundle;
        if (bundle is null) AssetBundleLog.LogError("[Asset Bundle] Failed to load asset bundled resources. Check the bundle exists");
        else UpdateLocalisationBundle();
        Initialised = true;
        ReInitializingFromConnectionChange = false;
        OnABManagerInitialised.Raise();
    }

    /// <summary>The bundle of resources did not come at the beginning, and only a new beginning brings it.</summary>
    public bool LacksResources => Initialised && resourcesBundle is null;

    /// <summary>The bundle's texts take the place of those that came with the program.</summary>
    public void UpdateLocalisationBundle()
    {
        if (resourcesBundle?.LoadAll<TermTable>() is { Length: > 0 } tables) Terms.Prefer(tables);
        else AssetBundleLog.LogError("There are no tables of texts. The resources bundle may be missing from the downloaded bundles.");
    }

    /// <summary>A player who has all bundles from the program itself has nothing left to download.</summary>
    public static void NoteShippedBundles()
    {
        if (QvPlayerPrefs.GetString(Utils.Prefs.AssetBundleVersion).Length == 0) QvPlayerPrefs.SetString(Utils.Prefs.AssetBundleVersion, ShippedBundleVersion);
    }

    public void SetCancelling(bool cancelling)
    {
        Cancelling = cancelling;
        if (cancelling) assetBundleManager.SkipAllCurrentDownloads();
    }

    public bool IsBundleAndAllDependenciesCached(string bundle)
    {
        if (!assetBundleManager.IsVersionCached(bundle)) return false;
        if (MissingDependency(bundle) is not { } missing) return true;
        if (!assetBundleManager.ClearBundleFixInProgress) AssetBundleLog.LogError($"Dependency [{missing}] for asset bundle [{bundle}] is not version cached.");
        return false;
    }

    /// <summary>The same question where a no is nothing amiss: before a download.</summary>
    public bool IsAtHand(string bundle) => assetBundleManager.IsVersionCached(bundle) && MissingDependency(bundle) is null;

    string? MissingDependency(string bundle) => Manifest!.AllDependencies(bundle).FirstOrDefault(name => !assetBundleManager.IsVersionCached(name));

    /// <summary>Brings a bundle into the cache, without its dependencies.</summary>
    public void PreloadAssetBundle(string name, Action<bool>? onComplete)
    {
        if (assetBundleManager.IsVersionCached(name))
        {
            onComplete?.Invoke(true);
            return;
        }
        LoadAssetBundle(name, (success, _) =>
        {
            if (!success && !Cancelling) AssetBundleLog.LogWarning($"[Asset Bundle] Failed to preload AssetBundle: {name}");
            onComplete?.Invoke(success);
        }, DownloadSettings.DownloadOnly, downloadDependencies: false);
    }

    public void LoadAssetBundle(string name, Action<bool, Bundle?>? onComplete,
        DownloadSettings downloadSettings = DownloadSettings.DownloadOrUseCache, bool downloadDependencies = true) =>
        assetBundleManager.GetBundle(name, onComplete, null, downloadSettings, downloadDependencies);

    /// <summary>Null unless it is loaded.</summary>
    public Bundle? LoadAssetBundle(string name) => assetBundleManager.GetBundleSynchronously(name);

    public void UnloadBundle(string name, bool unloadAllLoadedObjects, bool force) => assetBundleManager.UnloadBundle(name, unloadAllLoadedObjects, force);

    /// <summary>Loads an asset from a bundle that is loaded already. Takes no reference.</summary>
    public T? LoadAsset<T>(string bundleName, string assetName) where T : class
    {
        if (!IsBundleAndAllDependenciesCached(bundleName)) return null;
        if (LoadAssetBundle(bundleName) is { } bundle) return bundle.Load<T>(assetName);
        AssetBundleLog.LogError($"No Bundle found trying to load asset {assetName}");
        return null;
    }

    /// <summary>Takes a reference on the bundle, and answers in a later frame.</summary>
    /// <param name="requireCache">Answers at once with null where a download would be needed.</param>
    public void LoadAsset<T>(string bundleName, string assetName, Action<T?>? onComplete, bool requireCache = true) where T : class
    {
        if (requireCache && !IsBundleAndAllDependenciesCached(bundleName)) onComplete?.Invoke(null);
        else
            LoadAssetBundle(bundleName, (_, bundle) =>
            {
                if (bundle is null) onComplete?.Invoke(null);
                else StartRoutine(TakeAsset(bundle));
            });

        IEnumerator TakeAsset(Bundle bundle)
        {
            yield return null;
            var asset = bundle.Load<T>(assetName);
            if (asset is null) AssetBundleLog.LogError($"Failed to load Asset {assetName} from Bundle {bundle.Name}");
            onComplete?.Invoke(asset);
        }
    }

    public static T? LoadFromBundledResources<T>(string assetName) where T : class => Instance?.resourcesBundle?.Load<T>(assetName);

    public static T[]? LoadAllFromBundledResources<T>() where T : class
    {
        if (Instance?.resourcesBundle is { } bundle) return bundle.LoadAll<T>();
        AssetBundleLog.LogError("[Asset Bundle] Attempting to load from bundled resources before its initialised");
        return null;
    }
}
