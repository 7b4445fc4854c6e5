using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Base of what one kind of room does when it is collected: once by hand, and for good when it is automated.</summary>
/// <remarks>The collect clip calls it, through the level's collect event.</remarks>
public abstract class RoomEffect : Component
{
    protected WorldGeneratorView? worldGeneratorView => field ??= InParents<WorldGeneratorView>();

    protected bool IsAutomated => worldGeneratorView?.IsAutomated == true;

    protected static void PlayResting(IEnumerable<ParticleSystem> systems)
    {
        foreach (var system in systems)
            if (!system.IsPlaying) system.Play();
    }
}
