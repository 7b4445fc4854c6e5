using Engine.Core;
using Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

// Which screen, which size, and what brings the pictures there: a window may have to be made anew for another way.
unsafe partial class Window
{
    readonly bool insistsOnOpenGL, triesOpenGL;
    readonly SDL_Surface* icon;
    Display? display;
    string? lacking;

    static void FindScreen()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"There is no screen to show a window on: {SDL_GetError()}");
        ScreenErrors.Survive();
        WaylandDesktop.Watch();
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

    /// <summary>The tallest that leaves room for the system's bars.</summary>
    static (int, int) FirstSize()
    {
        SDL_Rect free;
        var height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) ? free.h : 1080;
        height = height >= 2040 ? 1920 : height >= 1360 ? 1280 : Math.Min(960, height - 40);
        return (height * Screen.Width / Screen.Height, height);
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
}
