/*
 * Describes a picture actor and makes it. Questions about animations are answered from the
 * template's clip player, without making a copy. Instantiate clones the template, passes on the
 * settings and wraps the copy in a SpriteActor.
 */
using Engine.Core;
using Engine.Motion;

namespace StorySequence;

/// <summary>An actor that is a picture, moved by one clip at a time.</summary>
public class SpriteActorData : IActorData
{
    [Data] string _id = "";
    [Data] SpriteActorAnimation? _prefab;
    [Data] bool _holoGlitch;
    [Data] string defaultSkinName = "";

    public string ID { get => _id; set => _id = value; }
    public string DefaultSkinName { get => defaultSkinName; set => defaultSkinName = value; }
    /// <summary>
    /// Gives the name for no animation if the template, its player or the default clip is missing.
    /// </summary>
    public string DefaultAnimation => Animation?.Default?.Name ?? ActorConstants.NO_ANIMATION;

    ClipPlayer? Animation => _prefab?.Animation;

    public bool HasAnimation(string animationName) => Animation?.Find(animationName) is not null;
    public string[] GetAllAnimationNames() => [ActorConstants.NO_ANIMATION, .. (Animation?.Clips?.Clips ?? []).Select(clip => clip.Name)];
    public List<string> GetAllSkinNames() => [];

    public IActor? Instantiate()
    {
        if (_prefab == null) return null;
        var copy = ActorBase.CopyOf(_prefab, _id);
        copy.SpriteActorData = this;
        // Set on the copy, so actors that share a template can differ in it.
        copy.HoloGlitchDefault = _holoGlitch;
        return new SpriteActor(copy);
    }
}
