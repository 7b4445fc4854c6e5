using Engine.Core;

namespace Nerith;

/// <summary>Names an asset that lies in a content bundle.</summary>
public class AssetBundleObjectReference<T> where T : EngineObject
{
    public string BundleName = "";
    public string AssetName = "";
}

public class DataAssetAssetReference : AssetBundleObjectReference<DataAsset>;
