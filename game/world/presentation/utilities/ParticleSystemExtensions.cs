using Engine.Controls;
using Engine.Drawing;

namespace Nerith;

public static class ParticleSystemExtensions
{
    /// <summary>Only where its parent draws particles on a canvas.</summary>
    public static void PlayUI(this ParticleSystem particleSystem)
    {
        if (particleSystem.Object.Parent?.Get<CanvasParticles>() is not { } canvas) return;
        canvas.On = true;
        canvas.Play();
    }
}
