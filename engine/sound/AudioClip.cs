using System.Buffers;
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Engine.Core;
using NVorbis;

namespace Engine.Audio;

/// <summary>A sound from an .ogg or .wav file. Its head is read at once, the rest by a worker when it is first needed.</summary>
public sealed class AudioClip : Asset
{
    /// <summary>Samples of one channel: twenty minutes. A damaged file may claim more than any memory holds.</summary>
    const long Longest = 20 * 60 * Sound.Rate;
    const float LongFrom = 5, StreamedFrom = 15, BeginningSeconds = 0.75f;
    /// <summary>Samples that are unpacked in one go.</summary>
    const int Piece = 8192;

    readonly AssetFile file;
    readonly bool wave;
    readonly long start;
    UnpackedSound? beginning, whole;

    AudioClip(AssetFile file, bool wave)
    {
        this.file = file;
        this.wave = wave;
        using var stream = Open();
        (Channels, Rate, Frames, start) = wave ? WaveHead(stream) : VorbisHead(stream);
        if (Channels is not (1 or 2) || Rate <= 0 || Frames < 0) throw new InvalidDataException($"a sound of {Channels} channels at {Rate} Hz can't be played");
        if (Frames > Longest) throw new InvalidDataException($"it claims {Frames} samples, which is too long to be played");
    }

    [BeforeFirstScene(-100)]
    static void Register()
    {
        Assets.Register(".ogg", file => new AudioClip(file, wave: false));
        Assets.Register(".wav", file => new AudioClip(file, wave: true));
    }

    public int Channels { get; }
    /// <summary>Samples a second for each channel.</summary>
    public int Rate { get; }
    /// <summary>Seconds.</summary>
    public float Length => (float)((double)Frames / Rate);
    /// <summary>Samples of one channel.</summary>
    internal long Frames { get; }

    /// <summary>Memory that its samples take now.</summary>
    public long UnpackedBytes => (beginning?.Bytes ?? 0) + (whole?.Bytes ?? 0) + Streams * SoundStream.Frames * Channels * sizeof(short);

    /// <summary>Whether the clip is kept unpacked only while it plays.</summary>
    internal bool IsLong => Length > LongFrom;

    /// <summary>Whether the clip is never unpacked whole: a minute of music would take 11 MB, anew each time a panel changes the tune.</summary>
    internal bool IsStreamed => Length > StreamedFrom;

    /// <summary>Number of streams that are open now.</summary>
    internal int Streams { get; set; }

    /// <summary>Null until a worker has unpacked them all.</summary>
    internal short[]? Samples => Whole.UpTo(Frames);

    /// <summary>Asking for it sets a worker going.</summary>
    internal UnpackedSound Whole => whole ?? Unpack(ref whole, Frames);
    internal UnpackedSound? Beginning => beginning;

    /// <summary>Lets a worker begin with it, so that it starts at once when played.</summary>
    /// <remarks>Of a long one only the beginning is kept. That bridges the time until the worker is ahead with the rest.</remarks>
    public void Prepare()
    {
        if (IsLong) Unpack(ref beginning, (long)(BeginningSeconds * Rate));
        else Unpack(ref whole, Frames);
    }

    /// <summary>Gives its memory back. What plays it goes on; played anew, it is unpacked again.</summary>
    public void Unload() => beginning = whole = null;

    /// <summary>Gives back all but a prepared beginning.</summary>
    internal void Rest() => whole = null;

    protected override void HandleDestroy() => Unload();

    UnpackedSound Unpack(ref UnpackedSound? kept, long frames)
    {
        if (kept is { } present) return present;
        var made = new UnpackedSound(frames, Channels);
        // The thread that mixes may ask at the same moment.
        if (Interlocked.CompareExchange(ref kept, made, null) is { } other) return other;
        ThreadPool.UnsafeQueueUserWorkItem(Fill, made, preferLocal: false);
        return made;
    }

    void Fill(UnpackedSound sound)
    {
        var into = sound.Allocate();
        Read(piece =>
        {
            var count = Math.Min(piece.Length, into.Length - sound.Filled);
            piece[..count].CopyTo(into.AsSpan(sound.Filled));
            return (sound.Filled += count) < into.Length;
        });
    }

