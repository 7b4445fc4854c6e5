/*
 * Shows an actor that is a picture and plays one clip at a time on it. ApplyBlocking places it
 * through Enter, starts the first animation named and then sets up the effects, if the template
 * has a manager for them. The renderer, clip player and sorting group may each be missing, so the
 * code falls back or does nothing without them.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

public class SpriteActor(SpriteActorAnimation spriteInstance) : ActorBase(spriteInstance)
{
    readonly SpriteActorAnimation _spriteInstance = spriteInstance;

    public SpriteRenderer? CachedRenderer => _spriteInstance.Renderer;
    public SortingGroup? CachedSortingGroup => _spriteInstance.SortingGroup;

    /// <summary>
    /// Without a renderer this is a square of side 1 around the actor: at (2, 3) its corner is
    /// (1.5, 2.5).
    /// </summary>
    public override Rect Bounds => CachedRenderer?.Bounds ?? new(Transform.Position.X - 0.5f, Transform.Position.Y - 0.5f, 1, 1);
    public override Vector3 FocalPoint => _spriteInstance.FocalPoint?.Position ?? new(Bounds.Centre, Transform.Position.Z);

    public Clip? GetAnimationClip(string name) => _spriteInstance.Animation?.Find(name);

    public override void ApplyBlocking(IStorySequenceBlockingData blocking)
    {
        Enter(blocking);
        if (blocking.HasAnimations) PlayAnimations(blocking.AnimationNames, blocking.AnimationEndBehavior);
        if (_spriteInstance._SSESpriteEffectManager is not { } effects) return;

        var isHologram = blocking.HoloGlitch != _spriteInstance.HoloGlitchDefault;
        effects.ConfigureSSERenderEffects(isHologram || blocking.ErrorGlitch);
        effects.TintAndFlicker(blocking, isHologram);
        effects.Pulse(blocking);
    }

    public override void PlayAnimations(string[] animationNames, AnimationEndBehavior endBehavior)
    {
        if (_spriteInstance.Animation is not { } player) return;
        // Stops first, so an empty list or a missing clip leaves the actor still instead of
        // running on with the old clip.
        player.Stop();
        if (animationNames is not [var name, ..]) return;
        if (animationNames.Length > 1) Logs.Warn($"Actor {_spriteInstance.Name} cannot play more than ONE animation at a time!");
        if (GetAnimationClip(name) is not { } clip)
        {
            Logs.Warn($"Actor {_spriteInstance.Name} missing animation {name}.");
            return;
        }
        // GoToIdle falls under Once, because a looping clip would never give way to the idle clip
        // queued below.
        player.Play(clip, endBehavior switch
        {
            AnimationEndBehavior.Loop => ClipEnd.Loop,
            AnimationEndBehavior.Clamp => ClipEnd.Hold,
            _ => ClipEnd.Once,
        });
        if (endBehavior != AnimationEndBehavior.GoToIdle) return;
        // The idle clip repeats only if it is itself marked as looping.
        if (GetAnimationClip(ActorConstants.IDLE_ANIMATION) is { } idle) player.Queue(idle, idle.Loops ? ClipEnd.Loop : ClipEnd.Once);
        else Logs.Warn($"Actor {_spriteInstance.Name} missing Idle Animation!");
    }

    public override void InternalUpdate(float deltaSeconds) => _spriteInstance.Animation?.StepByHand(deltaSeconds);

    protected override void SetSortOrder(int order)
    {
        // A group takes the order for all that lies beneath it, and the renderer's own order is
        // then left alone.
        if (CachedSortingGroup != null) CachedSortingGroup.SortingOrder = order;
        else CachedRenderer?.SortingOrder = order;
    }
}
