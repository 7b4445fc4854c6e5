using System.Numerics;

namespace Engine.Audio;

/// <summary>A clip on its way to the speakers. Everything here happens under the lock of <see cref="Sound"/>.</summary>
sealed class Voice(AudioClip clip, bool loop, float volume = 1)
{
    /// <summary>Samples that every change of loudness takes, however small the pieces in which the device asks for them.</summary>
    const int Fade = Sound.Rate / 100;

    // Kept, so that unloading the clip does not cut the sound.
    UnpackedSound? unpacked;
    SoundStream? stream;
    double position;
    // The frames of the stream before this round of a loop.
    long earlier;
    // The gain now, where it is going, and the samples left until it is there.
    Vector2 reached, aim;
    int fading;
    bool begun, leaving;

    internal AudioClip Clip => clip;
    internal float Volume => volume;
    /// <summary>Loudness of the left and the right side. A value that is no number would spoil all other sounds too.</summary>
    internal Vector2 Gain { get; set => field = float.IsFinite(value.X + value.Y) ? value : default; }
    internal float Pitch { get; set; } = 1;
    internal bool Loop { get; set; } = loop;
    internal bool Paused { get; set; }
    internal bool Ended { get; private set; }

    internal double Seconds
    {
        get => position / clip.Rate;
        init => position = Math.Clamp(value * clip.Rate, 0, clip.Frames);
    }

    /// <summary>Fades out within a hundredth of a second, as a cut would click.</summary>
    internal void Leave()
    {
        if (IsSilent) Ended = true;
        leaving = true;
    }

    /// <summary>Moves on without being heard.</summary>
    internal void Pass(double seconds)
    {
        if (leaving) Ended = true;
        else if (!Paused) Move(seconds * clip.Rate * Pitch);
        Release();
    }

    /// <summary>Ends the unpacking that goes on for this voice.</summary>
    internal void Release()
    {
        stream?.Close();
        stream = null;
        earlier = 0;
    }

    void Move(double frames)
    {
        position += frames;
        if (position >= 0 && position < clip.Frames) return;
        if (!Loop || clip.Frames == 0) Ended = true;
        else
        {
            var rounds = (long)Math.Floor(position / clip.Frames) * clip.Frames;
            position -= rounds;
            if (stream is not null) earlier += rounds;
        }
    }

    /// <summary>Adds the voice to what the others have written, left and right by turns.</summary>
    internal void Mix(Span<float> into)
    {
        var wanted = leaving || Paused ? Vector2.Zero : Gain;
        // The position may have been set to the very end.
        Move(0);
        if (Rests || SamplesFor(into.Length / 2) is not { } s) return;
        // A clip begins as it was made; entered in its middle, it is faded in. The seam of a long loop is such a middle.
        if (!begun && position == 0 && !(Loop && clip.IsLong)) reached = aim = wanted;
        begun = true;
        if (aim != wanted)
        {
            aim = wanted;
            fading = Fade;
        }

        var stereo = clip.Channels == 2 ? 1 : 0;
        var step = Step;
        var count = (int)clip.Frames;
        // A stream goes on where a whole clip begins again.
        var (held, afterLast) = stream is null ? (int.MaxValue, 0) : (SoundStream.Frames - 1, count);
        var i = 0;
        for (; i < into.Length && !Ended && (fading > 0 || aim != Vector2.Zero); i += 2)
        {
            var at = (int)position;
            var next = at + 1 < count ? at + 1 : Loop ? afterLast : at;
            var part = (float)(position - at);
            var (a, b) = ((int)((earlier + at) & held) << stereo, (int)((earlier + next) & held) << stereo);
            if (fading > 0) reached = --fading == 0 ? aim : reached + (aim - reached) / (fading + 1);
            into[i] += reached.X * (s[a] + (s[b] - s[a]) * part);
            into[i + 1] += reached.Y * (s[a + stereo] + (s[b + stereo] - s[a + stereo]) * part);
            position += step;
            if (position >= count || position < 0) Move(0);
        }
        if (leaving && IsSilent) Ended = true;
        else if (!Paused && !Ended) Move((into.Length - i) / 2 * step);
    }

    /// <summary>Null while the worker has not come so far; then the voice waits.</summary>
    short[]? SamplesFor(int frames)
    {
        var end = earlier + (long)(position + frames * Step) + 2;
        var samples = clip.IsStreamed ? (stream ??= new(clip, (long)position)).Between(earlier + (long)position, end) : (unpacked ??= clip.Whole).UpTo(Math.Min(clip.Frames, end));
        return samples ?? clip.Beginning?.UpTo(end);
    }

    /// <summary>Whether so many frames can be mixed now.</summary>
    internal bool IsReadyFor(int frames) => Rests || SamplesFor(frames) is not null;

    bool Rests => Ended || Paused && IsSilent;

    bool IsSilent => reached == Vector2.Zero;

    double Step => (double)clip.Rate / Sound.Rate * Pitch;
}
