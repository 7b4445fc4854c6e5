using Engine.Core;

namespace Bellhaven;

/// <summary>Objects that wait to be used, and those in use. Whoever uses the pool fills it.</summary>
public class PoolerModel : Component
{
    public class Pool
    {
        public SceneObject? objectTemplate;
        public int size;
    }

    [Data] Pool pooler = new();
    Queue<SceneObject> objectPool = new();
    List<SceneObject> spawnedObjects = [];

    public Pool Pooler { get => pooler; set => pooler = value; }
    public Queue<SceneObject> ObjectPool { get => objectPool; set => objectPool = value; }
    public List<SceneObject> SpawnedObjects { get => spawnedObjects; set => spawnedObjects = value; }
}
