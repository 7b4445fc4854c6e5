/*
 * Wraps a scene component as an actor and does the placing that its subclasses share. CopyOf makes
 * the component from a template, a subclass's ApplyBlocking calls Enter to place and show it, and
 * ApplySlot can hang it below a slot. Subclasses say how the drawing order is set, through
 * SetSortOrder.
 */
using System.Numerics;
using Engine.Core;

namespace StorySequence;

/// <summary>How every kind of actor takes its place.</summary>
public abstract class ActorBase(Component instance) : IActor
{
    public Transform Transform => instance.Transform;
    public abstract Rect Bounds { get; }
    public abstract Vector3 FocalPoint { get; }

    public abstract void PlayAnimations(string[] animationNames, AnimationEndBehavior endBehavior);
    public abstract void ApplyBlocking(IStorySequenceBlockingData blocking);
    public abstract void InternalUpdate(float deltaSeconds);
    protected abstract void SetSortOrder(int order);

    public void ApplySlot(IActorSlot slot, bool jumpToPosition)
    {
        // Without a jump the actor keeps its place in the world under its new parent; with one it
        // lands on the slot's origin at scale 1.
        instance.Object.SetParent(slot.Transform?.Object, keepWorld: !jumpToPosition);
        if (jumpToPosition) (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        if (slot is not ActorSlot2D flat) return;
        // Comes after the jump's reset, as the slot's scale must replace the 1 set there.
        Transform.LocalScale = flat.ScaleModifier;
        SetSortOrder(flat.zOrder);
    }

    public void Destroy()
    {
        if (instance == null) return;
        // The next story may begin within this frame.
        instance.Object.SetActive(false);
        EngineObject.Destroy(instance.Object);
    }

    protected void Enter(IStorySequenceBlockingData blocking)
    {
        Transform.Position = blocking.Pos;
        Transform.LocalScale = new(blocking.Scale);
        Transform.LocalAngles = new(0, 0, blocking.Rotation);
        SetSortOrder(blocking.SortOrder);
        // Activated last, so that whatever runs on activation finds the new place, scale and
        // order.
        instance.Object.SetActive(true);
    }

    /// <summary>A copy of a template at the origin.</summary>
    internal static T CopyOf<T>(T template, string name) where T : Component
    {
        var copy = EngineObject.Clone(template);
        // An asset named "Guard_ActorAsset" gives an object named "Guard".
        copy.Name = name.Replace("_ActorAsset", "");
        (copy.Transform.Position, copy.Transform.Rotation, copy.Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        return copy;
    }
}
