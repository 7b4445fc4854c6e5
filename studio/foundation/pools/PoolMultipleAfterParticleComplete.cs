using System.Collections;
using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>Gives an effect back as soon as one of its particle systems has died out.</summary>
[Unused]
public class PoolMultipleAfterParticleComplete : Poolable
{
    /// <summary>Switches the object off and leaves it where it is.</summary>
    [Data] bool OnlyDeactivate;

    protected override void HandleEnable() => StartRoutine(WaitForParticles());

    IEnumerator WaitForParticles()
    {
        var systems = InChildren<ParticleSystem>();
        while (true)
        {
            yield return Wait.Seconds(0.2);
            if (!Array.Exists(systems, system => !system.IsAlive())) continue;
            if (OnlyDeactivate) Object.SetActive(false);
            else Pool();
        }
    }
}
