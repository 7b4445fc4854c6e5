using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Follows a point in darts: it turns towards somewhere near it, shoots there, and settles back a little.</summary>
public class FloatingVideoAdOrbDirectionalMotion : Component
{
    /// <summary>How far the aim leads a target that moves, as a share of the radius.</summary>
    const float aimRadiusPositionOffset = 0.3f;
    const float squashAmount = 1.4f, squashAxisTimingOffsetMultiplier = 0.95f;
    const float settleDistanceRadiusRatio = 0.1f;
    const int oneYoyoLoop = 2;

    [Data] Transform vfxObject, moveTarget;
    /// <summary>Seconds of turning before each dart.</summary>
    [Data] float holdPositionDurationMin = 1, holdPositionDurationMax = 1;
    /// <summary>The shortest dart, as a share of the radius. A longer one takes no more time.</summary>
    [Data] float travelAmount = 0.4f;
    /// <summary>World units: a second on the shortest dart, and around the target.</summary>
    [Data] float speed = 0.5f, radius = 0.5f;

    Vector3 vfxStartScale, moveTargetPosition;
    Tween? dart;

    public Vector3 VfxObjectPosition => vfxObject.Position;
    public float Radius => radius;

    /// <param name="moveSpeed">Has no effect.</param>
    public void Configure(float moveSpeed)
    {
        ResetOrb();
        vfxObject.Object.SetActive(true);
        vfxObject.Position = moveTargetPosition = moveTarget.Position;
        BeginOrbDarts();
    }

    public void BeginOrbDarts()
    {
        if (dart is null) DartOrb();
    }

    public void SetMovementEnabled(bool moveEnabled)
    {
        if (moveEnabled) BeginOrbDarts();
        else ResetOrb();
    }

    public void Hide() => vfxObject.Object.SetActive(false);

    protected override void HandleDestroy() => dart?.Kill();

    void ResetOrb()
    {
        dart?.Kill();
        dart = null;
        if (vfxStartScale == Vector3.Zero) vfxStartScale = vfxObject.LocalScale;
        vfxObject.LocalScale = vfxStartScale;
    }

    void DartOrb()
    {
        ResetOrb();
        var (vfxPos, previous) = (vfxObject.Position, moveTargetPosition);
        moveTargetPosition = moveTarget.Position;
        var aimRadiusCenter = moveTargetPosition + Direction(previous, moveTargetPosition) * radius * aimRadiusPositionOffset;
        var hold = RandomSource.Range(holdPositionDurationMin, holdPositionDurationMax);
        var travel = travelAmount * radius;
        var (aimRadius, distanceToMoveTarget) = (radius - travel, Vector3.Distance(vfxPos, aimRadiusCenter));
        var heading = Direction(vfxPos, aimRadiusCenter + new Vector3(RandomSource.InUnitCircle * aimRadius, 0));
        var toPoint = vfxPos + heading * Math.Max(travel, distanceToMoveTarget);
        var (seconds, settle) = (travel / speed, travel * settleDistanceRadiusRatio);
        var squash = seconds * squashAxisTimingOffsetMultiplier;

        dart = new Sequence()
            .Append(vfxObject.TweenLookAt(vfxPos + Vector3.UnitZ, heading, hold))
            .Append(vfxObject.TweenPosition(toPoint, seconds))
            .Join(ThereAndBack(vfxObject.TweenScaleX(vfxStartScale.X / squashAmount, squash / 2)).Delay(seconds - squash))
            .Join(ThereAndBack(vfxObject.TweenScaleY(vfxStartScale.Y * squashAmount, squash / 2)))
            .Append(vfxObject.TweenPosition(toPoint - heading * settle, settle / speed))
            .Ease(Ease.InOutSine)
            .OnComplete(DartOrb);

        static Tween ThereAndBack(Tween tween) => tween.Loops(oneYoyoLoop, Loop.Yoyo).Ease(Ease.InOutSine);
    }

    static Vector3 Direction(Vector3 from, Vector3 to) => Vector3.Distance(from, to) > 1e-5f ? Vector3.Normalize(to - from) : Vector3.Zero;
}
