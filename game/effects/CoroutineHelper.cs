using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Carries the routines of effects and services. Made when first used; no scene change ends it.</summary>
public class CoroutineHelper : Component
{
    static CoroutineHelper? instance;

    public static CoroutineHelper Instance
    {
        get
        {
            if (instance != null) return instance;
            var host = new SceneObject(nameof(CoroutineHelper));
            Scenes.Keep(host);
            return instance = host.Add<CoroutineHelper>();
        }
    }
}
