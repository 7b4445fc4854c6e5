using Engine.Core;
using Platform;

namespace AssetBundles;

/// <summary>Knows the place of the bundles that come with the program, and packs them.</summary>
public static class Utility
{
    public const string AssetBundlesOutputPath = BundlePlan.OutputFolder;

    /// <summary>The platform's name, which is also that of the manifest's own bundle.</summary>
    public static string GetPlatformName() => DeviceFacts.PlatformName;

    public static string ShippedBundlePath(string contentFolder, string platformName) => $"{contentFolder}/{AssetBundlesOutputPath}/{platformName}/";

    /// <summary>Packs anew what was edited. The build does it, and so does each start: an author edits a file and plays.</summary>
    public static void PackShippedBundles(string contentFolder) =>
        BundlePlan.Of(contentFolder)?.Pack(contentFolder, ShippedBundlePath(contentFolder, GetPlatformName()), GetPlatformName());
}
