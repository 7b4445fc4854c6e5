using System.Collections;
using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Belongs to an object that is used again and again; see <see cref="ObjectPool"/>.</summary>
public class Poolable : Component
{
    /// <summary>Runs once, at the next return.</summary>
    public Action<Poolable>? onPooledCallback;

    EffectManager.EffectLOD lod;

    /// <summary>The template that it was taken for.</summary>
    public Poolable? PrefabRef { get; set; }
    /// <summary>The level of detail that it was taken for.</summary>
    public EffectManager.EffectLOD LOD { get => lod; set => lod = value; }

    /// <summary>Gives the object back.</summary>
    public virtual void Pool() => ObjectPool.PoolItem(this);

    /// <param name="time">Seconds of game time.</param>
    public void PoolDelayed(float time)
    {
        StartRoutine(Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(time);
            Pool();
        }
    }

    public virtual void OnLoaded(
        Poolable prefab, Transform? parent, Vector3 localPosition, Vector3 localScale, Quaternion localRotation, bool setLocalPos = false)
    {
        PrefabRef = prefab;
        LOD = prefab.LOD;
        Object.SetParent(parent?.Object);
        if (setLocalPos && parent != null) Transform.LocalPosition = localPosition;
        else Transform.Position = localPosition;
        (Transform.LocalScale, Transform.LocalRotation) = (localScale, localRotation);
        Object.SetActive(true);
    }

    public virtual void OnPooled()
    {
        var callback = onPooledCallback;
        onPooledCallback = null;
        callback?.Invoke(this);
        Object.SetParent(null);
        Object.SetActive(false);
    }
}
