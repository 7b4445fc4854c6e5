/*
 * Translates between plain and hashed bundle names through two maps built from the manifest.
 * MapHashedNames rebuilds both when the switch is set and again once a manifest has been chosen,
 * so either may come first. FullName translates only while hashing is on and the manager is
 * initialised, and leaves names that are already full alone.
 */
namespace AssetBundles;

// For a server whose bundles are called "name_hash": callers go on asking for "name".
partial class AssetBundleManager
{
    readonly Dictionary<string, string> unhashedToHashedBundleNameMap = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string> hashedToUnhashedBundleNameMap = new(StringComparer.OrdinalIgnoreCase);
    bool useHash;

    public AssetBundleManager AppendHashToBundleNames(bool appendHash = true)
    {
        useHash = appendHash;
        MapHashedNames();
        return this;
    }

    public string GetHashedBundleName(string bundleName)
    {
        if (unhashedToHashedBundleNameMap.TryGetValue(bundleName, out var hashed)) return hashed;
        Engine.Core.Log.Error($"Unable to find hash for bundle [{bundleName}], this request is likely to fail.");
        return bundleName;
    }

    public string GetUnhashedBundleName(string bundleName) => hashedToUnhashedBundleNameMap.GetValueOrDefault(bundleName, bundleName);

    /// <summary>The manifest's own lists of dependencies hold the full names already.</summary>
    string FullName(string bundleName) =>
        useHash && Initialized && !hashedToUnhashedBundleNameMap.ContainsKey(bundleName) ? GetHashedBundleName(bundleName) : bundleName;

    void MapHashedNames()
    {
        unhashedToHashedBundleNameMap.Clear();
        hashedToUnhashedBundleNameMap.Clear();
        if (!useHash) return;
        foreach (var hashed in Manifest?.Names ?? [])
            if (hashed.LastIndexOf('_') is >= 0 and var end)
            {
                // The last underscore splits the name: "ui_icons_3fa9" is stored under "ui_icons".
                // If two listed names share that front part, the later one wins here.
                unhashedToHashedBundleNameMap[hashed[..end]] = hashed;
                hashedToUnhashedBundleNameMap[hashed] = hashed[..end];
            }
    }
}
