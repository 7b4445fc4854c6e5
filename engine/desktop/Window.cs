using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The window with its mouse, keys and sound, and the loop that runs the host in it.</summary>
public sealed unsafe class Window : IWindow, IDisposable
{
    const int FrameRateWithoutFocus = 10;
    /// <summary>Seconds between two whole pictures of a program that hurries. Interludes show the screen in front more often, and cost less.</summary>
    const double HurriedPause = 0.1;
    /// <summary>Seconds between two pictures that nobody asks for. There have to be some, as a desktop that missed one would never ask again.</summary>
    const double UnseenPause = 1;

    readonly PosixSignalRegistration[] signals;
    readonly bool insistsOnOpenGL, triesOpenGL;
    readonly string title;
    readonly SDL_Surface* icon;
    SDL_Window* window;
    Display? display;
    Speaker? speaker;
    Host host = null!;
    string? lacking;
    readonly Rhythm rhythm = new();
    readonly Thread thread = Thread.CurrentThread;
    volatile bool told, wantsAttention;
    Task reminding = Task.CompletedTask;
    bool minimised, typing, inFrame;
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

    static void FindScreen()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"There is no screen to show a window on: {SDL_GetError()}");
        ScreenErrors.Survive();
        SDL_EnableScreenSaver();
    }

    /// <summary>Takes the desktop's X server, if it has one. To Wayland, SDL brings pictures through OpenGL alone, and without a card that costs more than drawing them.</summary>
    /// <returns>False where somebody has chosen the way, or there is only one.</returns>
    static bool AvoidWayland() =>
        OperatingSystem.IsLinux() && SDL_GetHint(SDL_HINT_VIDEO_DRIVER) is null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is not null
        && Environment.GetEnvironmentVariable("DISPLAY") is not null && SDL_SetHint("SDL_VIDEO_DRIVER", "x11,wayland");

    SDL_Window* Open(int w, int h, SDL_WindowFlags more)
    {
        var opened = SDL_CreateWindow(title, w, h, SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | more);
        if (opened is null) return null;
        SDL_SetWindowMinimumSize(opened, 180, 320);
        if (icon is not null) SDL_SetWindowIcon(opened, icon);
        return opened;
    }

    /// <summary>The picture in all sizes that desktops ask for: their own ways to make it smaller are rough.</summary>
    static SDL_Surface* ReadIcon(Stream picture)
    {
        using var whole = SKBitmap.Decode(picture);
        var sizes = Copy(whole);
        for (var size = whole.Width / 2; size >= 16; size /= 2)
        {
            using var smaller = whole.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            var copy = Copy(smaller);
            SDL_AddSurfaceAlternateImage(sizes, copy);
            SDL_DestroySurface(copy);
        }
        return sizes;
    }

    static SDL_Surface* Copy(SKBitmap picture)
    {
        var copy = SDL_CreateSurface(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        picture.PeekPixels().ReadPixels(new SKImageInfo(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul), copy->pixels, copy->pitch);
        return copy;
    }

    /// <summary>Finds the graphics card and shows the window. This takes a while, in which another thread may build the host.</summary>
    public void Connect()
    {
        if (triesOpenGL && lacking is null)
        {
            display = CardDisplay.Create(window, out lacking);
            if (display is CardDisplay card && (insistsOnOpenGL || CardDisplay.IsReal))
            {
                SDL_ShowWindow(window);
                card.WarmUp();
                return;
            }
            if (SDL_GetCurrentVideoDriver() == "wayland" && AvoidWayland()) ChangeScreen();
            else OpenAnew();
        }
        DrawPlainly();
    }

    /// <summary>A window that was made for OpenGL takes no other pictures.</summary>
    void OpenAnew()
    {
        display?.Dispose();
        int w, h, x, y;
        SDL_GetWindowSize(window, &w, &h);
        var wasShown = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_HIDDEN) == 0;
        SDL_GetWindowPosition(window, &x, &y);
        WaylandSight.Forget();
        SDL_DestroyWindow(window);
        window = Open(w, h, 0);
        if (wasShown) SDL_SetWindowPosition(window, x, y);
    }

    /// <summary>Before anybody has seen the window.</summary>
    void ChangeScreen()
    {
        display?.Dispose();
        int w, h;
        SDL_GetWindowSize(window, &w, &h);
        WaylandSight.Forget();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        FindScreen();
        window = Open(w, h, 0);
    }

    void DrawPlainly()
    {
        // Else SDL would copy our pixels through the OpenGL that we have just turned down, and make the window anew for it.
        SDL_SetHint("SDL_FRAMEBUFFER_ACCELERATION", "0");
        display = new PlainDisplay(window);
        SDL_ShowWindow(window);
    }

    internal Display? Display => display;

    /// <summary>The card does not come back: from now on pictures are drawn without it.</summary>
    void LeaveCard()
    {
        Log.Warning("The graphics card is lost: pictures are drawn without it from now on.");
        OpenAnew();
        DrawPlainly();
        rhythm.ScreenWaits = typing = false;
        SessionEnd.Watch(window, EndAtOnce);
    }

    /// <summary>Saves and ends the game, as the system leaves no time for another turn of the loop. False in the middle of a frame, where it can't be saved as a whole.</summary>
    bool EndAtOnce()
    {
        told = true;
        if (inFrame || Thread.CurrentThread != thread) return false;
        host.Devices.Close();
        host.Frame(0);
        Workers.WaitForAll(TimeSpan.FromSeconds(4));
        return true;
    }

    /// <summary>The tallest that leaves room for the system's bars.</summary>
    static (int, int) FirstSize()
    {
        SDL_Rect free;
        var height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) ? free.h : 1080;
        height = height >= 2040 ? 1920 : height >= 1360 ? 1280 : Math.Min(960, height - 40);
        return (height * Screen.Width / Screen.Height, height);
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
        if (SessionEnd.IsScreenGone) SessionEnd.EndWithScreen();
    }

    /// <summary>Draws fewer pictures for a player who looks elsewhere. Whatever the mouse does in the window ends the wait.</summary>
    void Doze()
    {
        var left = last + 1.0 / FrameRateWithoutFocus - WakeClock.Now;
        if (left > 0) SDL_WaitEventTimeout(null, (int)(left * 1000));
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

    void Type(bool wanted)
    {
        if (typing == wanted) return;
        typing = wanted;
        if (typing) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    void ReadEvents()
    {
        SDL_Event e;
        // Nothing but alarms runs until the window comes back.
        if (minimised && SDL_WaitEventTimeout(&e, MillisecondsToRest)) Read(e);
        while (SDL_PollEvent(&e)) Read(e);
        if (told) host.Devices.Close();
        if (Interlocked.Exchange(ref wantsAttention, false)) SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>A minute at most while an alarm is set: the wait does not count the computer's sleep.</summary>
    static int MillisecondsToRest => Alarm.Next is { } next ? (int)Math.Clamp((next - Clock.UtcNow).TotalMilliseconds + 1, 1, 60_000) : -1;

    /// <summary>Ends the rest of a minimised window, from any thread.</summary>
    static void Wake()
    {
        var wake = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&wake);
    }

    void Read(in SDL_Event e)
    {
        var devices = host.Devices;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT: devices.Close(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: devices.Focus(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: devices.Focus(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED: rate = 0; break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: Minimise(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED: Minimise(false); break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: MoveTo(e.motion.x, e.motion.y); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                if (MoveTo(e.button.x, e.button.y)) devices.Button(true);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                MoveTo(e.button.x, e.button.y);
                devices.Button(false);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: devices.Scroll(e.wheel.x, e.wheel.y); break;

            case SDL_EventType.SDL_EVENT_TEXT_INPUT: devices.Type(e.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: Press(e.key); break;

            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED or SDL_EventType.SDL_EVENT_AUDIO_DEVICE_FORMAT_CHANGED:
                speaker?.Changed(e.adevice);
                break;
        }
    }

    void Minimise(bool away)
    {
        if (minimised == away) return;
        minimised = away;
        host.Devices.Minimise(away);
        speaker?.Paused = away;
    }

    /// <summary>False for a point beside the picture.</summary>
    bool MoveTo(float x, float y)
    {
        var point = Screen.FromWindow(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));
        host.Devices.MoveTo(point.X, point.Y);
        return point is { X: >= 0 and <= Screen.Width, Y: >= 0 and <= Screen.Height };
    }

    void Press(SDL_KeyboardEvent e)
    {
        var devices = host.Devices;
        const SDL_Keymod control = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;
        Key? key = (e.key, (e.mod & control) != 0) switch
        {
            (SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER, _) => Key.Enter,
            (SDL_Keycode.SDLK_TAB, false) => Key.Tab,
            (SDL_Keycode.SDLK_BACKSPACE, _) => Key.Backspace,
            (SDL_Keycode.SDLK_DELETE, _) => Key.Delete,
            (SDL_Keycode.SDLK_LEFT, _) => Key.Left,
            (SDL_Keycode.SDLK_RIGHT, _) => Key.Right,
            (SDL_Keycode.SDLK_UP, _) => Key.Up,
            (SDL_Keycode.SDLK_DOWN, _) => Key.Down,
            (SDL_Keycode.SDLK_HOME, _) => Key.Home,
            (SDL_Keycode.SDLK_END, _) => Key.End,
            (SDL_Keycode.SDLK_A, true) => Key.SelectAll,
            (SDL_Keycode.SDLK_C, true) => Key.Copy,
            (SDL_Keycode.SDLK_X, true) => Key.Cut,
            (SDL_Keycode.SDLK_V, true) => Key.Paste,
            _ => null,
        };
        if (key is { } k) devices.Press(k);
        else if (e.repeat) return;
        else if (e.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK) devices.Cancel();
        else if (e.key == SDL_Keycode.SDLK_F12) devices.Debug();
    }

    string IWindow.Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    void IWindow.KeepScreenOn(bool on)
    {
        if (on) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    bool IWindow.Open(Uri address)
    {
        if (SDL_OpenURL(address.AbsoluteUri)) return true;
        Log.Warning($"No browser opens {address.GetLeftPart(UriPartial.Path)}: {SDL_GetError()}");
        return false;
    }

    void IWindow.Notify(Notice notice)
    {
        Workers.Run(() =>
        {
            if (DesktopNotices.Show(title, notice)) return;
            wantsAttention = true;
            Wake();
        });
    }

    void IWindow.LeaveReminders((DateTime Time, Notice Notice)[] reminders)
    {
        var player = App.DataFolder;
        reminding = reminding.ContinueWith(_ => DesktopNotices.Leave(title, player, reminders), TaskScheduler.Default);
    }

    void IWindow.TakeBackReminders()
    {
        var player = App.DataFolder;
        reminding = Task.Run(() => DesktopNotices.TakeBack(player));
    }

    /// <summary>The first language that the system's owner has chosen.</summary>
    static string? Locale()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 }) return null;
        var country = Marshal.PtrToStringUTF8((nint)locales[0].country);
        return Marshal.PtrToStringUTF8((nint)locales[0].language) + (country is null ? "" : "-" + country);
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
        reminding.GetAwaiter().GetResult();
    }
}
