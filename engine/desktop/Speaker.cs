using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Core;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The sound device, whichever the system uses now. Without one the game goes on in silence.</summary>
sealed unsafe class Speaker : IDisposable
{
    /// <summary>Seconds between two tries to reach a sound server that has ended.</summary>
    const double BetweenTries = 3;

    static readonly float[] part = new float[2048];

    SoundServer? server;
    SDL_AudioStream* stream;
    bool isLost;
    double tried;

    internal Speaker()
    {
        SoundErrors.Silence();
        // With fewer, a busy machine makes holes in the sound.
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        if (SoundServer.MayBeThere) server = new();
        else Start();
    }

    void Start()
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) Open();
        else Log.Warning($"There is no sound: {SDL_GetError()}");
    }

    void Open()
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Sound.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        Sound.HasDevice = stream is not null;
        if (stream is null) Log.Warning($"There is no sound: {SDL_GetError()}");
        else if (!Paused) SDL_ResumeAudioStreamDevice(stream);
        // The devices that were there from the start are no news. They are only told of as events are gathered.
        SessionEnd.EndWithScreen();
        SDL_PumpEvents();
        SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED, (uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_FORMAT_CHANGED);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint data, SDL_AudioStream* stream, int bytes, int total)
    {
        try
        {
            for (var left = (bytes + 7) / 8 * 2; left > 0; left -= part.Length)
            {
                var now = part.AsSpan(0, Math.Min(left, part.Length));
                Sound.Mix(now);
                fixed (float* start = now) SDL_PutAudioStreamData(stream, (nint)start, now.Length * sizeof(float));
            }
        }
        catch (Exception failure)
        {
            // An exception that left this method would end the program.
            Log.Exception(failure, "sound");
        }
    }

    /// <summary>The system has other devices now. It moves the sound to the right one by itself.</summary>
    internal void Changed(SDL_AudioDeviceEvent e)
    {
        if (e.recording) return;
        if (stream is null && e.type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED) Open();
        // With its server all devices go at once, and the system's library never looks for another server.
        isLost = !HasDevices;
        SynchronizationContext.Current?.Post(static _ => Sound.TellDeviceChanged(), null);
    }

    static bool HasDevices
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count > 0;
        }
    }

    /// <summary>Called now and then: looks for a sound server that may have begun anew.</summary>
    internal void Follow()
    {
        if (server is { IsAbsent: true })
        {
            server.Dispose();
            server = null;
            Start();
        }
        if (!isLost || WakeClock.Now - tried < BetweenTries) return;
        tried = WakeClock.Now;
        // Another way to the devices could keep them from the server.
        if (SDL_GetCurrentAudioDriver() is { } way) SDL_SetHint("SDL_AUDIO_DRIVER", way);
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) || !HasDevices) return;
        isLost = false;
        Open();
        Log.Info("The sound is back.");
    }

    internal bool Paused
    {
        get;
        set
        {
            field = value;
            server?.Paused = value;
            if (stream is null) return;
            if (value) SDL_PauseAudioStreamDevice(stream);
            else SDL_ResumeAudioStreamDevice(stream);
        }
    }

    public void Dispose()
    {
        server?.Dispose();
        Close();
    }

    void Close()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        Sound.HasDevice = false;
    }
}
