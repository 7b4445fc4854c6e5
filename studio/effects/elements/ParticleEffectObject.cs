using Engine.Core;
using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Offers the particle systems below it to effects of the controller above. They rest until one takes them over.</summary>
[Unused]
public class ParticleEffectObject : Component
{
    public EffectItem[] compatibleEffects = [];
    public LocalParticleElement particleElement = new();

    protected override void HandleWake()
    {
        particleElement.particleSystems = [.. InChildren<ParticleSystem>()];
        particleElement.SetPlayOnAwake(false);
    }
}
