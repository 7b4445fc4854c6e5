/*
 * Stretches a story line over its panel, hides the tails and lets two optional buttons move the
 * story on. Both buttons call Close, so confirming and leaving have the same effect.
 */
using System.Numerics;
using StorySequence;

namespace Nerith;

/// <summary>A line on a card that fills the panel and has keys of its own.</summary>
public class ExplainerSpeechBubbleTextStyle : ActorSpeechBubbleTextStyle
{
    public PushButton? confirmButton, exitButton;

    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        base.Activate(panel, data, locale, speaker, text, args);
        HideTails();
        foreach (var button in (PushButton?[])[confirmButton, exitButton])
        {
            // Activate can run again on the same bubble; without the clearing, one click would
            // call Close twice.
            button?.onClickActions.RemoveAll();
            button?.onClickActions.Add(Close);
        }
    }

    protected override void AttachToParent(IStorySequencePanel panel)
    {
        HangOn(panel);
        // Zero offsets lay the corners on the anchors.
        RectTransform.OffsetMin = RectTransform.OffsetMax = Vector2.Zero;
    }

    static void Close() => PanelManager.Instance?.GetPanel<StorySequencePanel>()?.HandleNextFrameClicked();
}
