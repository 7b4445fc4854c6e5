using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Core;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The way to the sound server of most Linux desktops, on a thread of its own.</summary>
/// <remarks>SDL's own way ends the program when the server has no output, or loses its last one.</remarks>
sealed class SoundServer : IDisposable
{
    /// <summary>Frames that the server has in hand. With fewer, a busy machine makes holes in the sound; more are heard as a delay.</summary>
    const int InHand = 2048;
    /// <summary>The same during a load: it collects much garbage, which stops our thread, and nobody clicks.</summary>
    const int InHandWhileLoading = 16384;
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
        OperatingSystem.IsLinux() && SDL_GetHint(SDL_HINT_AUDIO_DRIVER) is null or "pulseaudio" && NativeLibrary.TryLoad(SoundLine.Library, out _);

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
            var line = SoundLine.Open(InHand, ending.Token, out var error);
            // SDL would wait on the main thread for one that doesn't answer.
            IsAbsent = line is null && error is not (SoundLine.NoOutput or SoundLine.TimedOut);
            if (line is null && !IsAbsent) Log.Warning($"There is no sound: the sound server {(error == SoundLine.NoOutput ? "has no output" : "doesn't answer")}.");
            while (!IsAbsent)
            {
                if (line is not null) Feed(line);
                ending.Token.WaitHandle.WaitOne(pause);
                ending.Token.ThrowIfCancellationRequested();
                line = SoundLine.Open(InHand, ending.Token, out _);
                if (line is null) continue;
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
    void Feed(SoundLine line)
    {
        Sound.HasDevice = true;
        try
        {
            do
            {
                playing.Wait(ending.Token);
                line.Hold(App.IsCovered ? InHandWhileLoading : InHand);
                Sound.Mix(part);
            }
            while (line.Write(part, ending.Token));
            Log.Info("The sound's output is gone.");
        }
        finally
        {
            Sound.HasDevice = false;
            line.Dispose();
        }
    }

    public void Dispose()
    {
        ending.Cancel();
        thread.Join(TimeSpan.FromSeconds(1));
    }
}
