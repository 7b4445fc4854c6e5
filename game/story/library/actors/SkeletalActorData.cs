using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace StorySequence;

/// <summary>An actor that is a jointed figure.</summary>
public class SkeletalActorData : IActorData
{
    [Data] string _id = "";
    [Data] ActorSkeletonAnimation? _prefab;
    [Data] Figure? _skeletalData;
    [Data] string _focalPointBone = "head";
    /// <summary>These two reverse what a blocking says about hologram and shadow.</summary>
    [Data] bool _holoGlitch, _toggleDefaultShadowState;
    [Data] string defaultSkinName = "default";
    /// <summary>The actor's closed hand, drawn over the thing in it.</summary>
    [Data] Sprite? fingers;

    string? _defaultAnimation;

    public string ID { get => _id; set => _id = value; }
    public string DefaultSkinName { get => defaultSkinName; set => defaultSkinName = value; }
    public string FocalPointBone => _focalPointBone;
    public string DefaultAnimation =>
        _defaultAnimation ??= _skeletalData is { Clips.Count: > 0 } ? ActorConstants.IDLE_ANIMATION : ActorConstants.NO_ANIMATION;

    public bool HasAnimation(string animationName) => _skeletalData?.Find(animationName) is not null;
    public string[] GetAllAnimationNames() => [ActorConstants.NO_ANIMATION, .. (_skeletalData?.Clips ?? []).Select(clip => clip.Name)];

    public List<string> GetAllSkinNames()
    {
        // Many actors share one template, so the figure is the actor's own.
        if (_prefab == null) Logs.Error($"{_id} has no actor template attached. Please check that {_id} is setup correctly.");
        else if (_skeletalData == null) Logs.Error($"{_id} has no figure for {_prefab.Name}. Please check that {_id} is setup correctly.");
        else return [.. _skeletalData.Skins];
        return [];
    }

    public IActor? Instantiate()
    {
        if (_prefab == null) return null;
        var copy = ActorBase.CopyOf(_prefab, _id);
        copy.FocalBone = _focalPointBone;
        copy.Renderer.Figure = _skeletalData;
        copy.HoloGlitchDefault = _holoGlitch;
        copy.ToggleShadowDefaultState = _toggleDefaultShadowState;
        return new SkeletalActor(copy) { Fingers = fingers };
    }
}
