/*
 * Activation switches the object on before it starts the clip, and InternalUpdate then steps the
 * player by the time it is handed.
 */
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>Plays a clip when a bubble appears.</summary>
[Unused]
public class TextStyleAnimationDecorator : TextStyleDecoratorBase
{
    [Data] ClipPlayer? _animation;
    [Data] Clip? _activateClip;

    public override void OnActivate(ITextStyle style)
    {
        base.OnActivate(style);
        // Without a clip or a player the bubble just appears.
        if (_activateClip != null) _animation?.Play(_activateClip, _activateClip.Loops ? ClipEnd.Loop : ClipEnd.Once);
    }

    public override void InternalUpdate(float deltaSeconds) => _animation?.StepByHand(deltaSeconds);
}
