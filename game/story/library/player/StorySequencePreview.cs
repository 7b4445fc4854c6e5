using Engine.Core;

namespace StorySequence;

/// <summary>Plays a script over and over with the library's own player and panel.</summary>
/// <remarks>Scripts in the short form name no effect modules, so it writes its two into the script: it is not for the running game.</remarks>
public class StorySequencePreview : Component
{
    [Data] StorySequenceScript script;
    [Data] StorySequencePanel panel;
    /// <summary>Each playing takes a copy of this template.</summary>
    [Data] StorySequencePlayer playerTemplate;
    /// <summary>The effects of figures that weren't there in the frame before, and of those that stay.</summary>
    [Data] BaseActorEffectModuleDataAsset? entering, staying;

    int frames;

    protected override void HandleFirstFrame()
    {
        IStorySequenceBlockingData[] before = [];
        foreach (var frame in script.Frames)
        {
            foreach (var blocking in frame.Blocking.OfType<StorySequenceBlocking>().Where(blocking => blocking.Actor is SkeletalActorData))
                blocking.ActorEffectModule ??= Array.Exists(before, other => other.Actor == blocking.Actor) ? staying : entering;
            before = frame.Blocking;
        }
    }

    /// <summary>Begins in the second frame: before it, a preview switches on all that the first has left, also actors who wait for their line.</summary>
    protected override void HandleFrame()
    {
        if (++frames == 2) Play();
    }

    void Play() => panel.Play(Clone(playerTemplate), script, new StorySequenceTranslation(), Play, startFrame: 0, editMode: false, hideSets: false);
}
