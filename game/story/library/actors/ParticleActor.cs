using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Starts the particles of a set or a prop.</summary>
[Unused]
public class ParticleActor : Component
{
    [Data] ParticleSystem _particleSystem;

    protected override void HandleFirstFrame() => _particleSystem.Play();
}
