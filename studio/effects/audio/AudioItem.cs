/*
 * Holds the names of a sound and its bank and passes them to the AudioManager, which finds the
 * clip and plays it. Play and Play3D hand over either the names or the item itself, depending on
 * how repeats are limited. Music and ambience go to channels of their own and return no source.
 */
using System.Numerics;
using Engine.Audio;

namespace Bellhaven.EffectControlSystem;

/// <summary>Names a sound of a bank. Each play chooses among its clips anew.</summary>
public class AudioItem
{
    public string soundName = "";
    public string bankName = "";

    /// <summary>
    /// Checks only that both names are filled in; Pick may still give null.
    /// </summary>
    public bool HasAudio => !string.IsNullOrEmpty(soundName) && !string.IsNullOrEmpty(bankName);
    /// <summary>Seconds of one of its clips; 0 when it has none.</summary>
    public float SoundClipLength => Pick()?.clip?.Length ?? 0;

    /// <summary>
    /// Two calls may give different clips, so a length read beforehand need not be that of the clip
    /// played next.
    /// </summary>
    internal AudioBank.AudioGroupClip? Pick() => AudioManager.GetClip(soundName, bankName);

    /// <param name="checkAudioGroup">Repeats are limited for this item, not for each of its clips.</param>
    public AudioSource? Play(bool loop = false, float volume = 1, float minDoubleUpTime = -1, bool checkAudioGroup = false) => checkAudioGroup
        ? AudioManager.Play(this, loop, volume, minDoubleUpTime)
        : AudioManager.Play(soundName, bankName, loop, volume, minDoubleUpTime);

    /// <summary>
    /// The repeat limit defaults to 0.01 here but to -1 in Play, so a call moved from one to the
    /// other changes its limit unless it passes one.
    /// </summary>
    public AudioSource? Play3D(
        Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = 0.01f, bool checkAudioGroup = false,
        float minDistance = 5, float maxDistance = 40, float dopplerLevel = 0) => checkAudioGroup
        ? AudioManager.Play3D(this, worldPos, loop, volume, minDoubleUpTime, minDistance, maxDistance, dopplerLevel)
        : AudioManager.Play3D(soundName, bankName, worldPos, loop, volume, minDoubleUpTime, minDistance, maxDistance, dopplerLevel);

    /// <summary>
    /// Loops unless told otherwise, unlike Play.
    /// </summary>
    public void PlayMusic(
        float fadeTime, float volume = 1, bool loop = true, AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn,
        bool clearQueue = true, bool goesOn = false) =>
        AudioManager.Music.Play(soundName, bankName, fadeTime, volume, loop, fadeType, clearQueue, goesOn);

    public void PlayAmbient(
        float fadeTime, float volume = 1, bool loop = true, AudioManager.FadeTypes fadeType = AudioManager.FadeTypes.FadeOutFadeIn,
        bool clearQueue = true) =>
        AudioManager.Ambience.Play(soundName, bankName, fadeTime, volume, loop, fadeType, clearQueue);
}
