using Engine.Controls;
using Engine.Drawing;

namespace Nerith;

public static class ParticleSystemExtensions
{
    /// <summary>Plays the particles only where their parent draws them on a canvas.</summary>
    public static void PlayUI(this ParticleSystem particleSystem)
    {
        if (particleSystem.Object.Parent?.Get<CanvasParticles>() is not { } canvas) return;
        canvas.On = true;
        canvas.Play();
    }
}
