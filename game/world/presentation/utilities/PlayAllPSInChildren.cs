using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Starts all particles on and below its object whenever that is switched on.</summary>
[Unused]
public class PlayAllPSInChildren : Component
{
    [Data] bool isUIParticle = true;

    protected override void HandleEnable()
    {
        foreach (var ps in InChildren<ParticleSystem>())
            if (isUIParticle) ps.PlayUI();
            else ps.Play();
    }
}
