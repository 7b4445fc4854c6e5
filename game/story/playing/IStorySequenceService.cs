using StorySequence;

namespace Nerith;

/// <summary>Plays stories one at a time, in the order in which they are asked for.</summary>
public interface IStorySequenceService : IService
{
    /// <summary>A story shows, or waits for its turn.</summary>
    bool IsBusy { get; }
    /// <summary>The stories of the present stage that have a trigger and were not yet seen to their end.</summary>
    IEnumerable<IStorySequenceScript> UncompletedSequences { get; }
    /// <summary>A story that shows or waits already is not queued again.</summary>
    void QueueSequence(IStorySequenceScript? script);
    /// <summary>Plays the story before all that wait, as that of somebody whose card was just shown.</summary>
    void PlayNext(IStorySequenceScript script);
    /// <summary>The story that shows goes on.</summary>
    void ClearQueuedSequences();
}
