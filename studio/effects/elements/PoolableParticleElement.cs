using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Particles from the <see cref="ObjectPool"/>. Their object goes back by itself.</summary>
public class PoolableParticleElement : ParticleElement
{
    public List<PoolableParticleElementOption> elementOptions = [];

    internal Poolable? activePoolableParticle;
    internal PoolableParticleElementOption? currentOption;

    public PoolableItem? poolableParticle => currentOption?.effectElement;

    internal PoolableParticleElement Copy() =>
        new() { elementOptions = elementOptions, currentOption = currentOption, startDelay = startDelay, loop = loop };

    public override void SetDefaultCondition() => currentOption = elementOptions.FirstOrDefault() ?? currentOption;

    public override void CheckCondition<T>(T value) =>
        currentOption = PoolableParticleElementOption.Choose(elementOptions, value) ?? currentOption;

    public override bool StartElement(StartEffectParameters parameters)
    {
        startParameters = parameters;
        if (activePoolableParticle == null)
            activePoolableParticle = poolableParticle?.LoadPrefab(parameters.effect.effectPosition, parameters.transformToFollow,
                parameters.setLocalPos);
        if (activePoolableParticle == null) return IsActive = false;

        activePoolableParticle.onPooledCallback += Forget;
        particleSystems = [.. activePoolableParticle.InChildren<ParticleSystem>()];
        // This copy may have been used before, and its last stop may have ended the loop.
        if (loop) particleSystems.ForEach(static system => system.Loop = true);
        SetPlayOnAwake(true);
        return Begin(parameters);
    }

    public override bool StopElement(StopEffectParameters parameters)
    {
        // The next start takes another copy, which may be of another level of detail.
        activePoolableParticle = null;
        return base.StopElement(parameters);
    }

    /// <summary>A copy that went back to the pool may play for another effect by now.</summary>
    void Forget(Poolable pooled)
    {
        if (particleSystems is [var root, ..] && !ReferenceEquals(root.InParents<Poolable>(), pooled)) return;
        activePoolableParticle = null;
        particleSystems = [];
        if (IsActive && Clock.Scale == 0) Finish();
    }
}
