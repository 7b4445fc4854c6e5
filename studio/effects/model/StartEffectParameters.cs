using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>All that an element is told when it starts.</summary>
/// <param name="effect">The running instance.</param>
/// <param name="checkBankGroup">Repeats are limited for the sound as a whole, not for each of its clips.</param>
/// <param name="setLocalPos">The effect's position is one in the space of <paramref name="transformToFollow"/>.</param>
public readonly record struct StartEffectParameters(
    EffectController effectController, Effect effect, EffectElement effectElement, Transform? transformToFollow, bool pitchShift,
    float minPitch, float maxPitch, bool checkBankGroup, bool isMuted, float? overrideVolume, bool setLocalPos, float? overrideFadeTime);
