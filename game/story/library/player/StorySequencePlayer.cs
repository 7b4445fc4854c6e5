/*
 * Plays a script from a chosen frame and looks after the effect modules of the placed actors. The
 * stage raises Placed for each actor it places, and ActivateModule answers by making a module and
 * storing it. The stored modules live until the next frame change or Cleanup, and move on when
 * InternalUpdateAllActorEffectModules is called.
 */
using Engine.Audio;

namespace StorySequence;

/// <summary>The library's own player, the only one that runs the actors' effect modules. It plays one script, and goes with its stage.</summary>
public class StorySequencePlayer : StorySequencePlayerBase
{
    readonly List<IActorEffectModule> _actorEffectModules = [];

    public StorySequencePlayer() => stage.Placed += ActivateModule;

    public override void PlayScript(IStorySequenceScript script, int startFrame, bool editMode, bool hideSets)
    {
        Load(script, editMode);
        FrameIndex = startFrame;
        // A step of zero shows the frame just set, after MoveTo has clamped its index.
        AdvanceFrame(0);
    }

    protected override void ProcessFrameChange(IStorySequenceFrame frame)
    {
        // Must come before the base call, which places the actors: clearing afterwards would drop
        // the modules just made.
        DeactivateModules();
        base.ProcessFrameChange(frame);
    }

    void ActivateModule(IActor actor, IStorySequenceBlockingData blocking)
    {
        if (blocking.ActorEffectModuleData?.Instantiate() is not { } module) return;
        module.Activate(actor, blocking);
        _actorEffectModules.Add(module);
    }

    void DeactivateModules()
    {
        _actorEffectModules.ForEach(module => module.Deactivate());
        _actorEffectModules.Clear();
    }

    public override void Cleanup()
    {
        DeactivateModules();
        base.Cleanup();
        Destroy(Object);
    }

    public IStorySequenceSet[] GetSets() => [.. stage.Sets];
    public static void StopMusic(AudioSource source) => source.Stop();

    public void InternalUpdateAllActors(float deltaSeconds)
    {
        foreach (var actor in stage.Actors) actor.InternalUpdate(deltaSeconds);
    }

    public void InternalUpdateAllActorEffectModules(float deltaSeconds) => _actorEffectModules.ForEach(module => module.InternalUpdate(deltaSeconds));
}
