// Early form.
using Engine.Core;

namespace Nerith;

/// <summary>
/// Loads the scene object named by AssetName directly through Assets; the result may be null.
/// </summary>
public class SceneObjectAssetReference : AssetBundleObjectReference<SceneObject>
{
    public SceneObject? LoadAsset() => Assets.Load<SceneObject>(AssetName);
}
