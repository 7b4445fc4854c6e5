using Engine.Core;

namespace AssetBundles;

/// <summary>Asks for one bundle.</summary>
/// <param name="OnComplete">Called exactly once.</param>
public readonly record struct AssetBundleDownloadCommand(string BundleName, Action<bool, Bundle?> OnComplete)
{
    /// <summary>As the manifest lists it; 0 for none.</summary>
    public UInt128 Hash { get; init; }
    /// <summary>The number under which a bundle without a hash is kept; 0 for none.</summary>
    public uint Version { get; init; }
    /// <summary>The bundle goes into the cache and is not opened.</summary>
    public bool DownloadOnly { get; init; }
    /// <summary>The bundle comes from the server whatever the cache holds, and is checked against its hash all the same.</summary>
    public bool BypassCache { get; init; }
}
