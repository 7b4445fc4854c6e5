/*
 * Describes one move of the camera for code that carries it out; target, curves and module may be
 * null, and only the arguments can be set.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>How the camera moves during a frame.</summary>
public interface IStorySequenceCameraAnimationData
{
    bool HasTarget { get; }
    ICameraAngleData? TargetCameraAngleData { get; }
    Curve? PanCurve { get; }
    Curve? ZoomCurve { get; }
    Curve? RotCurve { get; }
    float DurationInSeconds { get; }
    ICameraAnimationModuleData? CameraAnimationModuleData { get; }
    ICameraAnimationArgsData CameraAnimationArgsData { get; set; }
}
