using System.Numerics;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>How one start of an effect differs from what was authored.</summary>
/// <param name="IgnoreMaxDoubleup">Starts beyond the limit of instances.</param>
/// <param name="StopOldestInstance">Ends the oldest instance when the limit is reached.</param>
/// <param name="CheckBankGroup">Repeats are limited for the sound as a whole, not for each of its clips.</param>
/// <param name="SetLocalPos">The position is one in the space of the parent.</param>
public sealed record StartOptions(
    Vector3? EffectPosition = null, float? OverrideVolume = null, bool PitchShift = false, float MinPitch = 1, float MaxPitch = 1,
    bool IgnoreMaxDoubleup = false, bool StopOldestInstance = false, bool DontPlayIfPlaying = false, bool CheckBankGroup = false,
    Transform? EffectParent = null, bool SetLocalPos = false, float? OverrideFadeTime = null)
{
    public static StartOptions Default { get; } = new();
}
