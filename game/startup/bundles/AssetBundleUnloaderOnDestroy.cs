using Engine.Core;

namespace AssetBundles;

/// <summary>Gives back one reference on a bundle when its object goes.</summary>
public class AssetBundleUnloaderOnDestroy : Component
{
    public string AssetBundleName = "";

    public void Setup(string assetBundleName) => AssetBundleName = assetBundleName;

    protected override void HandleDestroy()
    {
        if (!string.IsNullOrWhiteSpace(AssetBundleName))
            AssetLoadingController.Instance?.UnloadBundle(AssetBundleName, unloadAllLoadedObjects: false, force: false);
    }
}
