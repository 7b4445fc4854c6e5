using Engine.Core;

namespace Nerith;

/// <summary>Goes along to the other side of a mirrored room, but doesn't turn round what stands on it.</summary>
public class KeepUnmirrored : Component
{
    protected override void HandleFirstFrame()
    {
        if (Transform.WorldScale.X < 0) Transform.LocalScale = Transform.LocalScale with { X = -Transform.LocalScale.X };
    }
}
