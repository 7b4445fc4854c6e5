namespace StorySequence;

/// <summary>Every kind but the first plays over the running game.</summary>
public enum StorySequenceType { Cutscene, FTU, LeanIn, ExplainerPopup }

/// <summary>A story, as players see it. Its name is its id.</summary>
public interface IStorySequenceScript : IPlotPointData
{
    /// <summary>The script's frames were replaced.</summary>
    event Action? OnScriptInvalidated;
    string Name { get; }
    IStorySequenceFrame[] Frames { get; }
    /// <summary>Of each actor, the most that stand on the stage at once.</summary>
    Dictionary<IActorData, int> RequiredActorCounts { get; }
    StorySequenceType StorySequenceType { get; }
    /// <summary>The story comes before the card that explains a new kind of goal.</summary>
    bool ForceExplainerReveal { get; }
}
