/*
 * Plays stereo float samples through the PulseAudio client library, which runs its own loop on a
 * second thread. Open makes the loop and the context, connects them, starts the loop and waits
 * until first the context and then the stream is ready. After that the caller alternates Hold and
 * Write, and Write sets the pace, since it returns only when samples were taken or the output
 * failed. Loop, context and stream are shared with the library's thread, so they are touched under
 * the loop's lock while it runs. A failed Write means that the line is finished: dispose it and
 * open another.
 */
using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Core;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>A connection to the sound server, and one stream of sound through it. For one thread.</summary>
/// <remarks>The library's simpler half can't change how much the server has in hand.</remarks>
sealed unsafe partial class SoundLine : IDisposable
{
    internal const string Library = "libpulse.so.0";
    /// <summary>
    /// Error codes of the context that SoundServer tells apart: with these it keeps trying, while
    /// with others it counts the server as absent.
    /// </summary>
    internal const int NoOutput = 5, TimedOut = 8;
    const int FloatSamples = 5, AdjustLatency = 0x2000;
    const int ContextReady = 4, StreamReady = 2;
    const uint AsItLikes = uint.MaxValue;
    /// <summary>Milliseconds between two looks for room; the server asks for more every ten.</summary>
    const int Wait = 5;

    readonly nint loop, context;
    nint stream;
    /// <summary>
    /// In frames, as last requested, so that Hold can skip a request that changes nothing.
    /// </summary>
    int inHand;

    SoundLine()
    {
        loop = NewLoop();
        context = NewContext(Api(loop), SDL_GetAppMetadataProperty(SDL_PROP_APP_METADATA_NAME_STRING) ?? App.Identifier);
    }

    /// <summary>Null, with the library's error, when it can't be had.</summary>
    internal static SoundLine? Open(int inHand, CancellationToken ending, out int error)
    {
        // The constructor only makes the objects; nothing reaches the server before Connect.
        var line = new SoundLine { inHand = inHand };
        var isOpen = false;
        try
        {
            isOpen = line.Connect(ending);
            // Has to be read here, because the finally block releases the context that holds it.
            error = isOpen ? 0 : Error(line.context);
            return isOpen ? line : null;
        }
        finally
        {
            // Also runs when the wait was cancelled, so a half-made line leaves neither thread nor
            // context behind.
            if (!isOpen) line.Dispose();
        }
    }

    bool Connect(CancellationToken ending)
    {
        // Needs no lock for the first call, as the loop's thread starts only with the second.
        // Without that thread the state would never move, so the wait comes last.
        if (Connect(context, null, 0, 0) < 0 || Start(loop) < 0 || !Reaches(ContextReady, ContextState, context, ending)) return false;
        Lock(loop);
        try
        {
            var format = new Format { Samples = FloatSamples, Rate = Sound.Rate, Channels = 2 };
            var buffer = BufferOf(inHand);
            stream = NewStream(context, "Game", &format, 0);
            if (stream == 0 || Play(stream, null, &buffer, AdjustLatency, 0, 0) < 0) return false;
        }
        finally
        {
            Unlock(loop);
        }
        // Comes after the unlocking: waiting with the lock held would keep the library's thread
        // from handling the server's answer.
        return Reaches(StreamReady, StreamState, stream, ending);
    }

    /// <summary>States count up to the one that is wanted, and beyond it when something has failed.</summary>
    bool Reaches(int wanted, Func<nint, int> stateOf, nint what, CancellationToken ending)
    {
        while (true)
        {
            Lock(loop);
            var state = stateOf(what);
            Unlock(loop);
            // A context that fails goes from 4 to 5 or more, a stream from 2 to 3 or more, so a
            // higher state ends the wait with false.
            if (state >= wanted) return state == wanted;
            // Sleeps up to five milliseconds without the lock, and wakes at once when cancelled;
            // the next line then throws.
            ending.WaitHandle.WaitOne(Wait);
            ending.ThrowIfCancellationRequested();
        }
    }

    /// <summary>Lets the server have so many frames in hand from now on.</summary>
    internal void Hold(int frames)
    {
        if (frames == inHand) return;
        var buffer = BufferOf(inHand = frames);
        Lock(loop);
        // The change is under way once the call returns. Releasing the operation only gives up our
        // reference and doesn't cancel it; zero means that there is none to release.
        if (SetBuffer(stream, &buffer, 0, 0) is not 0 and var change) Forget(change);
        Unlock(loop);
    }

