using System.Numerics;
using Engine.Core;

namespace Engine.Audio;

/// <summary>Plays clips. At its end it stops and keeps its clip.</summary>
public sealed class AudioSource : Component
{
    [Data] AudioMixer? mixer;
    /// <summary>Path of a group, or a part of it.</summary>
    [Data] string output = "";

    readonly List<Voice> once = [];
    Voice? voice;
    double start;

    /// <summary>Another clip ends the one that plays.</summary>
    [Data]
    public AudioClip? Clip
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            Leave(ref voice);
            start = 0;
            field = value;
        }
    }

    /// <summary>From 0 to 1, also when given what is no number: a fade could never leave that.</summary>
    [Data] public float Volume { get; set => field = value > 0 ? Math.Min(value, 1) : 0; } = 1;
    /// <summary>2 plays twice as fast, an octave higher.</summary>
    [Data] public float Pitch { get; set => field = value > 0 ? Math.Min(value, 8) : 0; } = 1;
    [Data] public bool Loop { get; set; }

    /// <summary>0 sounds the same everywhere, 1 wholly depends on the place. Ends the use of <see cref="BlendCurve"/>.</summary>
    [Data]
    public float Blend
    {
        get;
        set
        {
            field = value;
            BlendCurve = null;
        }
    }

    /// <summary>The blend by distance, as a share of the greatest one.</summary>
    [Data] public Curve? BlendCurve { get; set; }
    /// <summary>Up to here it is as loud as it can be.</summary>
    [Data] public float LeastDistance { get; set; } = 5;
    /// <summary>From here on it is silent.</summary>
    [Data] public float GreatestDistance { get; set; } = 25;

    /// <summary>Only kept: every sound plays, and none changes its pitch as it passes.</summary>
    [Data] public int Priority { get; set; } = 128;
    [Data] public float Doppler { get; set; }

    public AudioMixerGroup? Group
    {
        get => field ??= mixer?.Find(output);
        set
        {
            field = value;
            mixer = value?.Mixer;
            output = value?.path ?? "";
        }
    }

    public bool IsPlaying => Plays(voice) || once.Exists(Plays);

    static bool Plays(Voice? v) => v is { Ended: false, Paused: false };

    /// <summary>Seconds from the start of the clip.</summary>
    public float Time
    {
        get => (float)(voice is { Ended: false } v ? v.Seconds : start);
        set
        {
            start = value > 0 ? value : 0;
            if (voice is not { Ended: false } v) return;
            // A jump would click: one voice fades out while the next fades in.
            Leave(ref voice);
            if (Clip != null) voice = Begin(new Voice(Clip, Loop) { Seconds = start, Paused = v.Paused });
            start = 0;
        }
    }

    /// <summary>Goes on after a pause; else it starts at <see cref="Time"/>, or anew if it plays.</summary>
    public void Play()
    {
        if (voice is { Ended: false, Paused: true })
        {
            Unpause();
            return;
        }
        if (voice is { Ended: false }) start = 0;
        Leave(ref voice);
        if (Clip != null && IsActive) voice = Begin(new Voice(Clip, Loop) { Seconds = start });
        start = 0;
    }

    /// <summary>Plays a clip beside whatever else the source plays.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1)
    {
        if (clip != null && IsActive) once.Add(Begin(new Voice(clip, loop: false, Math.Clamp(volume, 0, 1))));
    }

    Voice Begin(Voice begun)
    {
        Follow(begun, Loudness());
        Sound.Play(this, begun);
        return begun;
    }

    public void Pause() => SetPaused(true);
    public void Unpause() => SetPaused(false);

    void SetPaused(bool paused)
    {
        lock (Sound.Gate)
        {
            if (voice is not null) voice.Paused = paused;
            foreach (var v in once) v.Paused = paused;
        }
    }

    /// <summary>The next start is from the beginning.</summary>
    public void Stop()
    {
        Leave(ref voice);
        foreach (var v in once) Leave(v);
        once.Clear();
        start = 0;
    }

    static void Leave(ref Voice? v)
    {
        if (v is not null) Leave(v);
        v = null;
    }

    static void Leave(Voice v)
    {
        lock (Sound.Gate) v.Leave();
    }

    /// <summary>Brings the source's voices up to date. False when there are none.</summary>
    internal bool Follow()
    {
        if (voice is { Ended: true }) voice = null;
        once.RemoveAll(static v => v.Ended);
        if (voice is null && once.Count == 0) return false;
        var gain = Loudness();
        if (voice is not null)
        {
            voice.Loop = Loop;
            Follow(voice, gain);
        }
        foreach (var v in once) Follow(v, gain);
        return true;
    }

    void Follow(Voice v, Vector2 gain)
    {
        v.Gain = gain * v.Volume;
        v.Pitch = Pitch;
    }

    /// <summary>The gain of the left and the right side. Only x and y count: cameras stand far before the world.</summary>
    Vector2 Loudness()
    {
        var gain = Volume * (Group?.Gain ?? 1);
        if (Blend <= 0 && BlendCurve is null || GreatestDistance <= 0) return new(gain);
        var place = Transform.Position;
        var way = new Vector2(place.X, place.Y) - Sound.Ear;
        var distance = way.Length();
        var blend = Math.Clamp(BlendCurve?.At(Math.Min(1, distance / GreatestDistance)) ?? Blend, 0, 1);
        var near = distance <= LeastDistance ? 1 : Math.Clamp((GreatestDistance - distance) / (GreatestDistance - LeastDistance), 0, 1);
        gain *= 1 - blend + blend * near;
        var side = blend * Math.Clamp(way.X / GreatestDistance, -1, 1);
        return gain * new Vector2(Math.Min(1, 1 - side), Math.Min(1, 1 + side));
    }

    protected override void HandleDisable() => Stop();
}
