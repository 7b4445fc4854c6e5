/*
 * Reuses effect objects: a load takes an idle copy of the template from its stack, or clones one,
 * and OnLoaded then places it and switches it on; PoolItem pushes it back and OnPooled switches it
 * off. Loads by name first let GetPoolable pick a template from a bank, which is cached once asked
 * for. OnLoaded also sets PrefabRef, which leads a copy back to the right stack, so a copy must be
 * loaded before it is returned. Prewarming fills the stacks ahead of use.
 */
using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Keeps copies that are done with, for each template, and hands them out again.</summary>
public static class ObjectPool
{
    /// <summary>A bank that could not be loaded stands here as null, so that it is tried once.</summary>
    static readonly Dictionary<string, PoolableBank?> poolableBanks = [];
    /// <summary>
    /// Holds idle copies only, keyed by template; one in use is tied to its stack just by its own
    /// PrefabRef.
    /// </summary>
    static readonly Dictionary<Poolable, Stack<Poolable>> pools = [];

    public static bool WarnOnInstantiate { get; set; }

    /// <summary>
    /// Drops the references without destroying the pooled objects, unlike EmptyPool.
    /// </summary>
    [BeforeFirstScene(0)]
    static void Reset()
    {
        poolableBanks.Clear();
        pools.Clear();
        WarnOnInstantiate = false;
    }

    /// <param name="setLocalPos">The position is one in the space of the parent, not of the world.</param>
    public static Poolable? LoadPrefab(
        Poolable? prefab, Vector3 localPosition, Vector3 localScale, Quaternion localRotation, Transform? parent = null,
        bool setLocalPos = false)
    {
        if (prefab == null)
        {
            BECSLog.Failure("Attempted to load NULL prefab");
            return null;
        }
        var pool = GetPool(prefab);
        Poolable? taken = null;
        // A change of scene destroys what lay in the pool.
        while (taken == null && pool.Count > 0) taken = pool.Pop();
        // The loop can also end on a destroyed copy with the stack empty, so the test is made
        // again.
        if (taken == null) taken = Create(prefab, parent);
        taken.OnLoaded(prefab, parent, localPosition, localScale, localRotation, setLocalPos);
        return taken;
    }

    public static Poolable? LoadPrefab(Poolable? prefab, Transform? parent, bool setLocalPos = false) =>
        LoadPrefab(prefab, Vector3.Zero, Vector3.One, Quaternion.Identity, parent, setLocalPos);

    public static Poolable? LoadPrefab(Poolable? prefab, Vector3 localPosition, bool setLocalPos = false) =>
        LoadPrefab(prefab, localPosition, Vector3.One, Quaternion.Identity, null, setLocalPos);

    public static Poolable? LoadPrefab(
        string groupName, string bankName, Vector3 localPosition, Vector3 localScale, Quaternion localRotation,
        Transform? parent = null, bool setLocalPos = false) =>
        LoadPrefab(GetPoolable(groupName, bankName), localPosition, localScale, localRotation, parent, setLocalPos);

    public static Poolable? LoadPrefab(string groupName, string bankName, Transform? parent, bool setLocalPos = false) =>
        LoadPrefab(GetPoolable(groupName, bankName), parent, setLocalPos);

    public static Poolable? LoadPrefab(string groupName, string bankName, Vector3 localPosition, bool setLocalPos = false) =>
        LoadPrefab(GetPoolable(groupName, bankName), localPosition, setLocalPos);

    static Poolable Create(Poolable prefab, Transform? parent)
    {
        if (WarnOnInstantiate) BECSLog.Warning($"Poolable item Instantiated! {prefab.Name}");
        return EngineObject.Clone(prefab, parent?.Object);
    }

    /// <summary>Picks one of the group's templates, in its form for the present level of detail.</summary>
    public static Poolable? GetPoolable(string? groupName, string? bankName)
    {
        // Gives no message here, but LoadPrefab still reports the null template that it receives.
        if (string.IsNullOrEmpty(groupName) || string.IsNullOrEmpty(bankName)) return null;
        if (GetBank(bankName) is not { } bank) BECSLog.Failure($"PoolableBank {bankName} does not exists");
        else if (bank.GetRandomItem(groupName, EffectManager.Instance?.currentSetLOD ?? default) is { } prefab) return prefab;
        else BECSLog.Failure($"{groupName} does not exist in {bankName}");
        return null;
    }

    static PoolableBank? GetBank(string bankName) =>
        poolableBanks.TryGetValue(bankName, out var bank) ? bank : poolableBanks[bankName] = PoolableBank.LoadBank(bankName);

    public static Stack<Poolable> GetPool(Poolable prefab) => pools.GetOrInsertNew(prefab);

    public static void PoolItem(Poolable? item)
    {
        if (item == null) return;
        // Without PrefabRef there is no stack to choose, so the object is destroyed instead of
        // kept.
        if (item.PrefabRef == null)
        {
            BECSLog.Failure($"Prefab not configured for {item.Name}\n"
                + "This occurs when a pooled item was Instantiated instead of being loaded from the object pool");
            EngineObject.Destroy(item.Object);
            return;
        }
        var pool = GetPool(item.PrefabRef);
        if (pool.Contains(item))
        {
            BECSLog.Warning($"ALREADY POOLED {item.Name}");
            return;
        }
        // The push comes before OnPooled runs the item's callback, so a callback that pools the
        // item again meets the check above and cannot add it twice.
        pool.Push(item);
        item.OnPooled();
    }

    public static void EmptyPool()
    {
        // Reaches idle copies only. Those in use live on, and GetPool makes a new stack when they
        // return.
        foreach (var item in pools.Values.SelectMany(static pool => pool)) EngineObject.Destroy(item.Object);
        pools.Clear();
    }

    public static void PrewarmBank(string bankName)
    {
        if (GetBank(bankName) is not { } bank)
        {
            BECSLog.Failure($"PoolableBank {bankName} does not exists. Unable to prewarm");
            return;
        }
        // The count applies to each template, not to the group: two items with templates at three
        // levels each and a count of 5 give 30 copies.
        foreach (var group in bank.groups)
            foreach (var prefab in group.Templates) PrewarmItem(prefab, group.prewarmCount);
    }

    public static void PrewarmItem(Poolable prefab, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Going through LoadPrefab would pop the copy just returned, so an empty stack would
            // end with one copy whatever the count. OnLoaded must precede PoolItem, which needs
            // the PrefabRef that it sets.
            var copy = Create(prefab, null);
            copy.OnLoaded(prefab, null, Vector3.Zero, Vector3.One, Quaternion.Identity);
            PoolItem(copy);
        }
    }
}
