using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>The pieces that all moves of a camera have in common.</summary>
static class CameraMoves
{
    public static Curve PanEase(IStorySequenceCameraAnimationData animation) => animation.PanCurve ?? TweenCurveInterpolatorDefault.Curve;

    public static Sequence PanAndZoom(Camera camera, IStorySequenceCameraAnimationData animation, Vector3 position, float size)
    {
        var (seconds, ease) = (animation.DurationInSeconds, PanEase(animation));
        // The camera moves by a way and not to a place, so that a module's move adds to it.
        var move = new Sequence().Join(camera.Transform.TweenBy(position - camera.Transform.Position, seconds).Ease(ease));
        if (animation.CameraAnimationModuleData?.Instantiate().InitializeTween(camera, animation) is { } extra) move.Join(extra);
        return move.Join(camera.TweenSize(size, seconds).Ease(ease));
    }

    public static TweenCurveInterpolatorQuaternion Turn(Camera camera, IStorySequenceCameraAnimationData animation, Vector3 angles) =>
        new(camera.Transform.Rotation, Transform.FromAngles(angles), rotation => camera.Transform.Rotation = rotation,
            animation.RotCurve ?? TweenCurveInterpolatorDefault.Curve);
}
