using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>The place where a frame plays. It owns all that moves in the frame, and tells when that has come to rest.</summary>
public interface IStorySequenceSet
{
    Rect Bounds { get; }
    Transform Transform { get; }
    string Name { get; }
    bool HasMovement { get; }
    IStorySequenceSet? Instantiate();
    void Init();
    ICameraAngle? FindCameraAngle(string name);
    IActorSlot? FindActorSlot(string name);
    void SetCameraAngle(Camera? camera, ICameraAngleData data);
    void AnimateCamera(Camera camera, IStorySequenceCameraAnimationData animation);
    /// <summary>False when there is no such slot. With an end slot the actor moves on to it.</summary>
    bool SetActorToSlot(IActor actor, string slotName, string? endSlotName, float moveSeconds, Curve? ease);
    /// <summary>Runs once, and replaces one that still waits.</summary>
    void CallOnNextMovementComplete(Action? callback);
    /// <summary>Stops all where it stands. The callback is not run, and waits on.</summary>
    void CompleteActorMovementAndCameraAnimation();
    void SetVisible(bool visible);
}
