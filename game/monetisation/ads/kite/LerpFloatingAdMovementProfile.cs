using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>The same flight, but slowing down before each room.</summary>
public class LerpFloatingAdMovementProfile : DefaultFloatingAdMovementProfile
{
    protected override void Move() =>
        moveTarget.Position = Vector3.Lerp(moveTarget.Position, nextPosition, Math.Clamp(config.floatingAdData.MoveSpeed * Clock.Delta, 0, 1));
}
