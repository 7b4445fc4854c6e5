using Engine.Audio;
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>The sound of an effect. Music and ambience are handed to their channels and never count as running.</summary>
public class AudioElement : EffectElement
{
    /// <summary>Real seconds. However often it is asked for, a clip starts at most five times in a second.</summary>
    const float LeastRepeatTime = 0.2f;
    const float ChannelFade = 0.5f;

    /// <summary>The sound moves with the parent that its start names.</summary>
    public bool followController;
    public float volume = 1;
    /// <summary>Real seconds.</summary>
    public float minTimeBeforePlayAgain = 0.1f;
    /// <summary>The pause between repeats counts for the sound as a whole, not for each of its clips.</summary>
    public bool repeatsAsOne;
    /// <summary>Music that gave way to another piece goes on from there, and does not begin anew.</summary>
    public bool goesOn;
    /// <summary>How far the pitch strays from start to start: 0.04 is up to 4 % either way.</summary>
    public float pitchSpread;
    public List<AudioElementOption> elementOptions = [];

    internal Transform? transformToFollow;
    internal AudioEffectSource? sceneAudioObject;
    internal AudioElementOption? currentOption;

    public AudioItem? audioItem => currentOption?.effectElement;

    /// <summary>Null once the source was given back.</summary>
    AudioEffectSource? Sounding => sceneAudioObject != null && sceneAudioObject.AudioSource.Clip != null ? sceneAudioObject : null;

    internal AudioElement Copy() => new()
    {
        elementOptions = elementOptions,
        currentOption = currentOption,
        startDelay = startDelay,
        loop = loop,
        followController = followController,
        volume = volume,
        minTimeBeforePlayAgain = minTimeBeforePlayAgain,
        repeatsAsOne = repeatsAsOne,
        goesOn = goesOn,
        pitchSpread = pitchSpread,
    };

    public override void SetDefaultCondition() => currentOption = elementOptions.FirstOrDefault() ?? currentOption;
    public override void CheckCondition<T>(T value) => currentOption = AudioElementOption.Choose(elementOptions, value) ?? currentOption;

    public override bool StartElement(StartEffectParameters parameters)
    {
        startParameters = parameters;
        if (audioItem is { } item && Play(item, parameters)) IsActive = true;
        return IsActive;
    }

    bool Play(AudioItem item, StartEffectParameters start)
    {
        var unmuted = start.overrideVolume ?? volume;
        var played = start.isMuted ? 0 : unmuted;
        var repeatTime = Math.Max(minTimeBeforePlayAgain, LeastRepeatTime);
        AudioSource? source;
        switch (start.effect.effectType)
        {
            case Effect.EffectType.UI or Effect.EffectType.UICinematic:
                source = item.Play(loop, played, repeatTime, repeatsAsOne || start.checkBankGroup);
                break;
            case Effect.EffectType.Gameplay or Effect.EffectType.WorldCinematic:
                source = item.Play3D(start.effect.effectPosition, loop, played, repeatTime, repeatsAsOne || start.checkBankGroup);
                break;
            case Effect.EffectType.Music:
                item.PlayMusic(start.overrideFadeTime ?? ChannelFade, played, fadeType: AudioManager.FadeTypes.CrossFade, goesOn: goesOn);
                return false;
            case Effect.EffectType.Ambient:
                item.PlayAmbient(start.overrideFadeTime ?? ChannelFade, played);
                return false;
            default:
                return false;
        }

        if (source == null) BECSLog.Debug($"Couldn't play audio from effect; {start.effect.effectName}, due to cooldown.");
        if (source?.Get<AudioEffectSource>() is not { } effectSource) return false;
        if (start.pitchShift) source.Pitch = RandomSource.Range(start.minPitch, start.maxPitch);
        else if (pitchSpread > 0) source.Pitch = RandomSource.Range(1 - pitchSpread, 1 + pitchSpread);
        sceneAudioObject = effectSource;
        transformToFollow = start.transformToFollow;
        effectSource.Connect(this, start);
        if (start.isMuted) effectSource.Mute(unmuted);
        Duration = source.Clip!.Length;
        if (!loop) DisconnectAfter(Duration, start.effectController, start.effect);
        return true;
    }

    public override bool StopElement(StopEffectParameters parameters)
    {
        if (parameters.effect.effectType == Effect.EffectType.Ambient) EffectManager.Instance?.StopAmbience(parameters.fadeDuration);
        if (parameters.effect.effectType == Effect.EffectType.Music) EffectManager.Instance?.StopMusic(parameters.fadeDuration);
        stopParameters = parameters;
        Sounding?.ManualStop(parameters.smoothStop, parameters.fadeDuration);
        return IsActive = false;
    }

    public override void PauseElement(EffectController controller)
    {
        if (Sounding is not { } source) return;
        base.PauseElement(controller);
        source.Pause();
    }

    public override void ResumeElement(EffectController controller, Effect? effect)
    {
        if (Sounding is not { } source) return;
        if (!loop) Duration = source.Remaining;
        base.ResumeElement(controller, effect);
        source.Resume();
    }

    public override void DisconnectElement()
    {
        Sounding?.ManualStop(smoothStop: false, 0);
        base.DisconnectElement();
    }

    /// <summary>Called by a source that goes back to the pool.</summary>
    public void CheckAudioSourceConnection(AudioEffectSource source)
    {
        if (sceneAudioObject is null) DisconnectElement();
        else if (sceneAudioObject.availableForUse || ReferenceEquals(sceneAudioObject, source) || sceneAudioObject.audioElement != this)
            sceneAudioObject = null;
    }
}
