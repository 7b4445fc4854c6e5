using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Goes back to the pool when its particle system and those below it have died out.</summary>
public class PoolAfterParticleComplete : Poolable
{
    /// <summary>Switches the object off and leaves it where it is.</summary>
    public bool OnlyDeactivate;

    protected override void HandleEnable()
    {
        if (Get<ParticleSystem>() is { } system) StartRoutine(WaitForParticles(system));
    }

    IEnumerator WaitForParticles(ParticleSystem system)
    {
        do yield return Wait.Seconds(0.2);
        while (system.IsAlive());
        if (OnlyDeactivate) Object.SetActive(false);
        else Pool();
    }
}
