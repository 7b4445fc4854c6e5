using Engine.Motion;

namespace Nerith;

public static class TweenExtensions
{
    /// <summary>Leaves the value where it is.</summary>
    public static void KillTween(this Tween? tween)
    {
        if (tween is { IsActive: true }) tween.Kill();
    }
}
