using AssetBundles;
using Engine.Audio;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Names an asset that lies in a content bundle.</summary>
public class AssetBundleObjectReference<T> where T : EngineObject
{
    public string BundleName = "";
    /// <summary>The asset's path in the content.</summary>
    public string AssetName = "";

    static AssetLoadingController? Controller => AssetLoadingController.Instance;

    /// <summary>Null unless its bundle is loaded already.</summary>
    public T? LoadAsset() => Controller != null ? Controller.LoadAsset<T>(BundleName, AssetName) : LoadPlain();

    /// <summary>Takes a reference on its bundle. Answers at once with null when that would have to be downloaded first.</summary>
    public void LoadAsset(Action<T?>? onComplete) => Load(onComplete, requireCache: true);

    public void PreloadBundleThenLoadAsset(Action<T?>? onComplete) => Load(onComplete, requireCache: false);

    public void PreloadBundle(Action<bool>? onComplete) => Controller!.PreloadAssetBundle(BundleName, onComplete);

    /// <summary>Gives back the reference that loading took.</summary>
    public void UnloadAsset() => Controller?.UnloadBundle(BundleName, unloadAllLoadedObjects: false, force: false);

    void Load(Action<T?>? onComplete, bool requireCache)
    {
        if (Controller != null) Controller.LoadAsset(BundleName, AssetName, onComplete, requireCache);
        else onComplete?.Invoke(LoadPlain());
    }

    /// <summary>A preview has no bundles: it shows the files as the author has them.</summary>
    T? LoadPlain() => Assets.Load<T>(AssetName);
}

public class DataAssetAssetReference : AssetBundleObjectReference<DataAsset>;

public class SceneObjectAssetReference : AssetBundleObjectReference<SceneObject>;

[Unused]
public class MaterialAssetReference : AssetBundleObjectReference<Material>;

[Unused]
public class Texture2DAssetReference : AssetBundleObjectReference<Texture>;

[Unused]
public class SpriteAssetReference : AssetBundleObjectReference<Sprite>;

public class AudioMixerReference : AssetBundleObjectReference<AudioMixer>;
