/*
 * Brings a camera to an angle of a set, at once with ApplyTo or over time with AnimateTo. Both add
 * the frame's offsets to the position and angles of the transform, and take the zoom as the
 * camera's size. AnimateTo starts from the pan and joins turn and zoom to it, so that they run
 * side by side.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>A named place of a set from which a frame's offsets count.</summary>
public interface ICameraAngle
{
    Transform? Transform { get; }
    int IconIndex { get; }
    void ApplyTo(Camera camera, ICameraAngleData data);
    Tween AnimateTo(Camera camera, IStorySequenceCameraAnimationData animation);
}

public abstract class CameraAngleBase : ICameraAngle
{
    public Transform? transform;
    public int iconIndex = 4;

    TweenCurveInterpolatorQuaternion? _rotationInterpolator;
    TweenCurveInterpolatorFloat? _zoomInterpolator;

    public Transform? Transform => transform;
    public int IconIndex => iconIndex;

    /// <summary>
    /// Without a transform the base is zero, and the frame's offsets then count from the origin.
    /// </summary>
    Vector3 Position => transform?.Position ?? default;
    Vector3 Angles => transform?.Angles ?? default;

    public void ApplyTo(Camera camera, ICameraAngleData data)
    {
        camera.Transform.Position = Position + data.PositionOffset;
        camera.Transform.Angles = Angles + data.RotationOffset;
        camera.Size = data.Zoom;
    }

    public Tween AnimateTo(Camera camera, IStorySequenceCameraAnimationData animation)
    {
        // An empty sequence instead of null lets the caller join the result without a check.
        if (animation.TargetCameraAngleData is not { } target) return new Sequence();
        var move = CameraMoves.PanAndZoom(camera, animation, Position + target.PositionOffset, target.Zoom);
        // The length is squared, so 1e-10 stands for an offset of 0.00001. Below that no turn is
        // joined.
        if (target.RotationOffset.LengthSquared() >= 1e-10f)
        {
            _rotationInterpolator = CameraMoves.Turn(camera, animation, Angles + target.RotationOffset);
            move.Join(_rotationInterpolator.CreateTween(animation.DurationInSeconds));
        }
        if (camera.Size == target.Zoom) return move;
        // The starting size is read here, when the tween is built, and not when it begins to play.
        _zoomInterpolator = new(camera.Size, target.Zoom, size => camera.Size = size, animation.ZoomCurve ?? TweenCurveInterpolatorDefault.Curve);
        return move.Join(_zoomInterpolator.CreateTween(animation.DurationInSeconds));
    }
}

public class CameraAngle2D : CameraAngleBase;

/// <summary>Cameras have no perspective, so its zoom is a size as well.</summary>
[Unused]
public class CameraAngle3D : CameraAngleBase;
