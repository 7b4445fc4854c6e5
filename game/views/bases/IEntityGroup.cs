using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>What a group or panel is to the code that fills it, whatever its views are.</summary>
public interface IEntityGroup<in T> where T : class, IEntity
{
    SceneObject Object { get; }
    IEnumerator CreateEntityViews(T[] entities, Action<float>? onProgress);
    void CleanupEntityViews();
}
