using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>Shows sprites one after another while it fades.</summary>
public class FlipbookAnimation : Component
{
    public SpriteRenderer spriteRenderer;
    public Sprite[] frames = [];
    public float delay, duration = 3, startAlpha = 1;
    public bool showOnlyWhenPlaying;
    public Curve flipbookEase = Curve.Linear, fadeEase = Curve.Linear;

    Tween? sequence;

    /// <summary>Each frame comes at the end of its share of the time.</summary>
    public static Sequence Flip(Sequence sequence, SpriteRenderer renderer, Sprite[] frames, float seconds)
    {
        foreach (var frame in frames) sequence.Wait(seconds / frames.Length).Call(() => renderer.Sprite = frame);
        return sequence;
    }

    protected override void HandleFirstFrame()
    {
        if (showOnlyWhenPlaying && sequence is null) spriteRenderer.On = false;
    }

    public void PlayFlipbookAnimation()
    {
        sequence.KillTween();
        Tween.Kill(spriteRenderer);
        spriteRenderer.Sprite = frames.FirstOrDefault();
        spriteRenderer.SetAlpha(startAlpha);
        var start = new Sequence().Wait(delay).Call(() =>
        {
            spriteRenderer.On = true;
            spriteRenderer.TweenAlpha(0, duration).Ease(fadeEase);
        });
        sequence = Flip(start, spriteRenderer, frames, duration).Call(() => spriteRenderer.On = !showOnlyWhenPlaying).Ease(flipbookEase).Target(this);
    }
}
