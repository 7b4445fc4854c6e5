using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Shows the particle systems below it at their place in the canvas.</summary>
public sealed class CanvasParticles : Graphic
{
    readonly List<ParticleSystem> systems = [];
    readonly Predicate<ParticleSystem> isOthers;

    public CanvasParticles()
    {
        TakesInput = false;
        isOthers = s => !ReferenceEquals(s.InParents<CanvasParticles>(), this);
    }

    public void Play()
    {
        foreach (var system in Systems) system.Play(children: false);
    }

    public void Stop()
    {
        foreach (var system in Systems) system.Stop(children: false);
    }

    /// <summary>The systems below this component, without those that belong to another one nearer to them.</summary>
    List<ParticleSystem> Systems
    {
        get
        {
            systems.Clear();
            Object.InChildren(systems);
            systems.RemoveAll(isOthers);
            return systems;
        }
    }

    /// <summary>Without limits: each system is asked for its own.</summary>
    protected override Rect Bounds => new(-1e9f, -1e9f, 2e9f, 2e9f);

    protected override void Paint(Painter painter, Colour colour)
    {
        foreach (var system in Systems)
        {
            painter.Place = system.Transform.LocalToWorld;
            if (system.IsActive && painter.Sees(system.LocalBounds)) system.Paint(painter, colour * system.Colour);
        }
    }
}
