using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Core;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The way to the sound server of most Linux desktops, on a thread of its own.</summary>
/// <remarks>SDL's own way ends the program when the server has no output, or loses its last one.</remarks>
sealed unsafe partial class SoundServer : IDisposable
{
    const string Library = "libpulse-simple.so.0";
    const int Playback = 1, FloatSamples = 5, NoOutput = 5, TimedOut = 8;
    const uint AsItLikes = uint.MaxValue;
    /// <summary>Frames that the server has in hand. With fewer, a busy machine makes holes in the sound; more are heard as a delay.</summary>
    const int InHand = 2048;
    /// <summary>Between two tries to reach an output that is gone.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(3);

    readonly float[] part = new float[512];
    readonly ManualResetEventSlim playing = new(true);
    readonly CancellationTokenSource ending = new();
    readonly SynchronizationContext? frames = SynchronizationContext.Current;
    readonly Thread thread;

    internal SoundServer()
    {
        thread = new(Run) { IsBackground = true, Name = "sound" };
        thread.Start();
    }

    /// <summary>Whether there may be such a server, and nobody asks for another way.</summary>
    internal static bool MayBeThere =>
        OperatingSystem.IsLinux() && SDL_GetHint(SDL_HINT_AUDIO_DRIVER) is null or "pulseaudio" && NativeLibrary.TryLoad(Library, out _);

    /// <summary>Whether there was no server at the start, or none that lets us in.</summary>
    internal bool IsAbsent { get; private set; }

    internal bool Paused
    {
        set
        {
            if (value) playing.Reset();
            else playing.Set();
        }
    }

    void Run()
    {
        try
        {
            SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
            var server = Open(out var error);
            // SDL would wait on the main thread for one that doesn't answer.
            IsAbsent = server == 0 && error is not (NoOutput or TimedOut);
            if (server == 0 && !IsAbsent) Log.Warning($"There is no sound: the sound server {(error == NoOutput ? "has no output" : "doesn't answer")}.");
            while (!IsAbsent)
            {
                if (server != 0) Feed(server);
                ending.Token.WaitHandle.WaitOne(pause);
                ending.Token.ThrowIfCancellationRequested();
                server = Open(out _);
                if (server == 0) continue;
                Log.Info("The sound is back.");
                frames?.Post(static _ => Sound.TellDeviceChanged(), null);
            }
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            // An exception that left this method would end the program.
            Log.Exception(failure, "sound");
        }
    }

    /// <summary>Plays until the output is gone.</summary>
    void Feed(nint server)
    {
        Sound.HasDevice = true;
        try
        {
            fixed (float* start = part)
            {
                do
                {
                    playing.Wait(ending.Token);
                    Sound.Mix(part);
                }
                while (Write(server, start, (nuint)(part.Length * sizeof(float)), out _) >= 0);
            }
            Log.Info("The sound's output is gone.");
        }
        finally
        {
            Sound.HasDevice = false;
            Close(server);
        }
    }

    public void Dispose()
    {
        ending.Cancel();
        // An output that has been put to sleep takes nothing, and would keep the program.
        thread.Join(TimeSpan.FromSeconds(1));
    }

    static nint Open(out int error)
    {
        var format = new Format { Samples = FloatSamples, Rate = Sound.Rate, Channels = 2 };
        var buffer = new Buffer { Most = AsItLikes, InHand = InHand * 2 * sizeof(float), BeforeStart = AsItLikes, Asked = AsItLikes, Recorded = AsItLikes };
        return Open(null, SDL_GetAppMetadataProperty(SDL_PROP_APP_METADATA_NAME_STRING) ?? App.Identifier, Playback, null, "Game", &format, null, &buffer, out error);
    }

    [LibraryImport(Library, EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? server, string name, int direction, string? device, string stream, Format* format, void* places, Buffer* buffer, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_write")]
    private static partial int Write(nint server, void* samples, nuint bytes, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_free")]
    private static partial void Close(nint server);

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
}
