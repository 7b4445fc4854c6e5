using StorySequence;

namespace Nerith;

/// <summary>The base of all actions that tell of a story.</summary>
public abstract class StorySequenceAction : BaseAction
{
    public IStorySequenceScript sequenceScript { get; set; }

    public override void ResetAction() => sequenceScript = null!;
}

/// <summary>The story's sets and actors are built.</summary>
public class StorySequenceLoadedAction : StorySequenceAction;

/// <summary>The story's first frame shows.</summary>
public class StorySequenceStartedAction : StorySequenceAction;

public class StorySequenceQueuedAction : StorySequenceAction;

/// <summary>The base of both ways of ending. Listeners to this type hear of either, before those to the exact one.</summary>
public abstract class StorySequenceStoppedAction : StorySequenceAction
{
    protected StorySequenceStoppedAction() => _typesToDispatchAs = [typeof(StorySequenceStoppedAction), GetType()];
}

/// <summary>The story was seen to its end and is recorded; the next one has not begun.</summary>
public class StorySequenceCompletedAction : StorySequenceStoppedAction;

public class StorySequenceEndedAction : StorySequenceStoppedAction;

public class StorySequenceFramePlayedAction : BaseAction
{
    public int index { get; set; } = -1;
    public IStorySequenceFrame? storySequenceFrame { get; set; }

    public override void ResetAction()
    {
        index = -1;
        storySequenceFrame = null;
    }
}

/// <summary>The triggers of the stage are armed.</summary>
public class StorySequencesLoadedAction : BaseAction;

public class StorySequencesClearedAction : BaseAction;

/// <summary>Has no effect.</summary>
[Unused]
public class SetStorySequencePlaybackAvailabilityAction : BaseAction
{
    public bool canPlay { get; set; }

    public override void ResetAction() => canPlay = false;
}
