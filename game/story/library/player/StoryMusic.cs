/*
 * Keeps one source as the current one and moves on to the next when a new piece begins over a
 * playing one. The old source fades out and stops while the new one fades in.
 */
using Engine.Audio;
using Engine.Motion;

namespace StorySequence;

/// <summary>Fades from one piece to the next on sources that take turns.</summary>
public class StoryMusic(AudioSource[] sources)
{
    int currentAudioSourceIndex;

    public void Play(AudioClip clip, float fadeSeconds)
    {
        if (sources.Length == 0) return;
        if (sources[currentAudioSourceIndex].IsPlaying)
        {
            FadeOut(sources[currentAudioSourceIndex], fadeSeconds);
            // Two sources alternate 0, 1, 0. A single one stays at 0, and its fade-in then
            // replaces the fade-out just begun.
            currentAudioSourceIndex = (currentAudioSourceIndex + 1) % sources.Length;
        }
        var source = sources[currentAudioSourceIndex];
        source.Stop();
        source.Clip = clip;
        source.Volume = 0;
        source.Play();
        Fade(source, 1, fadeSeconds);
    }

    public void Stop(float fadeSeconds)
    {
        foreach (var source in sources)
            if (source.IsPlaying) FadeOut(source, fadeSeconds);
    }

    static void FadeOut(AudioSource source, float seconds) => Fade(source, 0, seconds).OnComplete(source.Stop);

    static Tween Fade(AudioSource source, float volume, float seconds)
    {
        // An earlier fade-out left running would pull the volume down and stop the new piece.
        Tween.Kill(source);
        return Tween.To(source, () => source.Volume, now => source.Volume = now, volume, seconds).Ease(Ease.Linear);
    }
}
