namespace Bellhaven.EffectControlSystem;

/// <summary>An authored request to start, stop, pause or mute effects, with all its options.</summary>
[Unused]
public class EffectAction
{
    public enum ActionToDo { Start, Stop, Pause, Resume, Mute, UnMute, StopMusic, StopAmbience }

    /// <summary>Have no effect.</summary>
    public float totalRows = 1, newRows = 1;
    public ActionToDo doAction;
    /// <summary>Every start plays at this volume, whatever <see cref="useOverrideVolume"/> says.</summary>
    public float overrideVolume = 1;
    public bool useOverrideVolume;
    public bool pitchShift;
    public float minPitch = 1, maxPitch = 1;
    public bool ignoreMaxDoubleup, stopOldestInstance, dontPlayIfPlaying, checkBankGroup;
    public int stopInstances = -1;
    /// <summary>Lets <see cref="stopInstances"/> and <see cref="fadeDuration"/> count.</summary>
    public bool useStopInstances;
    public bool stopFromOldest, smoothStop;
    public float fadeDuration;
    public ParticleStopBehavior stopBehavior;

    public float? OverrideVolume => useOverrideVolume && overrideVolume >= 0 ? overrideVolume : null;
    public float MinPitch => pitchShift && minPitch >= 0 ? minPitch : 1;
    public float MaxPitch => pitchShift && maxPitch >= 0 ? maxPitch : 1;
    public int? StopInstances => useStopInstances && stopInstances >= 0 ? stopInstances : null;
    public float FadeDuration => useStopInstances ? Math.Max(fadeDuration, 0) : 0;

    internal StartOptions StartOptions =>
        new(null, overrideVolume, pitchShift, minPitch, maxPitch, ignoreMaxDoubleup, stopOldestInstance, dontPlayIfPlaying, checkBankGroup);

    internal StopOptions StopOptions => new(StopInstances, stopFromOldest, smoothStop, FadeDuration, stopBehavior);

    public virtual void DoAction() { }
}
