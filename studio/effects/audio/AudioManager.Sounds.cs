/*
 * Plays short sounds through a pool of sources. Forms that take a name or an item pick a clip,
 * multiply in its volume and go on to the form for a clip, which asks TakeSource for a source.
 * TakeSource checks the time since the last start and sets up a free source; Play or Play3D then
 * places it and starts it. Delayed forms get there through After, once their time is up. A source
 * stands in audioSources or, while paused, in pausedSources; resuming and stopping both bring the
 * paused ones back.
 */
using System.Collections;
using System.Numerics;
using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

// Short sounds, on sources that are used again and again. Each way to play gives null when the sound is missing or came too soon.
partial class AudioManager
{
    /// <summary>A sound close by is in both ears; only one far away comes from a side.</summary>
    static readonly Curve blendByDistance = new(new CurveKey(0, 0, 0, MathF.PI / 4), new CurveKey(1, 1, MathF.PI / 4));

    static readonly List<AudioSource> audioSources = [];
    static readonly List<PausedAudio> pausedSources = [];
    /// <summary>Each clip's last start, in real time.</summary>
    static readonly Dictionary<AudioClip, double> clipLastPlayTimes = [];
    /// <summary>
    /// Each item's last start, whichever of its clips was picked. With a least gap of 0.1, a second
    /// start of the item 0.05 seconds later is refused even if it picked another clip. Starts
    /// through an item are not entered in clipLastPlayTimes.
    /// </summary>
    static readonly Dictionary<AudioItem, double> clipGroupLastPlayTimes = [];

    static void ResetSounds()
    {
        audioSources.Clear();
        pausedSources.Clear();
        clipLastPlayTimes.Clear();
        clipGroupLastPlayTimes.Clear();
    }

    /// <param name="minDoubleUpTime">Real seconds since the last start of the item or, without one, of the clip.</param>
    public static AudioSource? Play(
        AudioClip? clip, bool loop = false, float volume = 1, float minDoubleUpTime = -1, AudioItem? audioItem = null)
    {
        if (TakeSource(clip, loop, volume, minDoubleUpTime, audioItem) is not { } source) return null;
        // The source may have played in 3D last, so its place and blend are set back before it
        // starts.
        source.Transform.LocalPosition = default;
        source.Blend = 0;
        source.Play();
        return source;
    }

    /// <summary>
    /// The two volumes multiply: 0.5 asked for and 0.8 on the clip found give 0.4. A clip that is
    /// null needs no check here, since TakeSource turns it down.
    /// </summary>
    public static AudioSource? Play(string clipName, string bankName, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f) =>
        GetClip(clipName, bankName) is { } found ? Play(found.clip, loop, volume * found.volume, minDoubleUpTime) : null;

    public static AudioSource? Play(AudioItem audioItem, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f) =>
        audioItem.Pick() is { } found ? Play(found.clip, loop, volume * found.volume, minDoubleUpTime, audioItem) : null;

    /// <summary>The sound grows evenly softer from the least distance to the greatest.</summary>
    public static AudioSource? Play3D(
        AudioClip? clip, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = -1,
        float minDistance = 5, float maxDistance = 25, float dopplerLevel = 0, AudioItem? audioItem = null)
    {
        if (TakeSource(clip, loop, volume, minDoubleUpTime, audioItem) is not { } source) return null;
        source.Transform.Position = worldPos;
        source.BlendCurve = blendByDistance;
        source.Doppler = dopplerLevel;
        (source.LeastDistance, source.GreatestDistance) = (minDistance, maxDistance);
        source.Play();
        return source;
    }

    public static AudioSource? Play3D(
        string clipName, string bankName, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f,
        float minDistance = 5, float maxDistance = 25, float dopplerLevel = 0) =>
        GetClip(clipName, bankName) is not { } found ? null
            : Play3D(found.clip, worldPos, loop, volume * found.volume, minDoubleUpTime, minDistance, maxDistance, dopplerLevel);

