/*
 * Drives a value by tweening a plain progress from 0 to 1 and sending each step through a curve.
 * CreateTween starts the run, Set turns progress into a value and hands it to the setter, and the
 * subclasses supply the blend for their type.
 */
using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>Leads a value from a start to an end along a curve, which may overshoot both.</summary>
public abstract class TweenCurveInterpolatorBase<T>(T start, T end, Action<T> setter, Curve curve)
{
    readonly T _start = start, _end = end;
    readonly Action<T> _setter = setter;
    readonly Curve _curve = curve;
    float _value;
    Tween? _currentTween;

    public Tween CreateTween(float seconds)
    {
        // One interpolator has one run at a time; two tweens would both write to the same progress
        // and setter.
        _currentTween?.Kill();
        _value = 0;
        return _currentTween = Tween.To(this, Get, Set, 1, seconds).OnComplete(() => _currentTween = null);
    }

    public float Get() => _value;

    public void Set(float progress)
    {
        _value = progress;
        _setter(Interpolate(_start, _end, _curve.At(progress)));
    }

    protected abstract T Interpolate(T start, T end, float x);
}

public class TweenCurveInterpolatorFloat(float start, float end, Action<float> setter, Curve curve)
    : TweenCurveInterpolatorBase<float>(start, end, setter, curve)
{
    /// <summary>
    /// The factor isn't clamped: from 2 to 4, a curve value of 1.5 gives 2 + 2 * 1.5 = 5.
    /// </summary>
    protected override float Interpolate(float start, float end, float x) => start + (end - start) * x;
}

[Unused]
public class TweenCurveInterpolatorVector3(Vector3 start, Vector3 end, Action<Vector3> setter, Curve curve)
    : TweenCurveInterpolatorBase<Vector3>(start, end, setter, curve)
{
    protected override Vector3 Interpolate(Vector3 start, Vector3 end, float x) => start + (end - start) * x;
}

public class TweenCurveInterpolatorQuaternion(Quaternion start, Quaternion end, Action<Quaternion> setter, Curve curve)
    : TweenCurveInterpolatorBase<Quaternion>(start, end, setter, curve)
{
    /// <summary>
    /// Lerp takes the shorter way round and normalises its result, so it stays a valid rotation.
    /// </summary>
    protected override Quaternion Interpolate(Quaternion start, Quaternion end, float x) => Quaternion.Lerp(start, end, x);
}
