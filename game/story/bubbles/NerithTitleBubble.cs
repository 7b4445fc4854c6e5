using StorySequence;

namespace Nerith;

/// <summary>Words that nobody says. It stands where its template does.</summary>
public class NerithTitleBubble : ActorSpeechBubbleTextStyle
{
    public override void Activate(IStorySequencePanel panel, ITextStyleData data, StorySequenceLocale? locale, string speaker, string text,
        ITextStyleArgsData args)
    {
        base.Activate(panel, data, locale, speaker, text, args);
        HideTails();
    }

    protected override void AttachToParent(IStorySequencePanel panel) => HangOn(panel);
}