    /// <summary>
    /// Handing on the item makes its own last start count; without it the gap would be measured for
    /// the picked clip alone.
    /// </summary>
    public static AudioSource? Play3D(
        AudioItem audioItem, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f,
        float minDistance = 5, float maxDistance = 25, float dopplerLevel = 0) =>
        audioItem.Pick() is not { } found ? null
            : Play3D(found.clip, worldPos, loop, volume * found.volume, minDoubleUpTime, minDistance, maxDistance, dopplerLevel, audioItem);

    static AudioSource? TakeSource(AudioClip? clip, bool loop, float volume, float minDoubleUpTime, AudioItem? audioItem)
    {
        // WillPlayClip also records the start, so it must be asked once per sound and only when
        // the clip exists. With an item the item's time decides and the clip's is neither read nor
        // written.
        var allowed = clip != null && (audioItem is null ? WillPlayClip(clip, minDoubleUpTime) : WillPlayClip(audioItem, minDoubleUpTime));
        if (!allowed || GetFreeAudioSource() is not { } source) return null;
        // A used source still has the settings of its last sound, so each one that a caller may
        // have changed is set anew, pitch and position in the track included.
        source.Clip = clip;
        source.Volume = volume;
        source.Loop = loop;
        source.Pitch = 1;
        source.Time = 0;
        return source;
    }

    /// <param name="delay">Seconds of game time, as in all delayed forms.</param>
    public static Routine? PlayDelayed(AudioClip? clip, float delay, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f) =>
        clip == null ? null : After(delay, () => Play(clip, loop, volume, minDoubleUpTime));

    public static Routine? PlayDelayed(
        string clipName, string bankName, float delay, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f) =>
        GetClip(clipName, bankName) is { } found ? PlayDelayed(found.clip, delay, loop, volume * found.volume, minDoubleUpTime) : null;

    /// <summary>
    /// The clip is picked now, but the gap is checked only when the delay ends, so the routine may
    /// finish without a sound. This goes straight to After because the form for a clip takes no
    /// item, and the start would then count for the clip instead.
    /// </summary>
    public static Routine? PlayDelayed(AudioItem audioItem, float delay, bool loop = false, float volume = 1, float minDoubleUpTime = 0.1f) =>
        audioItem.Pick() is { } found ? After(delay, () => Play(found.clip, loop, volume * found.volume, minDoubleUpTime, audioItem)) : null;

    public static Routine? PlayDelayed3D(
        AudioClip? clip, float delay, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = -1) =>
        clip == null ? null : After(delay, () => Play3D(clip, worldPos, loop, volume, minDoubleUpTime));

    public static Routine? PlayDelayed3D(
        string clipName, string bankName, float delay, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = -1) =>
        GetClip(clipName, bankName) is not { } found ? null
            : PlayDelayed3D(found.clip, delay, worldPos, loop, volume * found.volume, minDoubleUpTime);

    public static Routine? PlayDelayed3D(
        AudioItem audioItem, float delay, Vector3 worldPos, bool loop = false, float volume = 1, float minDoubleUpTime = -1) =>
        audioItem.Pick() is not { } found ? null
            : After(delay, () => Play3D(found.clip, worldPos, loop, volume * found.volume, minDoubleUpTime, audioItem: audioItem));

    /// <summary>
    /// Runs the action once, after the delay. Callers get the routine, not the source: whatever the
    /// action returns is dropped. Stopping the routine before the delay ends keeps the sound from
    /// starting.
    /// </summary>
    static Routine? After(float delay, Action play)
    {
        return CoroutineHelper.Instance.StartRoutine(Later());

        IEnumerator Later()
        {
            yield return Wait.Seconds(delay);
            play();
        }
    }

