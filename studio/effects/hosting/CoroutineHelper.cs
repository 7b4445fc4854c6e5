using System.Collections;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Carries the routines of effects and services. Made when first used; no scene change ends it.</summary>
public class CoroutineHelper : Component
{
    static CoroutineHelper? _instance;

    public static CoroutineHelper Instance
    {
        get
        {
            if (_instance != null) return _instance;
            var host = new SceneObject(nameof(CoroutineHelper));
            Scenes.Keep(host);
            return _instance = host.Add<CoroutineHelper>();
        }
    }

    public static IEnumerator WaitForRealSeconds(float time)
    {
        var end = Clock.RealNow + time;
        while (Clock.RealNow <= end) yield return null;
    }
}