    /// <summary>Hands out its samples piece by piece, until the taker says no. What a damaged file lacks is silence.</summary>
    /// <param name="first">The frame to begin with.</param>
    internal void Read(Func<ReadOnlySpan<short>, bool> take, long first = 0)
    {
        var piece = new short[Piece];
        var left = (Frames - first) * Channels;
        try
        {
            using var stream = Open();
            if (wave) stream.Position = start + first * Channels * sizeof(short);
            using var vorbis = wave ? null : new VorbisReader(stream, closeOnDispose: false);
            var fine = wave ? [] : new float[Piece];
            // The reader's own jump lands beside the sample, which would click when the loop comes round.
            for (var skipped = first * Channels; vorbis is not null && skipped > 0;)
                if (vorbis.ReadSamples(fine, 0, (int)Math.Min(Piece, skipped)) is > 0 and var read) skipped -= read;
                else break;
            while (left > 0)
            {
                var count = (int)Math.Min(Piece, left);
                if (vorbis is null) stream.ReadExactly(MemoryMarshal.AsBytes(piece.AsSpan(0, count)));
                else if ((count = vorbis.ReadSamples(fine, 0, count)) == 0) break;
                else for (var i = 0; i < count; i++) piece[i] = (short)MathF.Round(fine[i] * short.MaxValue);
                left -= count;
                if (!take(piece.AsSpan(0, count))) return;
            }
        }
        catch (Exception failure)
        {
            // The program may have ended, and its content be gone.
            if (!IsDestroyed) Log.Error($"{file.FullName} cannot be played to its end: {failure.Message}");
        }
        Array.Clear(piece);
        while (left > 0 && take(piece.AsSpan(0, (int)Math.Min(Piece, left)))) left -= Piece;
    }

    Stream Open()
    {
        var stream = file.Open();
        if (stream.CanSeek) return stream;
        // Packed content can only be read from its start.
        using (stream)
        {
            var copy = new MemoryStream();
            stream.CopyTo(copy);
            copy.Position = 0;
            return copy;
        }
    }

    static (int Channels, int Rate, long Frames, long Start) WaveHead(Stream stream)
    {
        Span<byte> head = stackalloc byte[12], format = stackalloc byte[16];
        stream.ReadExactly(head);
        if (!head.StartsWith("RIFF"u8) || !head.EndsWith("WAVE"u8)) throw new InvalidDataException("this is no wave file");
        while (true)
        {
            stream.ReadExactly(head[..8]);
            var size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            if (head.StartsWith("data"u8))
            {
                var channels = BinaryPrimitives.ReadInt16LittleEndian(format[2..]);
                if (channels <= 0 || BinaryPrimitives.ReadInt16LittleEndian(format[14..]) != 16) throw new InvalidDataException("only wave files of 16 bits are read");
                return (channels, BinaryPrimitives.ReadInt32LittleEndian(format[4..]), Math.Min(size, stream.Length - stream.Position) / (2 * channels), stream.Position);
            }
            var next = stream.Position + size + size % 2;
            if (head.StartsWith("fmt "u8)) stream.ReadExactly(format);
            stream.Position = next;
        }
    }

    /// <summary>The first page tells what it is, the last one how many samples there were up to it.</summary>
    static (int Channels, int Rate, long Frames, long Start) VorbisHead(Stream stream)
    {
        const int longestPage = 65307;
        Span<byte> head = stackalloc byte[44];
        stream.ReadExactly(head);
        if (!head[28..].StartsWith("\u0001vorbis"u8)) throw new InvalidDataException("this is no Ogg Vorbis file");
        var borrowed = ArrayPool<byte>.Shared.Rent(longestPage);
        try
        {
            var end = borrowed.AsSpan(0, (int)Math.Min(longestPage, stream.Length));
            stream.Position = stream.Length - end.Length;
            stream.ReadExactly(end);
            var last = end.LastIndexOf("OggS"u8);
            if (last < 0 || last + 14 > end.Length) throw new InvalidDataException("its end is missing");
            return (head[39], BinaryPrimitives.ReadInt32LittleEndian(head[40..]), BinaryPrimitives.ReadInt64LittleEndian(end[(last + 6)..]), 0);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(borrowed);
        }
    }
}
