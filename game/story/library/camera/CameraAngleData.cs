/*
 * Stores a camera angle and builds the tween that takes a camera there. AnimateTo joins pan, zoom,
 * blur and turn into one sequence, so that they run side by side.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

public class CameraAngleData : ICameraAngleData
{
    public const string BlurRadius = "_Radius";

    [Data] string? _cameraAngleName;
    [Data] Vector3 _positionOffset, _rotationOffset;
    [Data] float _zoom, _blur;
    [Data] Material? _blurMaterial;

    public string? CameraAngleName { get => _cameraAngleName; set => _cameraAngleName = value; }
    public Vector3 PositionOffset { get => _positionOffset; set => _positionOffset = value; }
    public Vector3 RotationOffset { get => _rotationOffset; set => _rotationOffset = value; }
    public float Zoom { get => _zoom; set => _zoom = value; }
    public float Blur { get => _blur; set => _blur = value; }

    public Tween AnimateTo(Camera camera, IStorySequenceCameraAnimationData animation)
    {
        // An animation without a target of its own moves to this angle.
        var (target, seconds) = (animation.TargetCameraAngleData ?? this, animation.DurationInSeconds);
        // The offset serves as the place to arrive at: from x 1 to an offset of 4, the camera
        // moves by 3.
        var move = CameraMoves.PanAndZoom(camera, animation, target.PositionOffset, target.Zoom);
        // The amount comes from the target, but the material is this angle's own; without one
        // there is no blur tween.
        if (_blurMaterial != null) move.Join(_blurMaterial.TweenFloat(BlurRadius, target.Blur, seconds).Ease(CameraMoves.PanEase(animation)));
        return move.Join(CameraMoves.Turn(camera, animation, target.RotationOffset).CreateTween(seconds));
    }
}
