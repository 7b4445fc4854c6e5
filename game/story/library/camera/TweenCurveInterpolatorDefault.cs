using Engine.Core;

namespace StorySequence;

public static class TweenCurveInterpolatorDefault
{
    /// <summary>Starts and ends gently.</summary>
    public static Curve Curve { get; } = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>Reaches the goal at half time, and is back at the end.</summary>
    public static Curve Arc { get; } = new(new CurveKey(0, 0), new CurveKey(0.5f, 1), new CurveKey(1, 0));
}
