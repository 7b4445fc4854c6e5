using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>A group or panel as the one who fills it sees it, whatever its views are.</summary>
public interface IEntityGroup<in T> where T : class, IEntity
{
    SceneObject Object { get; }
    IEnumerator CreateEntityViews(T[] entities, Action<float>? onProgress);
    void CleanupEntityViews();
}
