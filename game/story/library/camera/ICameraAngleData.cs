using System.Numerics;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>A place of the camera: a frame puts it there, or leads it there.</summary>
public interface ICameraAngleData
{
    /// <summary>An angle without a name is no target of a move.</summary>
    string? CameraAngleName { get; }
    Vector3 PositionOffset { get; }
    Vector3 RotationOffset { get; }
    /// <summary>Half the height that the camera sees.</summary>
    float Zoom { get; }
    float Blur { get; }
    Tween AnimateTo(Camera camera, IStorySequenceCameraAnimationData animation);
}
