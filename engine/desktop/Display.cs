using Engine.Core;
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
    SDL_Surface* target;
    nint pixels;
    (int, int) size;
    /// <summary>Our picture, where the screen has colours that we can't draw in: 15 or 16 bits of remote desktops, 30 of some monitors.</summary>
    SKPixmap? foreign;
    bool toldLack;

    internal override SKCanvas? Begin()
    {
        // The window has another surface after each change of its size.
        target = SDL_GetWindowSurface(Window);
        if (target is null)
        {
            TellLack();
            return null;
        }
        if (pixels == target->pixels && size == (target->w, target->h)) return surface?.Canvas;
        foreign?.Dispose();
        surface?.Dispose();
        pixels = target->pixels;
        size = (target->w, target->h);
        SKColorType? colours = target->format switch
        {
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
            _ => null,
        };
        var info = new SKImageInfo(target->w, target->h, colours ?? SKColorType.Bgra8888, SKAlphaType.Premul);
        surface = colours is null ? SKSurface.Create(info) : SKSurface.Create(info, pixels, target->pitch);
        foreign = colours is null ? surface?.PeekPixels() : null;
        return surface?.Canvas;
    }

    internal override void Show()
    {
        Convert(new(0, 0, size.Item1, size.Item2));
        SDL_UpdateWindowSurface(Window);
    }

    internal override void Show(SKRectI part)
    {
        Convert(part);
        var area = new SDL_Rect { x = part.Left, y = part.Top, w = part.Width, h = part.Height };
        SDL_UpdateWindowSurfaceRects(Window, &area, 1);
    }

    void Convert(SKRectI part)
    {
        if (foreign is null || target is null || SKRectI.Intersect(part, foreign.Rect) is not { Width: > 0, Height: > 0 } seen) return;
        var there = pixels + seen.Top * target->pitch + seen.Left * SDL_BYTESPERPIXEL(target->format);
        // Left to itself, SDL takes 30 bits for a picture with far brighter lights, and dims ours.
        const SDL_Colorspace same = SDL_Colorspace.SDL_COLORSPACE_SRGB;
        if (!SDL_ConvertPixelsAndColorspace(seen.Width, seen.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, same, 0, foreign.GetPixels(seen.Left, seen.Top), foreign.RowBytes,
            target->format, same, 0, there, target->pitch)) TellLack();
    }

    /// <summary>Once: the game goes on behind a window that stays as it was.</summary>
    void TellLack()
    {
        if (!toldLack) Log.Warning($"The screen takes no pictures: {SDL_GetError()}");
        toldLack = true;
    }

    public override void Dispose()
    {
        foreign?.Dispose();
        surface?.Dispose();
    }
}
