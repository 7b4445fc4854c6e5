/*
 * Flattens the object and restores it after a random wait, each finished blink starting the next.
 */
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets its object blink now and then.</summary>
[Unused]
public class EyeAnimations : Component
{
    const float minDelay = 0.3f, maxDelay = 3, blinkDuration = 0.075f;

    protected override void HandleEnable()
    {
        Open();
        Blink();
    }

    protected override void HandleDisable() => Open();

    /// <summary>
    /// Callbacks stay off, since completing the tween with them would start another blink.
    /// </summary>
    void Open() => Tween.Complete(Transform, callbacks: false);

    void Blink() => Transform.TweenScaleY(0, blinkDuration).Delay(RandomSource.Range(minDelay, maxDelay)).Loops(2, Loop.Yoyo).OnComplete(Blink);
}
