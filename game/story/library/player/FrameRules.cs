namespace StorySequence;

/// <summary>The handling of a frame that all story panels share.</summary>
public static class FrameRules
{
    /// <summary>Only a move of the camera without words goes on by itself.</summary>
    public static bool RequiresInput(this IStorySequenceFrame frame) =>
        frame.IsPauseEnsured || frame.TextStyle is not null || frame.CameraAnimationData is not { HasTarget: true, DurationInSeconds: > 0 };

    public static void BlurBackground(this IStorySequenceFrame frame)
    {
        if (frame.Set is not StorySequenceSet2D set) return;
        if (set.backgroundSpriteRenderer?.SharedMaterial is { } material) material.SetFloat(CameraAngleData.BlurRadius, frame.BlurAmount);
        else if (frame.BlurAmount > 0) Logs.Error("The sprite renderer on the background hasn't been assigned to the set");
    }

    /// <summary>Shows the frame's line in that style.</summary>
    public static void Speak(this IStorySequenceFrame frame, ITextStyle style, IStorySequencePanel panel, StorySequenceLocale? locale)
    {
        var player = panel.StorySequencePlayer!;
        style.Activate(panel, frame.TextStyle!, locale, player.GetActorTerm(frame), player.GetDialogueTerm(frame), frame.TextStyleArgsData);
        if (style is not ActorSpeechBubbleTextStyle bubble) return;
        bubble.SetBubbleColour(frame.SpeechBubbleColour);
        bubble.SetNamePlateColour(frame.NamePlateBubbleColour);
    }
}
