using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>Turns its object steadily.</summary>
public class SimpleRotator : Component
{
    /// <summary>Degrees a second about x, y and z.</summary>
    [Data] Vector3 rotationSpeed;

    protected override void HandleFrame() => Transform.LocalAngles += rotationSpeed * Clock.Delta;
}
