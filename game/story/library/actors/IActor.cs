using System.Numerics;
using Engine.Core;

namespace StorySequence;

/// <summary>A character or a prop on the stage. It belongs to the player that made it.</summary>
public interface IActor
{
    Transform Transform { get; }
    /// <summary>In the world.</summary>
    Rect Bounds { get; }
    /// <summary>The point that bubbles aim at, in the world.</summary>
    Vector3 FocalPoint { get; }
    void PlayAnimations(string[] animationNames, AnimationEndBehavior endBehavior);
    void ApplySlot(IActorSlot slot, bool jumpToPosition);
    /// <summary>Brings the actor onto the stage, as a frame wants it.</summary>
    void ApplyBlocking(IStorySequenceBlockingData blocking);
    /// <summary>For hosts that step the actor by hand.</summary>
    void InternalUpdate(float deltaSeconds);
    void Destroy();
}
