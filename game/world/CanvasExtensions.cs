using Engine.Controls;
using Engine.Drawing;
using Engine.Motion;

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

public static class TweenExtensions
{
    /// <summary>Leaves the value where it is.</summary>
    public static void KillTween(this Tween? tween)
    {
        if (tween is { IsActive: true }) tween.Kill();
    }
}
