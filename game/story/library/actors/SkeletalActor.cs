/*
 * Puts a jointed figure on the stage and drives its clips, skin, shadow and effects. ApplyBlocking
 * is the main path: it ends a running effect, places the figure through Enter, sets shadow and
 * skin, starts the clips and configures the effects last. PlayAnimations gives the clips it finds
 * a track each, and Play decides what follows on that track. The state of the clips lives in the
 * renderer's player, which InternalUpdate moves on.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

public class SkeletalActor(ActorSkeletonAnimation skeletalInstance) : ActorBase(skeletalInstance)
{
    const float IdleDelay = 2;
    /// <summary>The length from a wrist to its palm, in the world, at size 1.</summary>
    public const float PalmLength = 15f / 192;

    readonly ActorSkeletonAnimation _skeletalInstance = skeletalInstance;
    SpriteRenderer? _cachedShadow, _cachedGlow;

    public FigureRenderer CachedRenderer => _skeletalInstance.Renderer;
    /// <summary>
    /// Searched again at each read until a sprite is found; inactive objects count too.
    /// </summary>
    public SpriteRenderer? CachedShadow => _cachedShadow != null ? _cachedShadow : _cachedShadow = FirstSprite(_skeletalInstance.Object);
    public SpriteRenderer? CachedGlow =>
        _cachedGlow != null ? _cachedGlow : _cachedGlow = FirstSprite(_skeletalInstance.Object.Children.ElementAtOrDefault(1));

    public bool IsFlipped { get => CachedRenderer.FlipX; set => CachedRenderer.FlipX = value; }
    public override Rect Bounds => CachedRenderer.Bounds;
    /// <summary>
    /// Falls back to the actor's own position when the player has no point for the bone.
    /// </summary>
    public override Vector3 FocalPoint => Player.BonePoint(_skeletalInstance.FocalBone) ?? Transform.Position;

    public Sprite? Fingers { get; init; }

    FigurePlayer Player => CachedRenderer.Player;

    /// <summary>Null for actors without hands.</summary>
    public (Vector3 Wrist, Vector3 Palm)? Hand(bool isNear)
    {
        var side = isNear ? "near" : "far";
        return Player.BonePoint($"wrist-{side}") is { } wrist && Player.BonePoint($"palm-{side}") is { } palm ? (wrist, palm) : null;
    }

    static SpriteRenderer? FirstSprite(SceneObject? root) => root?.InChildren<SpriteRenderer>(inactive: true).FirstOrDefault();

    public override void ApplyBlocking(IStorySequenceBlockingData blocking)
    {
        // Runs before Enter, so that the new blocking has the last word on place and scale.
        _skeletalInstance.sSESkeletalEffectManager?.EndTinkertEffect();
        Enter(blocking);
        if (CachedShadow is { } shadow)
        {
            // The template's flag reverses the request: where it is true, DrawShadow hides the
            // shadow and its absence shows it.
            shadow.On = blocking.DrawShadow != _skeletalInstance.ToggleShadowDefaultState;
            shadow.Transform.LocalScale = new(blocking.ShadowScale, 1);
            // One below the figure, so a figure at 5 has its shadow behind it at 4.
            shadow.SortingOrder = blocking.SortOrder - 1;
            // A shadow lies on the floor, also below somebody who leans.
            shadow.Transform.LocalAngles = new(0, 0, -blocking.Rotation);
        }
        SetSkin(blocking.SkeletalSkinName);
        if (blocking.HasAnimations) PlayAnimations(blocking.AnimationNames, blocking.AnimationEndBehavior);
        // Also reached when the blocking names no animation, so the player is updated after a
        // change of skin without time passing.
        Player.Update(0);
        if (_skeletalInstance.sSESkeletalEffectManager is not { } effects) return;

        // The two flags cancel out: either alone makes a hologram, both together do not.
        var isHologram = blocking.HoloGlitch != _skeletalInstance.HoloGlitchDefault;
        effects.ConfigureSSERenderEffects(isHologram || blocking.ErrorGlitch, blocking.Pos, blocking.Scale, blocking.EnableTinkertEffect);
        effects.TintAndFlicker(blocking, isHologram);
        if (blocking.EnableTinkertEffect) effects.TinkertEntryExitEffect(blocking.Scale, blocking.Pos, blocking.TinkertExiting);
        else effects.Pulse(blocking);
    }

    public void SetSkin(string? name)
    {
        // A null or empty name keeps the skin that is on.
        if (!string.IsNullOrEmpty(name)) CachedRenderer.Skin = name;
    }

    public string[] GetSkinNames() => [.. Player.Figure?.Skins ?? []];

    /// <summary>Each clip that the figure has takes the next track.</summary>
    public override void PlayAnimations(string[] animationNames, AnimationEndBehavior endBehavior)
    {
        // Tracks and pose are both reset, or bones that the new clips leave alone would keep the
        // old pose.
        Player.Clear();
        _skeletalInstance.ResetSkeleton();
        // Rises only for clips that are found: "Walk", a missing name and "Smile" take tracks 0
        // and 1. The number matters later, as it picks the idle clip.
        var track = 0;
        foreach (var name in animationNames)
            if (string.IsNullOrEmpty(name)) continue;
            else if (Player.Figure?.Find(name) is { } clip) Play(track++, clip, endBehavior);
            else Logs.Warn($"Actor {Player.Figure?.Name} missing animation {name}.");
        Player.Update(0);
    }

    void Play(int track, Clip clip, AnimationEndBehavior endBehavior)
    {
        // Loop starts at a random time in the clip, GoToIdle queues the idle clip of the same
        // track, and other endings queue nothing.
        var entry = Player.Set(track, clip, loop: endBehavior == AnimationEndBehavior.Loop);
        // People side by side must not breathe as one.
        if (entry.Loop) entry.Time = RandomSource.Range(0, clip.Length);
        else if (endBehavior == AnimationEndBehavior.GoToIdle && Player.Queue(track, GetIdleAnimationForTrack(track), true, IdleDelay) is null)
            Logs.Warn($"Actor {Player.Figure?.Name} missing idle animation.");
    }

    /// <summary>
    /// Track 0 and those from 4 upwards share the general idle clip.
    /// </summary>
    public static string GetIdleAnimationForTrack(int track) => track switch
    {
        1 => "Body/default",
        2 => "Face/default",
        3 => "Lipsync/default",
        _ => ActorConstants.IDLE_ANIMATION,
    };

    public override void InternalUpdate(float deltaSeconds) => Player.Update(deltaSeconds);
    protected override void SetSortOrder(int order) => CachedRenderer.SortingOrder = order;
}
