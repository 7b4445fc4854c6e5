using Engine.Drawing;

namespace StorySequence;

/// <param name="priorFrame">Null at the first one.</param>
public delegate void OnFrameChangedDelegate(IStorySequenceFrame frame, IStorySequenceFrame? priorFrame);

/// <summary>Builds the stage of a script and steps through its frames.</summary>
public interface IStorySequencePlayer
{
    event OnFrameChangedDelegate? OnFrameChanged;
    event Action? OnStorySequenceComplete;
    Camera? Camera { get; }
    IStorySequenceScript? CurrentStorySequenceScript { get; }
    int CurrentFrameIndex { get; }
    /// <param name="editMode">It neither goes on by itself nor completes.</param>
    /// <param name="hideSets">Has no effect.</param>
    void PlayScript(IStorySequenceScript script, int startFrame, bool editMode, bool hideSets);
    /// <summary>Goes on by one frame, a moment later, however often it is asked until then.</summary>
    void NextFrame();
    void AdvanceFrame(int deltaFrames);
    void JumpToFrame(int frameIndex);
    IActor? FindActorByID(string id, int index);
    /// <summary>Destroys actors, sets and camera.</summary>
    void Cleanup();
    bool IsAllSetsInstantiated();
    void RebuildSets();
    void RebuildActors();
    string GetDialogueTerm(IStorySequenceFrame frame);
    string GetActorTerm(IStorySequenceFrame frame);
}
