/*
 * Moves actors and cameras within a set and finds its slots and angles by name. All movement joins
 * one sequence, which is made on the first request and dropped when it completes or is stopped, so
 * HasMovement only asks whether it exists. Completion runs the waiting callback. Init has to run
 * before the lookups, and again when the slot or angle arrays change, because they read
 * dictionaries that it fills.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

public abstract class StorySequenceSetBase : Component, IStorySequenceSet
{
    Rect _bounds;
    Sequence? _moveSequence;
    Action? _moveCompleteCallback;

    /// <summary>Empty until <see cref="CalculateBounds"/>.</summary>
    public virtual Rect Bounds => _bounds;
    public virtual bool HasMovement => _moveSequence is not null;

    public virtual IStorySequenceSet? Instantiate() => this == null ? null : Clone(this);
    public abstract void Init();
    public abstract ICameraAngle? FindCameraAngle(string name);
    public abstract IActorSlot? FindActorSlot(string name);

    public virtual void SetCameraAngle(Camera? camera, ICameraAngleData data)
    {
        if (camera == null) return;
        camera.Transform.Position = data.PositionOffset;
        camera.Transform.Angles = Transform.Angles + data.RotationOffset;
        camera.Size = data.Zoom;
    }

    public virtual void AnimateCamera(Camera camera, IStorySequenceCameraAnimationData animation)
    {
        // Without a target no sequence is made, as even an empty one would count as movement.
        if (animation.TargetCameraAngleData is { } target) GetOrCreateMoveSequence().Join(target.AnimateTo(camera, animation));
    }

    public virtual bool SetActorToSlot(IActor actor, string slotName, string? endSlotName, float moveSeconds, Curve? ease)
    {
        if (FindActorSlot(slotName) is not { } slot) return false;
        actor.ApplySlot(slot, jumpToPosition: true);
        // The actor already stands in the first slot here, so an unknown end slot still counts as
        // success and merely leaves the actor there.
        if (string.IsNullOrEmpty(endSlotName) || FindActorSlot(endSlotName) is not { } end) return true;
        actor.ApplySlot(end, jumpToPosition: false);
        // The tween runs to local position zero, measured from whatever parent the actor has after
        // the second ApplySlot.
        GetOrCreateMoveSequence().Join(actor.Transform.TweenLocalPosition(Vector3.Zero, moveSeconds).Ease(ease));
        return true;
    }

    /// <summary>
    /// Null takes back a waiting callback. If nothing moves at the time, the callback waits for the
    /// next sequence that completes.
    /// </summary>
    public virtual void CallOnNextMovementComplete(Action? callback) => _moveCompleteCallback = callback;

    public virtual void CompleteActorMovementAndCameraAnimation()
    {
        _moveSequence?.Kill();
        // With the field empty, the next request starts a fresh sequence instead of joining a dead
        // one.
        _moveSequence = null;
    }

    public virtual void SetVisible(bool visible) => Object.SetActive(visible);

    /// <summary>
    /// Takes the smallest rectangle around all child renderers: (0, 0) to (2, 1) and (1, -1) to (3,
    /// 4) give (0, -1) to (3, 4). DefaultIfEmpty supplies an empty one where there are no
    /// renderers, since Aggregate throws on an empty sequence.
    /// </summary>
    public void CalculateBounds() => _bounds = InChildren<Renderer>().Select(renderer => renderer.Bounds).DefaultIfEmpty()
        .Aggregate((all, one) => Rect.Between(Vector2.Min(all.Min, one.Min), Vector2.Max(all.Max, one.Max)));

    /// <summary>
    /// Stops the tweens along with the set, so that they do not go on moving things after it is
    /// gone.
    /// </summary>
    protected override void HandleDestroy() => CompleteActorMovementAndCameraAnimation();

    Sequence GetOrCreateMoveSequence() => _moveSequence ??= (Sequence)new Sequence().OnComplete(HandleMovementComplete);

    void HandleMovementComplete()
    {
        // Both fields are emptied before the call, so the callback may start a new movement or
        // leave a new callback without losing it.
        var callback = _moveCompleteCallback;
        _moveSequence = null;
        _moveCompleteCallback = null;
        callback?.Invoke();
    }
}

/// <summary>A set that finds its slots and angles by the names of their objects. Every slot is an angle too.</summary>
public abstract class StorySequenceSetBase<TSlot, TAngle> : StorySequenceSetBase where TSlot : ActorSlotBase where TAngle : CameraAngleBase, new()
{
    public TSlot[] actorSlots = [];
    public TAngle[] cameraAngles = [];

    readonly Dictionary<string, TSlot> slotsByName = [];
    readonly Dictionary<string, TAngle> anglesByName = [];

    public override void Init()
    {
        CreateActorSlotIndex();
        CreateCameraIndex();
    }

    public void CreateActorSlotIndex()
    {
        slotsByName.Clear();
        // Slots without a transform are left out. Where two places share a name, the later one
        // wins.
        foreach (var slot in actorSlots)
            if (slot?.transform is { } place) slotsByName[place.Name] = slot;
    }

    public void CreateCameraIndex()
    {
        anglesByName.Clear();
        // The angles made from slots come after the listed ones, so on a shared name the slot's
        // angle is the one found. A null slot yields an angle without a transform, which the test
        // below drops.
        foreach (var angle in cameraAngles.Concat(actorSlots.Select(slot => new TAngle { transform = slot?.transform })))
            if (angle?.transform is { } place) anglesByName[place.Name] = angle;
    }

    public override ICameraAngle? FindCameraAngle(string name) => anglesByName.GetValueOrDefault(name);
    public override IActorSlot? FindActorSlot(string name) => slotsByName.GetValueOrDefault(name);
}
