/*
 * Hands Tween.To a getter and setter for one property, with the drawn object or group as target,
 * so the start value is read when movement begins and destruction ends the tween without
 * callbacks.
 */
using Engine.Core;

namespace Engine.Motion;

/// <summary>Tweens of whatever is drawn.</summary>
public static class VisualTweens
{
    public static Tween TweenColour(this IVisual v, Colour end, double seconds) =>
        Tween.To(v, () => v.Colour, c => v.Colour = c, end, seconds);

    /// <summary>
    /// From 1 to 0, an eased share of 0.25 sets 0.75.
    /// </summary>
    public static Tween TweenAlpha(this IVisual v, float end, double seconds) =>
        Tween.To(v, () => v.Alpha, a => v.Alpha = a, end, seconds);

    public static Tween TweenFill(this IVisual v, float end, double seconds) =>
        Tween.To(v, () => v.Fill, f => v.Fill = f, end, seconds);

    public static Tween TweenAlpha(this IAlphaGroup g, float end, double seconds) =>
        Tween.To(g, () => g.Alpha, a => g.Alpha = a, end, seconds);
}
