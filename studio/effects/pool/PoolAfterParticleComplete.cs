using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Goes back to the pool when its particle system and those below it have died out.</summary>
public class PoolAfterParticleComplete : Poolable
{
    /// <summary>Switches the object off and leaves it where it is.</summary>
    public bool OnlyDeactivate;

    bool wasCutShort;

    protected override void HandleEnable()
    {
        // This effect went out of sight with its panel, and must not burst again when the panel returns.
        if (wasCutShort && PrefabRef != null && !OnlyDeactivate && Get<ParticleSystem>() is { Loop: false }) Pool();
        else if (Get<ParticleSystem>() is { } system) StartRoutine(WaitForParticles(system));
        wasCutShort = false;
    }

    protected override void HandleDisable() => wasCutShort = Object.Active;

    IEnumerator WaitForParticles(ParticleSystem system)
    {
        // Particles on a canvas go on while a panel stops time.
        do yield return Wait.RealSeconds(0.2);
        while (system.IsAlive());
        if (OnlyDeactivate) Object.SetActive(false);
        else Pool();
    }
}
