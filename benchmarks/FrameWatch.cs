using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Desktop;
using static SDL.SDL3;

namespace Benchmarks;

/// <summary>Shows a driven game in the window of a computer without a graphics card, and times its frames.</summary>
sealed partial class FrameWatch
{
    readonly List<(double Seconds, double Processor)> frames = [];
    readonly Stopwatch watch = new(), pace = new();
    double began;
    bool isWatched;

    internal unsafe FrameWatch(Driving.Game game)
    {
        SDL_Init(SDL.SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");
        var display = new PlainDisplay(SDL_CreateWindow("ours", 540, 960, 0));
        game.Launched += () => isWatched = false;
        game.Display = () =>
        {
            SDL_PumpEvents();
            pace.Restart();
            Begin();
            return display.Begin();
        };
        game.Interludes = (display.Begin, ShowInterlude);
        void ShowInterlude(SkiaSharp.SKRectI part)
        {
            display.Show(part);
            End();
            Begin();
        }
        game.Drawn += () =>
        {
            display.Show();
            End();
            if (KeepsPace && Driving.Driver.Tick - pace.Elapsed.TotalSeconds is > 0 and var left) SDL_DelayNS((ulong)(left * 1e9));
        };
    }

    void Begin()
    {
        watch.Restart();
        began = ThreadSeconds();
    }

    /// <summary>Nothing can stand still before a start's first picture: how long that takes, `launch` tells.</summary>
    void End()
    {
        if (isWatched) frames.Add((watch.Elapsed.TotalSeconds, ThreadSeconds() - began));
        isWatched = true;
    }

    /// <summary>Waits between frames as the window does, which is when workers get ahead.</summary>
    internal bool KeepsPace { get; init; }

    /// <summary>Each picture of it: how long the frame took, or the part of it since the last interlude, and how much of that the main thread computed. On a busy machine only that means anything.</summary>
    internal (double Seconds, double Processor)[] During(Action play)
    {
        frames.Clear();
        play();
        return [.. frames];
    }

    static double ThreadSeconds()
    {
        const int threadClock = 3;
        Span<long> time = stackalloc long[2];
        return ReadClock(threadClock, time) == 0 ? time[0] + time[1] / 1e9 : double.NaN;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, Span<long> time);
}
