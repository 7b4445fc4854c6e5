/*
 * Creates scene objects on demand and reports success as a bool, handing out what was made. The
 * script route builds an object named after the component's type and adds that component; the
 * prefab route loads a template by name and clones it. The shorter overloads only discard the
 * reference.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Core;

namespace Bellhaven;

static partial class Utils
{
    /// <summary>Makes scene objects that no scene file holds.</summary>
    public static class AutoInstantiate
    {
        public static bool FromScript<T>(bool dontDestroyOnLoad = true) where T : Component, new() => FromScript<T>(out _, dontDestroyOnLoad);

        /// <summary>The component has woken when this returns.</summary>
        public static bool FromScript<T>([NotNullWhen(true)] out T? scriptReference, bool dontDestroyOnLoad = true) where T : Component, new()
        {
            var made = new SceneObject(typeof(T).FullName!);
            if (dontDestroyOnLoad) Scenes.Keep(made);
            scriptReference = made.Add<T>();
            if (scriptReference != null) return true;
            NerithLog.LogError($"AutoInstantiate Script: {made.Name} failed");
            return false;
        }

        public static bool FromPrefab(string prefabName) => FromPrefab(out _, prefabName);

        public static bool FromPrefab([NotNullWhen(true)] out SceneObject? sceneObject, string prefabName)
        {
            // A null or empty name never reaches Assets.Load. It gives null, as does a name for
            // which nothing loads, and this method logs neither.
            sceneObject = string.IsNullOrEmpty(prefabName) || Assets.Load<SceneObject>(prefabName) is not { } template ? null : EngineObject.Clone(template);
            return sceneObject is not null;
        }
    }
}
