/*
 * Plays one half of the movement, squash and flipbook together, and lets a yoyo loop run it
 * backwards for the closing. Each play kills the sequence before it and sets scale and first frame
 * anew, so it can be called again midway.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>An umbrella that gathers itself, opens, holds for a moment and closes the way it came.</summary>
public class VurEvarUmbrellaAnimation : Component
{
    public Transform umbrellaTop;
    public SpriteRenderer umbrellaRenderer;
    public Sprite[] umbrellaFrames = [];
    public float startDelay, openDuration = 3, holdDuration = 0.2f;
    public Curve squashAndStretchEase = Curve.Linear, flipbookEase = Curve.Linear;

    /// <summary>
    /// Read once on the first frame, so that a replay starts from the size at rest and not from
    /// where a killed tween stopped.
    /// </summary>
    Vector2 startScale = Vector2.One;
    Tween? sequence;

    protected override void HandleFirstFrame() => startScale = new(umbrellaTop.LocalScale.X, umbrellaTop.LocalScale.Y);

    public void PlayUmbrellaAnimation()
    {
        sequence.KillTween();
        umbrellaTop.LocalScale = new(startScale, 1);
        umbrellaRenderer.Sprite = umbrellaFrames.FirstOrDefault();
        var flipbook = FlipbookAnimation.Flip(new Sequence(), umbrellaRenderer, umbrellaFrames, openDuration * 0.8f).Ease(flipbookEase);
        // With the defaults one pass lasts 0.6 + 1.8 + 1.2 + 0.1 = 3.7 seconds. The yoyo plays the
        // wait at the end of the first pass and the start of the second, hence half of
        // holdDuration.
        var squash = new Sequence()
            .Append(Scale(new Vector2(0.8f, 1.1f) * startScale.Y, 0.2f, Ease.OutSine))
            .Append(Scale(new Vector2(1.1f, 0.8f) * startScale.Y, 0.6f, Ease.InCubic))
            .Append(Scale(startScale, 0.4f, Ease.OutCubic))
            .Wait(holdDuration / 2)
            .Insert(openDuration / 4, flipbook)
            .Ease(squashAndStretchEase).Loops(2, Loop.Yoyo);
        sequence = new Sequence().Wait(startDelay).Append(squash).Target(this);
    }

    Tween Scale(Vector2 to, float share, Ease ease) => umbrellaTop.TweenScale(new Vector3(to, 1), openDuration * share).Ease(ease);
}
