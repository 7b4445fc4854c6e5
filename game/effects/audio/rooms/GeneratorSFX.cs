using Engine.Audio;
using Engine.Core;

namespace Nerith;

/// <summary>A noise of a room.</summary>
public class GeneratorSFX : Component
{
    public AudioClip[] soundEffectClips = [];
    /// <summary>By default the source on the same object.</summary>
    public AudioSource? audioSource;

    int last;

    AudioSource? Source => audioSource ??= Get<AudioSource>();

    public void PlayRandomSoundEffect()
    {
        if (soundEffectClips.Length > 0) Source?.PlayOnce(soundEffectClips.RandomOther(ref last));
    }

    /// <summary>Plays the source's own clip, unless it does already.</summary>
    public void BeginLoopingSoundEffect()
    {
        if (Source is not { IsPlaying: false } source) return;
        if (source.Clip == null) NerithLog.LogError("No Looping AudioClip has been assigned to the AudioSource");
        source.Play();
    }
}
