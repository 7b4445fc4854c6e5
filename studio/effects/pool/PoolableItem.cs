/*
 * Keeps a bank name and a group name as data and has ObjectPool pick and place a copy, at unit
 * scale and without rotation unless the caller gives them.
 */
using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Names a group of a <see cref="PoolableBank"/>.</summary>
public class PoolableItem
{
    public string bankName = "";
    public string groupName = "";

    public bool HasPoolable => !string.IsNullOrEmpty(bankName) && !string.IsNullOrEmpty(groupName);

    public Poolable? LoadPrefab(Vector3 position, Transform? parent = null, bool setLocalPos = false) =>
        LoadPrefab(position, Vector3.One, Quaternion.Identity, parent, setLocalPos);

    /// <summary>
    /// An item with either name empty returns null before it reaches the pool, so no failure is
    /// logged.
    /// </summary>
    public Poolable? LoadPrefab(
        Vector3 localPosition, Vector3 localScale, Quaternion localRotation, Transform? parent = null, bool setLocalPos = false) =>
        HasPoolable ? ObjectPool.LoadPrefab(groupName, bankName, localPosition, localScale, localRotation, parent, setLocalPos) : null;
}
