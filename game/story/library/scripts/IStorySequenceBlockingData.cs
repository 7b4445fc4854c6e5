using System.Numerics;
using Engine.Core;

namespace StorySequence;

/// <summary>Tells what an actor does when its animation is over.</summary>
public enum AnimationEndBehavior { Clamp, Loop, GoToIdle }

/// <summary>Place and look of one actor in one frame. Times are seconds.</summary>
public interface IStorySequenceBlockingData
{
    IActorData? Actor { get; }
    string? Slot { get; }
    /// <summary>The actor in whose hand the thing is, if any.</summary>
    string? Holder { get; }
    Vector3 Pos { get; }
    float Rotation { get; }
    float Scale { get; }
    int SortOrder { get; }
    string? EndSlot { get; }
    Curve? MotionCurve { get; }
    float MoveDurationSeconds { get; }
    bool HasAnimations { get; }
    /// <summary>The animations play at once, each on a track of its own.</summary>
    string[] AnimationNames { get; set; }
    bool DrawShadow { get; }
    Vector2 ShadowScale { get; }
    bool HoloGlitch { get; set; }
    float HoloGlitchEffectStrength { get; set; }
    float HoloGlitchDelayMin { get; set; }
    float HoloGlitchDelayMax { get; set; }
    float HoloGlitchAttackMin { get; set; }
    float HoloGlitchAttackMax { get; set; }
    float HoloGlitchSustain { get; set; }
    bool ErrorGlitch { get; set; }
    float ErrorGlitchStrength { get; set; }
    float ErrorGlitchDelayMin { get; set; }
    float ErrorGlitchDelayMax { get; set; }
    float ErrorGlitchAttackMin { get; set; }
    float ErrorGlitchAttackMax { get; set; }
    float ErrorGlitchSustain { get; set; }
    bool CharacterTint { get; set; }
    Colour ColourTint { get; set; }
    bool ScalingEffect { get; set; }
    float FromScaling { get; set; }
    float ToScaling { get; set; }
    float ScalingTime { get; set; }
    float ScalingDelay { get; set; }
    bool ScaleLooping { get; set; }
    /// <summary>The actor spins in, or shrinks away.</summary>
    bool EnableTinkertEffect { get; set; }
    bool TinkertExiting { get; set; }
    AnimationEndBehavior AnimationEndBehavior { get; }
    string? SkeletalSkinName { get; set; }
    IActorEffectModuleData? ActorEffectModuleData { get; }
    IActorEffectsArgsData ActorEffectsArgsData { get; set; }
}
