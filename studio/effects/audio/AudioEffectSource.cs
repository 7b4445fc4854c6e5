using System.Collections;
using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Ties a source of the <see cref="AudioManager"/> to the element that plays on it, and frees it afterwards.</summary>
/// <remarks>A sound that no element claims is cut at the next fixed step.</remarks>
public class AudioEffectSource : Component
{
    internal Effect.EffectType effectType;
    internal bool availableForUse = true;
    internal AudioElement? audioElement;

    AudioSource? audioSource;
    EffectController? effectController;
    Transform? transformToFollow;
    float unmutedVolume;
    bool followController, isMuted, isDisconnecting;

    public AudioSource AudioSource => audioSource ??= Get<AudioSource>()!;

    /// <summary>Seconds to the end of the clip.</summary>
    internal float Remaining => (AudioSource.Clip?.Length ?? 0) - AudioSource.Time;

    internal void Connect(AudioElement element, StartEffectParameters start)
    {
        availableForUse = false;
        audioElement = element;
        effectController = start.effectController;
        effectType = start.effect.effectType;
        followController = element.followController;
        transformToFollow = start.transformToFollow;
    }

    protected override void HandleFrame()
    {
        if (audioElement is null) return;
        if (followController && transformToFollow != null) Transform.Position = transformToFollow.Position;
        // The element's timer counts game time. Behind a panel that stops it, sounds that are long over would use up their effect's limit.
        if (Clock.Scale == 0 && audioElement is { loop: false, IsPaused: false } && !AudioSource.IsPlaying && AudioSource.Time == 0)
            audioElement.Finish();
    }

    protected override void HandleFixedStep()
    {
        if (isDisconnecting) return;
        var hasClip = AudioSource.Clip != null;
        if (hasClip != audioElement is not null) DisconnectEffect();
        else if (hasClip) availableForUse = false;
    }

    /// <param name="manualVolume">The volume to return to, instead of the present one.</param>
    public void Mute(float? manualVolume = null)
    {
        if (availableForUse || isMuted) return;
        isMuted = true;
        unmutedVolume = manualVolume ?? AudioSource.Volume;
        AudioSource.Volume = 0;
    }

    public void Unmute()
    {
        if (!availableForUse && isMuted)
        {
            isMuted = false;
            AudioSource.Volume = unmutedVolume;
        }
    }

    public void Pause() => AudioSource.Pause();
    public void Resume() => AudioSource.Unpause();

    /// <summary>A fade that would outlast the clip is left out: the clip ends by itself.</summary>
    public void ManualStop(bool smoothStop, float fadeDuration)
    {
        if (!smoothStop) DisconnectEffect();
        else if (fadeDuration < Remaining)
        {
            StopRoutines();
            isDisconnecting = false;
            StartRoutine(EffectFadingOut(fadeDuration));
        }
    }

    public IEnumerator EffectFadingOut(float fadeTime = 0)
    {
        if (isDisconnecting) yield break;
        isDisconnecting = true;
        if (fadeTime > 0)
        {
            AudioSource.Loop = false;
            AudioSource.FadeTo(0, fadeTime);
            while (AudioSource.Volume > 0) yield return null;
        }
        DisconnectEffect();
    }

    /// <param name="delay">Seconds of game time; the end of the clip comes sooner.</param>
    public IEnumerator DisconnectUponCompletion(float delay)
    {
        yield return Wait.Seconds(Math.Min(delay, Remaining));
        DisconnectEffect();
    }

    /// <summary>Ends the sound and frees the source.</summary>
    public void DisconnectEffect()
    {
        AudioSource.Stop();
        AudioSource.StopFade();
        StopRoutines();
        AudioSource.Clip = null;
        AudioSource.Volume = 1;
        effectType = Effect.EffectType.Gameplay;
        followController = isMuted = false;
        audioElement?.CheckAudioSourceConnection(this);
        audioElement = null;
        effectController?.CheckActiveEffects();
        effectController = null;
        transformToFollow = null;
        isDisconnecting = false;
        availableForUse = true;
    }
}
