/*
 * NewGoalSequence stops a running bounce and puts the icon back to its resting place and size,
 * then BounceIn lifts it and lets it fall. The order matters: BounceIn takes the place and scale
 * it finds as its goal, so an icon caught in mid-air would come to rest there.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Drops a job's icon into its place, where it bounces once and begins to shine.</summary>
public class NewGoalBadgeAnimateIn : Component
{
    static readonly Vector3 defaultPosition = new(8, 180, 0);

    public Image newGoalRays;
    public Transform iconTransform;
    public float moveDuration = 0.5f, positionAboveStartY = 500, xScaleAmount = 0.5f, yScaleAmount = 1.5f;
    public float punchDuration = 0.4f, returnToDefaultScaleDuration = 0.25f, punchDownScaler = 85;
    public float raysStartValue, raysEndValue = 1, raysFadeDuration = 0.95f;

    Tween? bounce;

    public void NewGoalSequence()
    {
        bounce.KillTween();
        iconTransform.LocalPosition = defaultPosition;
        iconTransform.LocalScale = Vector3.One;
        BounceIn();
    }

    void BounceIn()
    {
        var (place, scale) = (iconTransform.LocalPosition, iconTransform.LocalScale);
        // With the defaults the icon starts at a height of 180 + 500 = 680 and falls back to 180.
        iconTransform.LocalPosition = place + new Vector3(0, positionAboveStartY, 0);
        iconTransform.LocalScale = new(xScaleAmount, yScaleAmount, scale.Z);
        newGoalRays.Alpha = raysStartValue;
        // Punch, scale and rays start together once the fall ends. With the defaults the rays take
        // longest, so the whole lasts 0.5 + 0.95 = 1.45 seconds.
        bounce = new Sequence().Append(iconTransform.TweenLocalPosition(place, moveDuration).Ease(Ease.InQuad))
            .Append(iconTransform.PunchPosition(new(0, -punchDownScaler, 0), punchDuration, vibrato: 4))
            .Join(iconTransform.TweenScale(scale, returnToDefaultScaleDuration))
            .Join(newGoalRays.TweenAlpha(raysEndValue, raysFadeDuration));
    }
}
