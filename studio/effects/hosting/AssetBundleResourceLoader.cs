using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Finds banks: among the built-in content first, then in the bundles that lie in the folder "Bundles" of what was shipped.</summary>
/// <remarks>Folders are looked for in lower case: the bank "Effects/UI" is the file "effects/UI".</remarks>
public class AssetBundleResourceLoader : Singleton<AssetBundleResourceLoader>
{
    const string MANIEFST_EXTENSION = "*.manifest";
    const string BundleFolder = "Bundles";

    static Dictionary<string, Bundle>? bundles;

    /// <summary>The bundles by their path in lower case, such as "bundles/audio".</summary>
    public static Dictionary<string, Bundle> Bundles => bundles ??= Exists ? LoadAllBundles() : [];

    [BeforeFirstScene(10)]
    static void Spawn()
    {
        if (Exists) return;
        bundles = null;
        new SceneObject(nameof(AssetBundleResourceLoader)).Add<AssetBundleResourceLoader>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        Scenes.Keep(Object);
        bundles ??= LoadAllBundles();
        AudioManager.PreLoadAllBanks();
    }

    static Dictionary<string, Bundle> LoadAllBundles()
    {
        var start = System.Diagnostics.Stopwatch.GetTimestamp();
        Dictionary<string, Bundle> found = [];
        var folder = Path.Combine(App.ShippedFolder, BundleFolder);
        var manifests = Directory.Exists(folder) ? Directory.GetFiles(folder, MANIEFST_EXTENSION, SearchOption.AllDirectories) : [];
        var paths = manifests.Select(manifest => Path.ChangeExtension(manifest, null))
            .Select(bundle => Path.GetRelativePath(App.ShippedFolder, bundle).Replace('\\', '/'));
        // Templates need their props.
        foreach (var path in paths.OrderBy(path => !path.Contains("props") || path.Contains("prefabs")))
        {
            var file = Path.Combine(App.ShippedFolder, path);
            if (!Path.Exists(file)) continue;
            Log.Info($"Loading Bundle: {file}");
            if (Bundle.Open(file) is { } bundle) found[path.ToLowerInvariant()] = bundle;
        }
        Log.Info($"LoadAllBundles complete in {System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalSeconds} seconds");
        return found;
    }

    public static T? Load<T>(string path) where T : class => !IsReady() ? null
        : LoadBuiltIn<T>(path) ?? LoadBuiltIn<T>(TryFixPath(path))
            ?? LoadFromBundle<T>(path) ?? LoadFromBundle<T>(TryFixPath(path)) ?? LoadFromBundle<T>(TryFixAudioPath(path));

    public static T[] LoadAll<T>(string path) where T : class => IsReady() ? BundleOf(path)?.LoadAll<T>() ?? [] : [];

    internal static T? LoadBuiltIn<T>(string path) where T : class =>
        Assets.Load<T>(Split(path) is ({ Length: > 0 } folder, var name) ? $"{folder.ToLowerInvariant()}/{name}" : path);

    public static T? LoadFromBundle<T>(string path, bool logError = false) where T : class
    {
        var (folder, name) = Split(path);
        return BundleOf(folder)?.Load<T>(name);
    }

    /// <summary>Null when the bundle is not loaded. A bank is a small text: the task is done at once.</summary>
    public static Task<T?>? LoadFromBundleAsnyc<T>(string path, bool logError = false) where T : class =>
        BundleOf(Split(path).Folder) is null ? null : Task.FromResult(LoadFromBundle<T>(path, logError));

    /// <summary>"A/B/c" becomes "A/B/Misc/c".</summary>
    public static string TryFixPath(string path) => $"{Split(path).Folder}/Misc/{Split(path).Name}";

    /// <summary>"Audio/x" becomes "Audio/x/x": a bank in a bundle of its own.</summary>
    public static string TryFixAudioPath(string path) => $"{path}/{Split(path).Name}";

    static Bundle? BundleOf(string folder) => Bundles.GetValueOrDefault($"{BundleFolder}/{folder}".ToLowerInvariant());

    static (string Folder, string Name) Split(string path) =>
        path.LastIndexOf('/') is >= 0 and var slash ? (path[..slash], path[(slash + 1)..]) : ("", path);

    static bool IsReady()
    {
        if (!Exists) QvLog.LogError("Load<T> called before AssetBundleResourceLoader.Instance set.");
        return Exists;
    }
}
