using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The window with its mouse, keys and sound, and the loop that runs the host in it.</summary>
public sealed unsafe partial class Window : IWindow, IDisposable
{
    const int FrameRateWithoutFocus = 10;
    /// <summary>Seconds between two whole pictures of a program that hurries. Interludes show the screen in front more often, and cost less.</summary>
    const double HurriedPause = 0.1;
    /// <summary>Seconds between two pictures that nobody asks for. There have to be some, as a desktop that missed one would never ask again.</summary>
    const double UnseenPause = 1;
    /// <summary>For reminders that the system is slow to take: until the program has ended, the player can't start it again.</summary>
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(5);

    readonly PosixSignalRegistration[] signals;
    readonly string title;
    SDL_Window* window;
    Speaker? speaker;
    Host host = null!;
    readonly Rhythm rhythm = new();
    readonly Thread thread = Thread.CurrentThread;
    volatile bool told;
    bool minimised, inFrame;
    /// <summary>The process may be older: ./play builds in it first.</summary>
    readonly long made = Stopwatch.GetTimestamp();
    double last, shown;
    int rate;

    /// <summary>Makes a window that nobody sees yet. From now on the size of the screen and the language are known.</summary>
    /// <param name="size">In the system's units; without one, as large as suits the screen.</param>
    /// <param name="openGL">Draws through OpenGL even where no graphics card is behind it.</param>
    /// <param name="icon">A picture file of any kind, for the window's bar and the desktop's lists.</param>
    public Window(string title, (int Width, int Height)? size = null, bool openGL = false, Stream? icon = null)
    {
        this.title = title;
        // Closing the terminal or shutting down must save too.
        signals = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(s => PosixSignalRegistration.Create(s, call =>
        {
            call.Cancel = true;
            told = true;
            Wake();
        }))];
        SDL_SetHint("SDL_NO_SIGNAL_HANDLERS", "1");
        // With it, a quick click that a window manager looks at and hands on comes twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // A player who comes back from another window means the key that they click.
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");
        SDL_SetAppMetadata(title, App.Version, App.Identifier);
        // Desktops that find no entry of ours in their menu name the window by this.
        SDL_SetHint("SDL_APP_ID", title);
        triesOpenGL = openGL || CardDisplay.MayBeReal;
        if (!triesOpenGL) AvoidWayland();
        FindScreen();
        if (Locale() is { } locale) App.Locale = locale;

        // Windows takes that of the program, and would make ours smaller in a way that darkens it.
        if (icon is not null && !OperatingSystem.IsWindows()) this.icon = ReadIcon(icon);
        var (w, h) = size ?? FirstSize();
        insistsOnOpenGL = openGL;
        if (triesOpenGL)
        {
            CardDisplay.Prepare();
            window = Open(w, h, SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window is null) lacking = SDL_GetError();
        }
        if (window is null) window = Open(w, h, 0);
        if (window is null) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
        int pixelsW, pixelsH;
        SDL_GetWindowSizeInPixels(window, &pixelsW, &pixelsH);
        Screen.Fit(new(0, 0, pixelsW, pixelsH));
    }

    /// <summary>Runs frames until the program quits.</summary>
    /// <param name="beforeFrame">Called before each.</param>
    public void Run(Host host, Action? beforeFrame = null)
    {
        this.host = host;
        if (display is null) Connect();
        if (lacking is not null) Log.Warning($"There is no OpenGL, so pictures are drawn without the graphics card: {lacking}");
        else if (display is PlainDisplay) Log.Info($"There is no graphics card{(triesOpenGL ? $", only {Device.GraphicsCard}" : "")}: pictures are drawn without it.");
        App.Window = this;
        if (App.KeepScreenOn) SDL_DisableScreenSaver();
        last = WakeClock.Now;
        SessionEnd.Watch(window, EndAtOnce);
        host.Interludes = (() => SessionEnd.IsScreenGone ? null : display!.Begin(), part => display!.Show(part));
        while (!host.HasQuit)
        {
            ReadEvents();
            beforeFrame?.Invoke();
            Frame();
        }
        SessionEnd.Forget();
    }

    void Frame()
    {
        var now = WakeClock.Now;
        var passed = now - last;
        last = now;
        if (minimised)
        {
            Step(passed, null);
            return;
        }
        if (App.Hurries && now - shown < HurriedPause)
        {
            Step(passed, null);
            // The load may only be waiting for a worker.
            SDL_Delay(1);
            return;
        }
        if (WaylandSight.IsGone && now - shown < UnseenPause)
        {
            Step(passed, null);
            speaker?.Follow();
            Doze();
            return;
        }
        if (display is CardDisplay { IsLost: true }) LeaveCard();
        Step(passed, display!.Begin());
        if (host.HasQuit) return;
        WaylandSight.Ask(window);
        display.Show();
        shown = WakeClock.Now;
        if (speaker is null)
        {
            Log.Info($"First picture {Stopwatch.GetElapsedTime(made).TotalSeconds:0.00} s after the window was asked for");
            // Not sooner: finding a device may take a while.
            speaker = new Speaker();
        }
        speaker.Follow();
        Type(TextField.Focused is not null);
        if (App.Hurries) return;
        Pace();
        if (!App.Focused) Doze();
    }

    void Step(double passed, SKCanvas? canvas)
    {
        inFrame = true;
        host.Frame(passed, canvas);
        inFrame = false;
        SessionEnd.EndWithScreen();
    }

    /// <summary>Draws fewer pictures for a player who looks elsewhere. Whatever the mouse does in the window ends the wait.</summary>
    void Doze()
    {
        var left = last + 1.0 / FrameRateWithoutFocus - WakeClock.Now;
        if (left <= 0) return;
        SessionEnd.EndWithScreen();
        SDL_WaitEventTimeout(null, (int)(left * 1000));
    }

    void Pace()
    {
        var card = display as CardDisplay;
        if (rate != App.FrameRate)
        {
            rate = App.FrameRate;
            rhythm.ScreenWaits = card?.Follow(rate) == true;
        }
        var screenWaited = rhythm.ScreenWaits;
        var wait = rhythm.AfterPicture(SDL_GetTicksNS(), rate);
        if (screenWaited && !rhythm.ScreenWaits) card?.Hurry();
        // Not the precise delay, which spins through its last millisecond.
        if (wait > 0) SDL_DelayNS(wait);
    }

    /// <summary>Saves and ends the game, as the system leaves no time for another turn of the loop. False in the middle of a frame, where it can't be saved as a whole.</summary>
    bool EndAtOnce()
    {
        told = true;
        if (inFrame || Thread.CurrentThread != thread) return false;
        var longest = TimeSpan.FromSeconds(4);
        host.Devices.Close();
        host.Frame(0);
        Workers.WaitForAll(longest);
        reminding.Wait(longest);
        return true;
    }

    public void Dispose()
    {
        foreach (var signal in signals) signal.Dispose();
        App.Window = null;
        speaker?.Dispose();
        display?.Dispose();
        WaylandSight.Forget();
        SDL_DestroyWindow(window);
        SDL_DestroySurface(icon);
        SDL_Quit();
        // Nobody sees the window any more that would have to wait.
        reminding.Wait(LongestFarewell);
    }
}
