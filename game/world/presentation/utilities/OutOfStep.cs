using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Gives the animator beside it a pace and a start of its own, so that neighbours don't move as one.</summary>
public class OutOfStep : Component
{
    protected override void HandleEnable()
    {
        var animator = Get<Animator>()!;
        animator.Speed = RandomSource.Range(0.85f, 1.15f);
        animator.Update(RandomSource.Range(0f, 10f));
    }
}
