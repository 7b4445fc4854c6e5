using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Hears from a <see cref="PoolableWithChildren"/> when their object is taken and given back.</summary>
[Unused]
public abstract class PoolableEvents : Component
{
    public abstract void OnPooled();
    public virtual void OnLoaded() { }
}
