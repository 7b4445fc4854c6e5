using System.Collections;
using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

public enum AfterFadeAction { Stop, Pause, Nothing }

/// <summary>Fades of sources. They count real time, and each source has one at most.</summary>
public static class AudioExtensions
{
    sealed class Fades
    {
        public Routine? Running;
        public int Count;
    }

    static readonly System.Runtime.CompilerServices.ConditionalWeakTable<AudioSource, Fades> fades = [];

    /// <summary>Takes the place of the fade that is under way; what was to follow that one does not happen.</summary>
    public static void FadeTo(this AudioSource source, float volume, float time, AfterFadeAction action = AfterFadeAction.Nothing)
    {
        var own = fades.GetOrCreateValue(source);
        own.Running?.Stop();
        own.Count++;
        if (time > 0) own.Running = CoroutineHelper.Instance.StartRoutine(Fade(source, volume, time, action));
        else Arrive(source, volume, action);
    }

    internal static void StopFade(this AudioSource source) => fades.GetOrCreateValue(source).Running?.Stop();

    /// <summary>Tells whether anybody has faded it since.</summary>
    internal static int FadesSoFar(this AudioSource source) => fades.GetOrCreateValue(source).Count;

    static IEnumerator Fade(AudioSource source, float volume, float time, AfterFadeAction action)
    {
        var start = source.Volume;
        for (var passed = 0f; passed < time;)
        {
            passed += Clock.RealDelta;
            source.Volume = float.Lerp(start, volume, Math.Min(passed / time, 1));
            yield return null;
        }
        Arrive(source, volume, action);
    }

    static void Arrive(AudioSource source, float volume, AfterFadeAction action)
    {
        source.Volume = volume;
        if (action == AfterFadeAction.Stop) source.Stop();
        else if (action == AfterFadeAction.Pause) source.Pause();
    }
}
