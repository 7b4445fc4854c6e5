using Engine.Core;

namespace Engine.Audio;

/// <summary>Hears sounds from its object's place instead of the main camera's. Of several, the first counts.</summary>
[Unused]
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> live = [];

    internal static AudioListener? Current => live.Count > 0 ? live[0] : null;

    protected override void HandleEnable() => live.Add(this);
    protected override void HandleDisable() => live.Remove(this);
}
