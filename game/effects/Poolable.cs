using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Belongs to an object that is used again and again.</summary>
public class Poolable : Component
{
    /// <summary>Gives the object back.</summary>
    public virtual void Pool() => Object.SetActive(false);
}
