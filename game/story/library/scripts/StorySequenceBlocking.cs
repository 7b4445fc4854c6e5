/*
 * Stores how one actor stands, looks, moves and is animated in one frame, and gives it out through
 * IStorySequenceBlockingData. The plain properties pass straight to their Data fields and check
 * nothing, so the order of a minimum and its maximum is up to whoever fills them. Actor,
 * MotionCurve and ActorEffectModuleData reach through an asset instead, and are null when none is
 * set. The stage reads a blocking when it places the actor, and the player then makes the effect
 * module from it.
 */
using System.Numerics;
using Engine.Core;

namespace StorySequence;

public class StorySequenceBlocking : IStorySequenceBlockingData
{
    [Data] ActorDataAsset? _actor;
    [Data] Vector3 _position;
    /// <summary>
    /// The defaults differ: rotation starts at 0, scale at 1.
    /// </summary>
    [Data] float _rotation, _scale = 1;
    [Data] int _sortOrder;
    [Data] bool _scaleSet;
    /// <summary>
    /// The holder is an actor ID. The stage looks it up at index 0, so the thing goes to the first
    /// instance of that ID, and only if that is a SkeletalActor.
    /// </summary>
    [Data] string? _slot, _endSlot, _holder;
    [Data] StorySequenceCurveAsset? _motionCurve;
    [Data] float _moveDurationSeconds;
    [Data] bool _drawShadow = true;
    [Data] Vector2 _shadowScale = new(2.2f, 1);
    [Data] bool _holoGlitch;
    /// <summary>
    /// With the flag alone switched on, the delay lies between 1 and 5 seconds, the attack between
    /// 0.2 and 1, and the sustain is 0.5.
    /// </summary>
    [Data] float _holoGlitchEffectStrength = 0.25f, _holoGlitchDelayMin = 1, _holoGlitchDelayMax = 5;
    [Data] float _holoGlitchAttackMin = 0.2f, _holoGlitchAttackMax = 1, _holoGlitchSustain = 0.5f;
    [Data] bool _errorGlitch;
    /// <summary>
    /// The same times as for the holo glitch, but a strength of 1.2 instead of 0.25.
    /// </summary>
    [Data] float _errorGlitchStrength = 1.2f, _errorGlitchDelayMin = 1, _errorGlitchDelayMax = 5, _errorGlitchAttackMin = 0.2f;
    [Data] float _errorGlitchAttackMax = 1, _errorGlitchSustain = 0.5f;
    [Data] bool _characterTint;
    [Data] Colour _colourTint = Colour.White;
    [Data] bool _scaleEffect;
    /// <summary>
    /// Switched on without other values, the scaling goes from 1 to 1 in one second with no delay,
    /// so at least one end must be set for a visible change.
    /// </summary>
    [Data] float _fromScaling = 1, _toScaling = 1, _scalingTime = 1, _scalingDelay;
    [Data] bool _loopScaling, _enableTinkertExitEntrance, _tinkertExiting;
    [Data] string[] _animations = [];
    /// <summary>
    /// Starts as Clamp, the enum's first member, so Loop and GoToIdle have to be chosen.
    /// </summary>
    [Data] AnimationEndBehavior _animationEndBehavior;
    [Data] string? _skeletalSkinName;
    [Data] BaseActorEffectModuleDataAsset? _actorEffectModule;
    [Data] float[] _moduleFloatArgs = [];
    [Data] string[] _moduleStringArgs = [];

    public IActorData? Actor => _actor?.ActorData;
    public Curve? MotionCurve => _motionCurve?.Curve;
    /// <summary>
    /// The pattern asks for one name or more. It is false for an empty array and also for null.
    /// </summary>
    public bool HasAnimations => _animations is [_, ..];
    /// <summary>Has no effect.</summary>
    public bool ScaleSet => _scaleSet;
    /// <summary>
    /// Null means that the player makes no module for this actor.
    /// </summary>
    public IActorEffectModuleData? ActorEffectModuleData => _actorEffectModule?.Data;

    public IActorEffectsArgsData ActorEffectsArgsData
    {
        // A new object for each read: putting another array into the one returned doesn't reach
        // the fields. Assign the property to change them.
        get => new ActorEffectsArgsData(_moduleStringArgs, _moduleFloatArgs);
        set
        {
            _moduleStringArgs = value.AnimationStringArgs;
            _moduleFloatArgs = value.AnimationFloatArgs;
        }
    }

