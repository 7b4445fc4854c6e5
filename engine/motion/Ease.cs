/*
 * Turns a share of time into a share of the way. Only the accelerating curves are written out; Out
 * and InOut derive the others by mirroring them.
 */
namespace Engine.Motion;

/// <summary>How a movement gathers and loses speed.</summary>
public enum Ease
{
    /// <summary>
    /// Has no arm in At and falls to the default one, as would a new member added without an arm.
    /// </summary>
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InExpo, OutExpo, InOutExpo,
    /// <summary>Goes a little too far and comes back.</summary>
    OutBack,
}

static class Easing
{
    /// <summary>
    /// Makes OutBack peak at about 1.1, near t = 0.58, before it settles at 1.
    /// </summary>
    const float Overshoot = 1.70158f;

    /// <summary>The share of the way covered after a share of the time.</summary>
    internal static float At(this Ease ease, float t) => ease switch
    {
        Ease.InSine => Sine(t),
        Ease.OutSine => Out(t, Sine),
        Ease.InOutSine => InOut(t, Sine),
        Ease.InQuad => Quad(t),
        Ease.OutQuad => Out(t, Quad),
        Ease.InOutQuad => InOut(t, Quad),
        Ease.InCubic => Cubic(t),
        Ease.OutCubic => Out(t, Cubic),
        Ease.InOutCubic => InOut(t, Cubic),
        Ease.InQuart => Quart(t),
        Ease.OutQuart => Out(t, Quart),
        Ease.InOutQuart => InOut(t, Quart),
        Ease.InExpo => Expo(t),
        Ease.OutExpo => Out(t, Expo),
        Ease.InOutExpo => InOut(t, Expo),
        Ease.OutBack => 1 + (t - 1) * (t - 1) * ((Overshoot + 1) * (t - 1) + Overshoot),
        _ => t,
    };

    static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);
    static float Quad(float t) => t * t;
    static float Cubic(float t) => t * t * t;
    static float Quart(float t) => t * t * t * t;
    /// <summary>
    /// The power alone gives about 0.001 at 0, so the start is pinned to 0; OutExpo thereby ends at
    /// exactly 1.
    /// </summary>
    static float Expo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    static float Out(float t, Func<float, float> rise) => 1 - rise(1 - t);
    /// <summary>
    /// With Quad, 0.25 gives 0.5² / 2 = 0.125 and 0.75 gives 0.875; the halves meet at 0.5.
    /// </summary>
    static float InOut(float t, Func<float, float> rise) => t < 0.5f ? rise(2 * t) / 2 : 1 - rise(2 - 2 * t) / 2;
}
