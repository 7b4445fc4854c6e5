/*
 * Adds a clip player to the actor's object when activated, steps it by hand on each update and
 * removes it when deactivated. The data classes hold the clip and make the effect.
 */
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>Plays one more clip on an actor's object, once.</summary>
public class AnimationActorEffect : IActorEffectModule
{
    ClipPlayer? _animation;

    public void Activate(IActor actor, IStorySequenceBlockingData blockingData)
    {
        // Data of another kind, or without a clip, leaves the effect idle.
        if (blockingData.ActorEffectModuleData is not IAnimationActorEffectData { AnimationClip: { } clip }) return;
        var host = actor.Transform.Object;
        // Only a player added here is remembered, so Deactivate doesn't remove one that the actor
        // already had.
        if (host.Get<ClipPlayer>() != null) Logs.Warn($"Cannot play {clip.Name} because {host.Name} already has an Animation component");
        else (_animation = host.Add<ClipPlayer>()).Play(clip);
    }

    /// <summary>Removes the clip's player at once, as the next frame may bring another clip for the same actor.</summary>
    public void Deactivate()
    {
        EngineObject.DestroyNow(_animation);
        // Updates after this do nothing until the next activation.
        _animation = null;
    }

    public void InternalUpdate(float deltaSeconds) => _animation?.StepByHand(deltaSeconds);
}

public interface IAnimationActorEffectData : IActorEffectModuleData
{
    Clip? AnimationClip { get; }
}

public class AnimationActorEffectData : IAnimationActorEffectData
{
    [Data] Clip? _animationClip;

    public Clip? AnimationClip => _animationClip;
    /// <summary>
    /// A new effect each time, since it remembers the player of a single actor.
    /// </summary>
    public IActorEffectModule Instantiate() => new AnimationActorEffect();
}

public class AnimationActorEffectDataAsset : BaseActorEffectModuleDataAsset
{
    [Data] AnimationActorEffectData _data = new();

    public override string InspectorHelpText =>
        "Can apply an animation clip to actors in slots.\nThis does not work if the actor already has an animation (like SpriteActors)";
    public override IActorEffectModuleData Data => _data;
}
