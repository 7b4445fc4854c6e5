using Engine.Core;

namespace StorySequence;

/// <summary>Shows the words of a story and takes the player's clicks.</summary>
public interface IStorySequencePanel
{
    IStorySequencePlayer? StorySequencePlayer { get; }
    /// <summary>The parent of the speech bubbles.</summary>
    Transform Transform { get; }
    void Initialize();
    void Cleanup();
    void Play(IStorySequencePlayer player, IStorySequenceScript? script, IStorySequenceTranslation translation, Action? onComplete,
        int startFrame, bool editMode, bool hideSets);
    Transform? FindSpeechBubbleParent(string name);
}

/// <summary>The library's own panel. Captions and bubbles that change with the locale work only there.</summary>
public interface IReferenceStorySequencePanel : IStorySequencePanel
{
    void ShowCaption(string text);
    void HideCaption();
}
