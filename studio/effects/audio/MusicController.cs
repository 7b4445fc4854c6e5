using System.Collections;
using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>A channel for music or ambience: two sources take turns, so that one track can fade into the next.</summary>
/// <remarks>Fades count real time.</remarks>
public class MusicController
{
    readonly record struct QueuedMusic(AudioClip music, float fadeTime, float volume, bool loop, AudioManager.FadeTypes fadeType);

    readonly AudioSource source1, source2;
    readonly List<QueuedMusic> queuedMusic = [];
    /// <summary>The seconds at which each track gave way to another.</summary>
    readonly Dictionary<AudioClip, float> left = [];
    PausedAudio source1Paused, source2Paused;
    Routine? fadeRoutine, queueRoutine;
    int changedIn = -1;

    public AudioSource CurrentSource { get; set; }

    public MusicController(SceneObject owner, AudioMixerGroup? group, int priority)
    {
        (source1, source2) = (Add(), Add());
        (source1Paused, source2Paused) = (new(source1), new(source2));
        CurrentSource = source1;

        AudioSource Add()
        {
            var source = owner.Add<AudioSource>();
            source.Group = group;
            source.Priority = priority;
            return source;
        }
    }

    public void Play(
        string musicName, string bankName, float fadeTime, float volume = 1, bool loop = true,
        AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn, bool clearQueue = true, bool goesOn = false)
    {
        if (AudioManager.GetClip(musicName, bankName) is not { } found) return;
        if (found.clip == null) BECSLog.Failure($"{musicName} does not exist in {bankName}");
        else Play(found.clip, fadeTime, volume * found.volume, loop, fadeType, clearQueue, goesOn);
    }

    /// <summary>The track that plays already goes on where it is, and only takes the volume.</summary>
    /// <param name="goesOn">A track that gave way to another goes on from there.</param>
    public void Play(
        AudioClip music, float fadeTime, float volume = 1, bool loop = true,
        AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn, bool clearQueue = true, bool goesOn = false)
    {
        if (CurrentSource.Clip == music && CurrentSource.IsPlaying)
        {
            CurrentSource.Loop = loop;
            CurrentSource.FadeTo(volume, fadeTime);
            return;
        }

        fadeRoutine?.Stop();
        // One panel closes and the next opens: nobody has heard the track between them, and what played before must still fade out.
        var isCutIn = changedIn == Clock.Frame;
        changedIn = Clock.Frame;
        var (previous, current) = CurrentSource == source1 != isCutIn ? (source1, source2) : (source2, source1);
        if (previous is { Clip: { } leaving, Time: > 0 }) left[leaving] = previous.Time;
        // This source may still be fading out the track before last, and the end of that fade would stop the new one.
        current.StopFade();
        current.Stop();
        current.Clip = music;
        current.Volume = 0;
        current.Loop = loop;
        current.Pitch = 1;
        current.Time = goesOn ? left.GetValueOrDefault(music) : 0;
        current.Play();
        if (current == source1) current.FadeTo(volume, fadeTime);
        (current == source1 ? ref source1Paused : ref source2Paused).startVolume = volume;
        CurrentSource = current;
        fadeRoutine = CoroutineHelper.Instance.StartRoutine(Change(previous, current, fadeTime, volume, fadeType));
        if (clearQueue) ClearQueue();
    }

    /// <summary>A fade that somebody gives the new track meanwhile, as for a panel that opens, holds over the rest of the change.</summary>
    static IEnumerator Change(AudioSource previous, AudioSource current, float fadeTime, float volume, AudioManager.FadeTypes fadeType)
    {
        var ownFades = current.FadesSoFar();
        if (fadeType != AudioManager.FadeTypes.None)
        {
            var inTurn = fadeType == AudioManager.FadeTypes.FadeOutFadeIn;
            var each = inTurn ? fadeTime / 2 : fadeTime;
            previous.FadeTo(0, each, AfterFadeAction.Stop);
            if (inTurn) yield return CoroutineHelper.WaitForRealSeconds(each);
            if (current.FadesSoFar() == ownFades)
            {
                current.FadeTo(volume, each);
                ownFades++;
            }
            yield return CoroutineHelper.WaitForRealSeconds(each);
        }
        previous.FadeTo(0, 0, AfterFadeAction.Stop);
        previous.Clip = null;
        if (current.FadesSoFar() == ownFades) current.Volume = volume;
    }

    public void Queue(
        string musicName, string bankName, float fadeTime, float volume = 1, bool loop = true,
        AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn)
    {
        if (AudioManager.GetClip(musicName, bankName)?.clip is { } music) Queue(music, fadeTime, volume, loop, fadeType);
    }

    /// <summary>The track starts when the present one nears its end. That start also discards all that were queued after it.</summary>
    public void Queue(
        AudioClip music, float fadeTime, float volume = 1, bool loop = true,
        AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn)
    {
        queuedMusic.Add(new(music, fadeTime, volume, loop, fadeType));
        if (queueRoutine is null or { Done: true }) queueRoutine = CoroutineHelper.Instance.StartRoutine(WatchQueue());
    }

    IEnumerator WatchQueue()
    {
        while (queuedMusic is [var next, ..])
        {
            var left = CurrentSource.Clip is { } clip ? clip.Length - CurrentSource.Time : 0;
            if (left <= next.fadeTime / 2)
            {
                queuedMusic.RemoveAt(0);
                Play(next.music, next.fadeTime, next.volume, next.loop, next.fadeType);
            }
            yield return null;
        }
    }

    public void ClearQueue() => queuedMusic.Clear();

    public void Pause(float fadeTime = 0) => FadeOut(fadeTime, AfterFadeAction.Pause);
    public void Stop(float fadeTime = 0) => FadeOut(fadeTime, AfterFadeAction.Stop);

    void FadeOut(float fadeTime, AfterFadeAction then)
    {
        source1.FadeTo(0, fadeTime, then);
        source2.FadeTo(0, fadeTime, then);
    }

    /// <summary>Fades back to the volumes with which the tracks began.</summary>
    public void Resume(float fadeTime = 0)
    {
        foreach (var paused in (ReadOnlySpan<PausedAudio>)[source1Paused, source2Paused])
        {
            if (paused.audioSource == null) continue;
            paused.audioSource.Unpause();
            paused.audioSource.FadeTo(paused.startVolume, fadeTime);
        }
    }

    public void SetSpeed(float speed) => source1.Pitch = source2.Pitch = speed;
}
