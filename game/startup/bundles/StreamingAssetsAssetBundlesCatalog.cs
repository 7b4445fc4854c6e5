using Engine.Core;

namespace AssetBundles;

/// <summary>The names of the bundles that came with the program.</summary>
public class StreamingAssetsAssetBundlesCatalog : DataAsset
{
    public List<string> assetBundlesInStreamingAssets_GeneratedList = [];

    HashSet<string>? _assetBundlesInStreamingAssets;

    public HashSet<string> AssetBundlesInStreamingAssets => _assetBundlesInStreamingAssets ??= [.. assetBundlesInStreamingAssets_GeneratedList];

    /// <summary>Names all bundles that the content's plan lists.</summary>
    public static StreamingAssetsAssetBundlesCatalog Of(BundlePlan? plan) =>
        new() { assetBundlesInStreamingAssets_GeneratedList = [.. plan?.bundles.Select(bundle => bundle.name) ?? []] };
}