    /// <summary>
    /// Only asks, and records nothing, so asking again does not push back the next start.
    /// WillPlayClip is the form that claims it.
    /// </summary>
    public static bool CanPlayClip(AudioClip? clip, float minOverlapTime) => IsDue(clipLastPlayTimes, clip, minOverlapTime);
    public static bool CanPlayClip(AudioItem? audioItem, float minOverlapTime) => IsDue(clipGroupLastPlayTimes, audioItem, minOverlapTime);

    /// <summary>Asks whether the clip may play. If so, it counts as started now.</summary>
    public static bool WillPlayClip(AudioClip? clip, float minOverlapTime) => Claim(clipLastPlayTimes, clip, minOverlapTime);
    public static bool WillPlayClip(AudioItem? audioItem, float minOverlapTime) => Claim(clipGroupLastPlayTimes, audioItem, minOverlapTime);

    /// <summary>
    /// A key never started is due, a null key is not. A negative gap lets every known key through,
    /// as the time passed is not below zero. The cast matters at the limit: 0.1 as a double is less
    /// than 0.1f, about 0.1000000015, but rounded to float the two are equal and the sound is due.
    /// </summary>
    static bool IsDue<T>(Dictionary<T, double> lastStarts, T? key, float minOverlapTime) where T : class =>
        key is not null && (!lastStarts.TryGetValue(key, out var last) || (float)(Clock.RealNow - last) >= minOverlapTime);

    /// <summary>
    /// A refused try leaves the old time in place. With a gap of 0.1, tries at 0, 0.06 and 0.12
    /// seconds start the first and the third; if refusals counted, rapid tries could hold a sound
    /// back for good.
    /// </summary>
    static bool Claim<T>(Dictionary<T, double> lastStarts, T? key, float minOverlapTime) where T : class
    {
        if (!IsDue(lastStarts, key, minOverlapTime)) return false;
        lastStarts[key!] = Clock.RealNow;
        return true;
    }

    /// <summary>The oldest source that is free; a new one when all are busy.</summary>
    public static AudioSource? GetFreeAudioSource()
    {
        if (instance == null) return null;
        // The source found is not reserved. Until it plays, another call can return the same one,
        // so the caller should start it at once.
        foreach (var source in audioSources)
            if ((source.Get<AudioEffectSource>() ?? source.Object.Add<AudioEffectSource>()).availableForUse && !source.IsPlaying)
                return source;
        var made = new SceneObject("AudioSource", instance.Object).Add<AudioSource>();
        made.Object.Add<AudioEffectSource>();
        made.Group = soundEffectsMixerGroup;
        audioSources.Add(made);
        return made;
    }

    /// <param name="fadeTime">Has no effect.</param>
    public static void PauseSounds(float fadeTime = 0)
    {
        // Paused sources leave the list: there they would look free.
        foreach (var source in audioSources.FindAll(static source => source.Clip != null && source.IsPlaying))
        {
            // Keeps the volume of this moment, which ResumeSounds returns to. FindAll has made a
            // list of its own, so removing from audioSources inside the loop is allowed.
            pausedSources.Add(new PausedAudio(source));
            source.Pause();
            audioSources.Remove(source);
        }
    }

    public static void ResumeSounds(float fadeTime = 0)
    {
        foreach (var paused in pausedSources)
        {
            paused.audioSource.Unpause();
            paused.audioSource.FadeTo(paused.startVolume, fadeTime);
        }
        // Comes after the loop, because it empties the list that the loop reads.
        TakeBackPausedSources();
    }

    public static void StopSounds(float fadeTime = 0)
    {
        // Paused sources come back first so that they are stopped too; otherwise a later
        // ResumeSounds would start them again.
        TakeBackPausedSources();
        foreach (var source in audioSources) source.FadeTo(0, fadeTime, AfterFadeAction.Stop);
    }

    static void TakeBackPausedSources()
    {
        // They join at the end, which changes the order of search: of A, B and C, with A paused,
        // the list becomes B, C, A.
        audioSources.AddRange(pausedSources.Select(static paused => paused.audioSource));
        pausedSources.Clear();
    }
}
