/*
 * Extends loading and pooling by passing both on to the components in children, which FindChildren
 * collects, inactive ones included.
 */
using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Tells components below it when it is taken and given back.</summary>
[Unused]
public class PoolableWithChildren : Poolable
{
    public PoolableEvents[] children = [];

    public void FindChildren() => children = InChildren<PoolableEvents>(inactive: true);

    public override void OnLoaded(
        Poolable prefab, Transform? parent, Vector3 localPosition, Vector3 localScale, Quaternion localRotation, bool setLocalPos = false)
    {
        // The base goes first, so children find the object already placed and switched on.
        base.OnLoaded(prefab, parent, localPosition, localScale, localRotation, setLocalPos);
        foreach (var child in children) child.OnLoaded();
    }

    public override void OnPooled()
    {
        // By the time children hear of it, the object is detached and switched off.
        base.OnPooled();
        foreach (var child in children) child.OnPooled();
    }
}
