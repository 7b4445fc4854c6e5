/*
 * Builds tweens for transforms by handing Tween a getter, a setter and a target. The setters write
 * straight to the transform, so two tweens that run at once on the same value compete, and the
 * later write in a step wins. Most methods take the value to arrive at, while TweenBy and the
 * punches take an amount. TweenLookAt works out its rotation when it is called, from the position
 * at that moment, so it does not follow moves made afterwards, for example by earlier tweens of a
 * sequence.
 */
using System.Numerics;
using Engine.Core;

namespace Engine.Motion;

/// <summary>Tweens of places, turns and sizes.</summary>
public static class TransformTweens
{
    /// <summary>
    /// Writes all three coordinates at each step, so it does not combine with a TweenX or TweenY
    /// that runs on the same transform.
    /// </summary>
    public static Tween TweenPosition(this Transform t, Vector3 end, double seconds) =>
        Tween.To(t, () => t.Position, v => t.Position = v, end, seconds);

    /// <summary>
    /// The setter reads the position afresh and replaces only X. A TweenY with another length or
    /// ease can therefore run beside it, which a position captured once would prevent.
    /// </summary>
    public static Tween TweenX(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.Position.X, v => t.Position = t.Position with { X = v }, end, seconds);

    public static Tween TweenY(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.Position.Y, v => t.Position = t.Position with { Y = v }, end, seconds);

    /// <summary>
    /// The end is a value of LocalPosition, not of Position as in TweenPosition.
    /// </summary>
    public static Tween TweenLocalPosition(this Transform t, Vector3 end, double seconds) =>
        Tween.To(t, () => t.LocalPosition, v => t.LocalPosition = v, end, seconds);

    public static Tween TweenLocalX(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.LocalPosition.X, v => t.LocalPosition = t.LocalPosition with { X = v }, end, seconds);

    public static Tween TweenLocalY(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.LocalPosition.Y, v => t.LocalPosition = t.LocalPosition with { Y = v }, end, seconds);

    public static Tween TweenScale(this Transform t, Vector3 end, double seconds) =>
        Tween.To(t, () => t.LocalScale, v => t.LocalScale = v, end, seconds);

    /// <summary>
    /// Sets all three axes to the same end, even when the present scale is uneven: from (1, 3, 1)
    /// with an end of 2 it arrives at (2, 2, 2).
    /// </summary>
    public static Tween TweenScale(this Transform t, float end, double seconds) => t.TweenScale(new Vector3(end), seconds);

    /// <summary>
    /// Leaves Y and Z as they are at each step, so it can run together with TweenScaleY to squash
    /// one way and stretch the other.
    /// </summary>
    public static Tween TweenScaleX(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.LocalScale.X, v => t.LocalScale = t.LocalScale with { X = v }, end, seconds);

    public static Tween TweenScaleY(this Transform t, float end, double seconds) =>
        Tween.To(t, () => t.LocalScale.Y, v => t.LocalScale = t.LocalScale with { Y = v }, end, seconds);

    /// <summary>Turns the shortest way.</summary>
    public static Tween TweenRotation(this Transform t, Quaternion end, double seconds) =>
        Tween.To(t, () => t.Rotation, v => t.Rotation = v, end, seconds);

    /// <summary>Turns the shortest way.</summary>
    public static Tween TweenLocalRotation(this Transform t, Quaternion end, double seconds) =>
        Tween.To(t, () => t.LocalRotation, v => t.LocalRotation = v, end, seconds);

    /// <summary>Turns through all the degrees given, also several times round.</summary>
    public static Tween TweenLocalAngles(this Transform t, Vector3 end, double seconds) =>
        Tween.To(t, () => t.LocalAngles, v => t.LocalAngles = v, end, seconds);

    /// <summary>Turns its forward direction to a point.</summary>
    public static Tween TweenLookAt(this Transform t, Vector3 point, Vector3 up, double seconds) =>
        t.TweenRotation(Transform.Looking(point - t.Position, up), seconds);

    /// <summary>Moves on by a way; several such moves add up.</summary>
    public static Tween TweenBy(this Transform t, Vector3 way, double seconds) =>
        Tween.Blend(t, () => t.Position, v => t.Position = v, way, seconds);

    /// <summary>
    /// Acts on LocalPosition and writes it whole, so a TweenLocalX at the same time would compete
    /// with it.
    /// </summary>
    public static Tween PunchPosition(this Transform t, Vector3 by, double seconds, int vibrato = 10, float elasticity = 1) =>
        Tween.Punch(t, () => t.LocalPosition, v => t.LocalPosition = v, by, seconds, vibrato, elasticity);

    public static Tween PunchScale(this Transform t, Vector3 by, double seconds, int vibrato = 10, float elasticity = 1) =>
        Tween.Punch(t, () => t.LocalScale, v => t.LocalScale = v, by, seconds, vibrato, elasticity);

    public static Tween TweenAnchoredPosition(this RectTransform t, Vector2 end, double seconds) =>
        Tween.To(t, () => t.AnchoredPosition, v => t.AnchoredPosition = v, end, seconds);

    /// <summary>
    /// Keeps the present Y at each step, so it pairs with TweenAnchoredY but not with
    /// TweenAnchoredPosition, which writes both.
    /// </summary>
    public static Tween TweenAnchoredX(this RectTransform t, float end, double seconds) =>
        Tween.To(t, () => t.AnchoredPosition.X, v => t.AnchoredPosition = t.AnchoredPosition with { X = v }, end, seconds);

    public static Tween TweenAnchoredY(this RectTransform t, float end, double seconds) =>
        Tween.To(t, () => t.AnchoredPosition.Y, v => t.AnchoredPosition = t.AnchoredPosition with { Y = v }, end, seconds);

    public static Tween TweenSize(this RectTransform t, Vector2 end, double seconds) =>
        Tween.To(t, () => t.SizeDelta, v => t.SizeDelta = v, end, seconds);
}
