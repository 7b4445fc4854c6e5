using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>Lets a bubble pop up.</summary>
public class TextStyleTweenDecorator : TextStyleDecoratorBase
{
    [Data] Vector3 _startScale = new(0.2f), _endScale = Vector3.One;
    [Data] float _duration = 0.5f;
    [Data] Ease _ease = Ease.OutBack;

    public override void OnActivate(ITextStyle style)
    {
        base.OnActivate(style);
        if (style.RectTransform is not { } rect) return;
        // A quick reader is here again before the last line has finished growing.
        Tween.Kill(rect);
        rect.LocalScale = _startScale;
        rect.TweenScale(_endScale, _duration).Ease(_ease);
    }
}
