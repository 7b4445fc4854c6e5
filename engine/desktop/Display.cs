using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Brings pictures to the window.</summary>
abstract unsafe class Display(SDL_Window* window) : IDisposable
{
    protected SDL_Window* Window { get; } = window;

    /// <summary>To draw the next picture on; null when there can be none now.</summary>
    internal abstract SKCanvas? Begin();
    internal abstract void Show();

    /// <summary>Shows a picture that differs from the last one in that part alone.</summary>
    internal virtual void Show(SKRectI part) => Show();
    public abstract void Dispose();

    protected (int Width, int Height) Size
    {
        get
        {
            int w, h;
            return SDL_GetWindowSizeInPixels(Window, &w, &h) ? (Math.Max(1, w), Math.Max(1, h)) : (1, 1);
        }
    }
}

/// <summary>Draws in plain memory, for machines without OpenGL.</summary>
sealed unsafe class PlainDisplay(SDL_Window* window) : Display(window)
{
    SKSurface? surface;
    nint pixels;
    (int, int) size;

    internal override SKCanvas? Begin()
    {
        // The window has another surface after each change of its size.
        var target = SDL_GetWindowSurface(Window);
        if (target is null) return null;
        if (pixels == target->pixels && size == (target->w, target->h)) return surface?.Canvas;
        surface?.Dispose();
        pixels = target->pixels;
        size = (target->w, target->h);
        var colours = target->format is SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 ? SKColorType.Rgba8888 : SKColorType.Bgra8888;
        surface = SKSurface.Create(new SKImageInfo(target->w, target->h, colours, SKAlphaType.Premul), pixels, target->pitch);
        return surface?.Canvas;
    }

    internal override void Show() => SDL_UpdateWindowSurface(Window);

    internal override void Show(SKRectI part)
    {
        var area = new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height };
        SDL_UpdateWindowSurfaceRects(Window, &area, 1);
    }

    public override void Dispose() => surface?.Dispose();
}
