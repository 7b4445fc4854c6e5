using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Pulls the colours of a material apart for a moment, now and then.</summary>
[Unused]
public class LoadingScreenGlitch : Component
{
    const string Progress = "_glitchProgress";

    [Data] Material effectMaterial;
    [Data] float minDelay = 0.2f, maxDelay = 7, minPulse = 0.01f, maxPulse = 0.07f, minDuration = 0.04f, maxDuration = 0.18f;

    protected override void HandleEnable() => Glitch();

    /// <summary>A glitch goes there and back, so its end is where it began.</summary>
    protected override void HandleDisable() => Tween.Complete(effectMaterial, callbacks: false);

    void Glitch() => effectMaterial.TweenFloat(Progress, RandomSource.Range(minPulse, maxPulse), RandomSource.Range(minDuration, maxDuration))
        .Delay(RandomSource.Range(minDelay, maxDelay)).Loops(2, Loop.Yoyo).Ease(Ease.InOutExpo).OnComplete(Glitch);
}
