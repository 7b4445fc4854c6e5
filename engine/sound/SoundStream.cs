using System.Collections.Concurrent;

namespace Engine.Audio;

/// <summary>The next seconds of a clip, which a thread unpacks just ahead of one voice. At the clip's end it begins again, and frames count on.</summary>
/// <remarks>A thread of its own, as the workers may have seconds of art to make.</remarks>
sealed class SoundStream
{
    /// <summary>Number of frames that are held; frame n lies at n modulo this. A power of two.</summary>
    internal const int Frames = 1 << 18;

    // The memory of streams that have ended, for one channel and for two: every panel with a tune of its own would leave megabytes of garbage.
    static readonly ConcurrentStack<short[]>[] spare = [new(), new()];

    readonly AudioClip clip;
    readonly object gate = new();
    short[] samples = [];
    // Samples since the clip's first: all that were unpacked, and those that the voice is done with.
    long filled, passed;
    bool closed;

    /// <param name="first">The frame that is wanted first.</param>
    internal SoundStream(AudioClip clip, long first)
    {
        this.clip = clip;
        filled = passed = first * clip.Channels;
        clip.Streams++;
        new Thread(Fill) { IsBackground = true, Name = "Sound stream" }.Start();
    }

    /// <summary>Null unless these frames are there. Earlier ones are given up.</summary>
    internal short[]? Between(long first, long end)
    {
        lock (gate)
        {
            passed = first * clip.Channels;
            if (filled - passed < samples.Length * 3 / 4) Monitor.Pulse(gate);
            return filled >= end * clip.Channels ? samples : null;
        }
    }

    internal void Close()
    {
        clip.Streams--;
        lock (gate)
        {
            closed = true;
            Monitor.Pulse(gate);
        }
    }

    void Fill()
    {
        samples = spare[clip.Channels - 1].TryPop(out var used) ? used : new short[Frames * clip.Channels];
        for (var first = filled / clip.Channels; !Volatile.Read(ref closed); first = 0) clip.Read(Take, first);
        spare[clip.Channels - 1].Push(samples);
    }

    bool Take(ReadOnlySpan<short> piece)
    {
        lock (gate)
            while (!closed && filled + piece.Length - passed > samples.Length) Monitor.Wait(gate);
        var at = (int)(filled % samples.Length);
        var fitting = Math.Min(piece.Length, samples.Length - at);
        piece[..fitting].CopyTo(samples.AsSpan(at));
        piece[fitting..].CopyTo(samples);
        lock (gate)
        {
            filled += piece.Length;
            return !closed;
        }
    }
}
