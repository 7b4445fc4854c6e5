/*
 * Pairs the transform of a place with an icon index, and in the 2D kind adds a z order and a
 * scale.
 */
using System.Numerics;
using Engine.Core;

namespace StorySequence;

/// <summary>A named place of a set where an actor can stand.</summary>
public interface IActorSlot
{
    Transform? Transform { get; }
    int IconIndex { get; }
}

public abstract class ActorSlotBase : IActorSlot
{
    public Transform? transform;
    public int iconIndex = 6;

    public Transform? Transform => transform;
    public int IconIndex => iconIndex;
}

public class ActorSlot2D : ActorSlotBase
{
    public int zOrder;
    public float scaleModifier = 1;

    /// <summary>
    /// The one factor goes to X, Y and Z alike, so 0.5 gives (0.5, 0.5, 0.5).
    /// </summary>
    public Vector3 ScaleModifier => new(scaleModifier);
}

[Unused]
public class ActorSlot3D : ActorSlotBase;
