using Engine.Audio;

namespace Bellhaven.EffectControlSystem;

/// <summary>A source, and the volume that it returns to after a pause.</summary>
public struct PausedAudio(AudioSource source)
{
    public AudioSource audioSource = source;
    public float startVolume = source.Volume;
}