    /// <summary>
    /// Actor can't be set, so a change of actor goes through here, and Actor follows at once.
    /// </summary>
    public ActorDataAsset? ActorDataAsset { get => _actor; set => _actor = value; }
    public Vector3 Pos { get => _position; set => _position = value; }
    public float Rotation { get => _rotation; set => _rotation = value; }
    public float Scale { get => _scale; set => _scale = value; }
    public int SortOrder { get => _sortOrder; set => _sortOrder = value; }
    public string? Slot { get => _slot; set => _slot = value; }
    public string? EndSlot { get => _endSlot; set => _endSlot = value; }
    public string? Holder { get => _holder; set => _holder = value; }
    public float MoveDurationSeconds { get => _moveDurationSeconds; set => _moveDurationSeconds = value; }
    public bool DrawShadow { get => _drawShadow; set => _drawShadow = value; }
    public Vector2 ShadowScale { get => _shadowScale; set => _shadowScale = value; }
    public bool HoloGlitch { get => _holoGlitch; set => _holoGlitch = value; }
    public float HoloGlitchEffectStrength { get => _holoGlitchEffectStrength; set => _holoGlitchEffectStrength = value; }
    public float HoloGlitchDelayMin { get => _holoGlitchDelayMin; set => _holoGlitchDelayMin = value; }
    public float HoloGlitchDelayMax { get => _holoGlitchDelayMax; set => _holoGlitchDelayMax = value; }
    public float HoloGlitchAttackMin { get => _holoGlitchAttackMin; set => _holoGlitchAttackMin = value; }
    public float HoloGlitchAttackMax { get => _holoGlitchAttackMax; set => _holoGlitchAttackMax = value; }
    public float HoloGlitchSustain { get => _holoGlitchSustain; set => _holoGlitchSustain = value; }
    public bool ErrorGlitch { get => _errorGlitch; set => _errorGlitch = value; }
    public float ErrorGlitchStrength { get => _errorGlitchStrength; set => _errorGlitchStrength = value; }
    public float ErrorGlitchDelayMin { get => _errorGlitchDelayMin; set => _errorGlitchDelayMin = value; }
    public float ErrorGlitchDelayMax { get => _errorGlitchDelayMax; set => _errorGlitchDelayMax = value; }
    public float ErrorGlitchAttackMin { get => _errorGlitchAttackMin; set => _errorGlitchAttackMin = value; }
    public float ErrorGlitchAttackMax { get => _errorGlitchAttackMax; set => _errorGlitchAttackMax = value; }
    public float ErrorGlitchSustain { get => _errorGlitchSustain; set => _errorGlitchSustain = value; }
    public bool CharacterTint { get => _characterTint; set => _characterTint = value; }
    public Colour ColourTint { get => _colourTint; set => _colourTint = value; }
    public bool ScalingEffect { get => _scaleEffect; set => _scaleEffect = value; }
    public float FromScaling { get => _fromScaling; set => _fromScaling = value; }
    public float ToScaling { get => _toScaling; set => _toScaling = value; }
    public float ScalingTime { get => _scalingTime; set => _scalingTime = value; }
    public float ScalingDelay { get => _scalingDelay; set => _scalingDelay = value; }
    public bool ScaleLooping { get => _loopScaling; set => _loopScaling = value; }
    /// <summary>
    /// One flag for both directions: TinkertExiting, false by default, tells whether the actor
    /// comes or goes.
    /// </summary>
    public bool EnableTinkertEffect { get => _enableTinkertExitEntrance; set => _enableTinkertExitEntrance = value; }
    public bool TinkertExiting { get => _tinkertExiting; set => _tinkertExiting = value; }
    public string[] AnimationNames { get => _animations; set => _animations = value; }
    public AnimationEndBehavior AnimationEndBehavior { get => _animationEndBehavior; set => _animationEndBehavior = value; }
    public string? SkeletalSkinName { get => _skeletalSkinName; set => _skeletalSkinName = value; }
    /// <summary>
    /// StorySequencePreview fills this only where it is null, so a module chosen by hand stays.
    /// </summary>
    public BaseActorEffectModuleDataAsset? ActorEffectModule { get => _actorEffectModule; set => _actorEffectModule = value; }
}
