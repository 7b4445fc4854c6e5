using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Particles rise, all at once by hand and one after another when automated; a light flares, or stays on.</summary>
public class DrovamarEffects : RoomEffect
{
    const float minimumAutomatedRandomTime = 0.1f, maximumAutomatedRandomTime = 5.8f;
    const float minimumManualRandomTime = 0, maximumManualRandomTime = 0.25f;
    const float hutFadeTime = 2;

    [Data] ParticleSystem[] particleSystems = [];
    /// <summary>Those of the particle systems that begin late.</summary>
    [Data] ParticleSystem[] seaweedParticleSystems = [];
    [Data] SpriteRenderer hutLight;
    [Data] ParticleSystem hutLightTemp;

    protected override void HandleWake()
    {
        foreach (var system in seaweedParticleSystems) system.DelayMultiplier = 0;
    }

    public void DrovamarOnCollect()
    {
        foreach (var system in seaweedParticleSystems)
            system.DelayMultiplier = IsAutomated
                ? RandomSource.Range(minimumAutomatedRandomTime, maximumAutomatedRandomTime)
                : RandomSource.Range(minimumManualRandomTime, maximumManualRandomTime);
        PlayResting(particleSystems);
        if (!IsAutomated) hutLightTemp.Play();
        else if (hutLight.Alpha < 1) hutLight.TweenAlpha(1, hutFadeTime);
    }
}
