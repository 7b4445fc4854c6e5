using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets its image swell up again and again, for as long as it is in sight.</summary>
public class EndEpisodeAttractFade : Component
{
    const float Seconds = 1.33f;

    Tween? endEffectTween;

    protected override void HandleEnable()
    {
        if (Get<Image>() is not { } endEpisodeAttractImage) return;
        endEpisodeAttractImage.Alpha = 0;
        endEffectTween = endEpisodeAttractImage.TweenAlpha(1, Seconds).Ease(Ease.InOutSine).Loops(-1);
    }

    protected override void HandleDisable() => endEffectTween.KillTween();
}
