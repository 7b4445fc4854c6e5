using System.Diagnostics;
using Engine.Desktop;
using SDL;
using Tests;
using static SDL.SDL3;

namespace Benchmarks;

/// <summary>Helps benchmarks that need a window.</summary>
static unsafe class OnScreen
{
    /// <summary>The folder of the source.</summary>
    internal static string Root { get; } = FindRoot(AppContext.BaseDirectory);

    static string FindRoot(string folder) => File.Exists(Path.Combine(folder, "makedo.slnx")) ? folder : FindRoot(Path.GetDirectoryName(folder)!);

    /// <summary>True when a screen is there; else the whole benchmark has run in a process with a virtual one.</summary>
    internal static bool Ready(string name)
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }) return true;
        using var screen = new VirtualScreen();
        var start = new ProcessStartInfo(Environment.ProcessPath!, name);
        start.Environment["DISPLAY"] = screen.Name;
        using var again = Process.Start(start)!;
        again.WaitForExit();
        if (again.ExitCode != 0) throw new InvalidOperationException($"{name} failed on a virtual screen.");
        return false;
    }

    internal static CardDisplay Window(int width, int height)
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        CardDisplay.Prepare();
        var window = SDL_CreateWindow("ours", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        return CardDisplay.Create(window, out var problem) ?? throw new InvalidOperationException(problem);
    }
}
