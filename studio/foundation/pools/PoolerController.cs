using Engine.Core;

namespace Bellhaven;

/// <summary>Hands out the objects of a pool and takes them back.</summary>
public class PoolerController : Component
{
    [Data] PoolerModel model;

    /// <summary>Null when all are in use.</summary>
    public SceneObject? SpawnObjectFromPool()
    {
        if (!model.ObjectPool.TryDequeue(out var spawned))
        {
            NerithLog.LogError($"SpawnObjectFromPool called for pool that has no more items pooled: {model.Name}");
            return null;
        }
        spawned.SetActive(true);
        model.SpawnedObjects.Add(spawned);
        return spawned;
    }

    /// <summary>An object that is back already stays where it is: handed out twice, it would serve two users.</summary>
    public void ReturnObjectToPool(SceneObject obj)
    {
        if (model.ObjectPool.Contains(obj)) return;
        model.ObjectPool.Enqueue(obj);
        obj.SetActive(false);
        model.SpawnedObjects.Remove(obj);
    }

    public void ReturnAllToPool()
    {
        for (var i = model.SpawnedObjects.Count - 1; i >= 0; i--)
            if (model.SpawnedObjects[i] is var spawned && spawned != null) ReturnObjectToPool(spawned);
    }

    public List<SceneObject> GetSpawnedObjects() => model.SpawnedObjects;
}
