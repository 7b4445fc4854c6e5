namespace Nerith;

/// <summary>Shows the story.</summary>
public class StorySequencePanel : Panel
{
    /// <summary>The world stays in sight behind the story, as in a tutorial.</summary>
    public bool IsTransparentSequence { get; protected set; }
    public bool IsDisplayingFtueCutscene => IsActive && IsTransparentSequence;
}