    /// <summary>
    /// Two channels of four bytes each: 2048 frames make 16384 bytes. The largest uint leaves the
    /// other sizes to the server.
    /// </summary>
    static Buffer BufferOf(int frames) =>
        new() { Most = AsItLikes, InHand = (uint)frames * 2 * sizeof(float), BeforeStart = AsItLikes, Asked = AsItLikes, Recorded = AsItLikes };

    /// <summary>Waits until the server wants more. False when the output is gone.</summary>
    internal bool Write(ReadOnlySpan<float> samples, CancellationToken ending)
    {
        while (true)
        {
            Lock(loop);
            try
            {
                if (StreamState(stream) != StreamReady) return false;
                // Any room will do: the whole block is written even if it is larger, so the server
                // may briefly hold a little more than was asked for.
                if (Room(stream) > 0)
                    fixed (float* start = samples) return Write(stream, start, (nuint)(samples.Length * sizeof(float)), 0, 0, 0) >= 0;
            }
            finally
            {
                Unlock(loop);
            }
            ending.WaitHandle.WaitOne(Wait);
            ending.ThrowIfCancellationRequested();
        }
    }

    public void Dispose()
    {
        // Ends the loop's thread first, and must be called without the lock, which that thread may
        // need to finish. The rest then runs without locking. The loop goes last, since the
        // context was built on its interface.
        Stop(loop);
        if (stream != 0) Release(stream);
        Disconnect(context);
        ReleaseContext(context);
        Free(loop);
    }

    /// <summary>
    /// Read by the library through a pointer, so order and types of the fields must stay as they
    /// are; the same holds for Buffer.
    /// </summary>
    struct Format
    {
        internal int Samples;
        internal uint Rate;
        internal byte Channels;
    }

    /// <summary>In bytes.</summary>
    struct Buffer
    {
        internal uint Most, InHand, BeforeStart, Asked, Recorded;
    }

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_new")]
    private static partial nint NewLoop();

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_get_api")]
    private static partial nint Api(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_start")]
    private static partial int Start(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_stop")]
    private static partial void Stop(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_free")]
    private static partial void Free(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_lock")]
    private static partial void Lock(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_threaded_mainloop_unlock")]
    private static partial void Unlock(nint loop);

    [LibraryImport(Library, EntryPoint = "pa_context_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewContext(nint api, string name);

    [LibraryImport(Library, EntryPoint = "pa_context_connect", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Connect(nint context, string? server, int flags, nint spawning);

    [LibraryImport(Library, EntryPoint = "pa_context_get_state")]
    private static partial int ContextState(nint context);

    [LibraryImport(Library, EntryPoint = "pa_context_errno")]
    private static partial int Error(nint context);

    [LibraryImport(Library, EntryPoint = "pa_context_disconnect")]
    private static partial void Disconnect(nint context);

    [LibraryImport(Library, EntryPoint = "pa_context_unref")]
    private static partial void ReleaseContext(nint context);

    [LibraryImport(Library, EntryPoint = "pa_stream_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewStream(nint context, string name, Format* format, nint places);

    [LibraryImport(Library, EntryPoint = "pa_stream_connect_playback", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Play(nint stream, string? device, Buffer* buffer, int flags, nint volume, nint beside);

    [LibraryImport(Library, EntryPoint = "pa_stream_get_state")]
    private static partial int StreamState(nint stream);

    [LibraryImport(Library, EntryPoint = "pa_stream_writable_size")]
    private static partial nuint Room(nint stream);

    [LibraryImport(Library, EntryPoint = "pa_stream_write")]
    private static partial int Write(nint stream, float* samples, nuint bytes, nint free, long offset, int seek);

    [LibraryImport(Library, EntryPoint = "pa_stream_set_buffer_attr")]
    private static partial nint SetBuffer(nint stream, Buffer* buffer, nint done, nint data);

    [LibraryImport(Library, EntryPoint = "pa_operation_unref")]
    private static partial void Forget(nint operation);

    [LibraryImport(Library, EntryPoint = "pa_stream_unref")]
    private static partial void Release(nint stream);
}
