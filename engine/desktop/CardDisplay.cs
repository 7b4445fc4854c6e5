using System.Text;
using Engine.Core;
using Engine.Drawing;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Draws with the graphics card, through OpenGL.</summary>
sealed unsafe class CardDisplay : Display
{
    const uint Rgba8 = 0x8058;
    const uint Renderer = 0x1F01;
    /// <summary>Seconds. A driver may need a moment to begin anew.</summary>
    const double LongestLoss = 3, BetweenTries = 0.5;

    SDL_GLContextState* gl;
    GRContext? context;
    GRBackendRenderTarget? target;
    (int Width, int Height) size;
    /// <summary>Turns of the screen for each picture.</summary>
    int turns = 1;
    double lostSince = double.NaN, tried;
    delegate* unmanaged<uint> wasReset;

    // Drivers that draw OpenGL's pictures on the processor, and need two to four times as much of it as we do ourselves.
    static readonly string[] standIns = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "Basic Render", "GDI Generic"];

    internal static bool IsReal => !standIns.Any(s => Device.GraphicsCard.Contains(s, StringComparison.OrdinalIgnoreCase));

    // Linux's names for the devices that OpenGL draws with. A machine that can only show pictures has none of them.
    static readonly string[] devices = ["dri/renderD*", "nvidia*", "dxg", "mali*", "kgsl*", "galcore"];

    /// <summary>False where there is surely no graphics card. To ask OpenGL would load its stand-in, which takes time and never gives its 50 MB back.</summary>
    internal static bool MayBeReal => !OperatingSystem.IsLinux() || HasDevice("/dev");

    internal static bool HasDevice(string folder)
    {
        try
        {
            return devices.Any(name => Directory.Exists(Path.GetDirectoryName(Path.Combine(folder, name))) && Directory.EnumerateFileSystemEntries(folder, name).Any());
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    internal SKSurface? Surface { get; private set; }

    CardDisplay(SDL_Window* window) : base(window) { }

    /// <summary>Null, with the reason, when there is no OpenGL that can draw our pictures.</summary>
    internal static CardDisplay? Create(SDL_Window* window, out string? problem)
    {
        var display = new CardDisplay(window);
        problem = display.Connect();
        if (problem is null) return display;
        display.Dispose();
        return null;
    }

    /// <summary>To be asked for before the window is made.</summary>
    internal static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
    }

    string? Connect()
    {
        gl = SDL_GL_CreateContext(Window);
        if (gl is null)
        {
            // Some drivers can't tell of their end.
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
            gl = SDL_GL_CreateContext(Window);
        }
        if (gl is null) return SDL_GetError();
        SDL_GL_SetSwapInterval(turns);
        // Skia must not find EGL: on X11 the addresses of its functions look right and lead nowhere.
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : Address(name));
        context = functions is null ? null : GRContext.CreateGl(functions);
        if (context is null) return "this OpenGL is too old";
        wasReset = (delegate* unmanaged<uint>)(SDL_GL_ExtensionSupported("GL_KHR_robustness") ? Address("glGetGraphicsResetStatus")
            : SDL_GL_ExtensionSupported("GL_ARB_robustness") ? Address("glGetGraphicsResetStatusARB") : 0);
        Device.GraphicsCard = Utf8((nint)((delegate* unmanaged<uint, byte*>)Address("glGetString"))(Renderer));
        return null;
    }

    static string Utf8(nint text) => System.Runtime.InteropServices.Marshal.PtrToStringUTF8(text) ?? "";

    static nint Address(string function)
    {
        fixed (byte* name = Encoding.UTF8.GetBytes(function + '\0')) return SDL_GL_GetProcAddress(name);
    }

    /// <summary>Lets each picture wait for the screen, so that there are about as many in a second as wanted.</summary>
    /// <returns>False where the screen doesn't wait.</returns>
    internal bool Follow(int rate)
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Window));
        var refreshes = mode is null || mode->refresh_rate <= 0 ? 60 : mode->refresh_rate;
        turns = Math.Clamp((int)(refreshes / rate + 0.3f), 1, 8);
        if (SDL_GL_SetSwapInterval(turns)) return true;
        Hurry();
        return false;
    }

    /// <summary>Shows each picture at once.</summary>
    internal void Hurry() => SDL_GL_SetSwapInterval(turns = 0);

    /// <summary>Whether the card was asked for a while to come back, and didn't.</summary>
    internal bool IsLost => WakeClock.Now - lostSince > LongestLoss;

    internal override SKCanvas? Begin()
    {
        if (context is null && WakeClock.Now - tried < BetweenTries) return null;
        if (context is null || wasReset is not null && wasReset() != 0)
        {
            if (context is not null) Log.Warning("The graphics card was reset: all pictures are made anew.");
            Renew();
        }
        if (context is null) return null;
        if (Surface is null || size != Size)
        {
            Surface?.Dispose();
            target?.Dispose();
            size = Size;
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            Surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        return Surface?.Canvas;
    }

    /// <summary>Draws once in each way that pictures are made of, as the card has to learn every one of them.</summary>
    internal void WarmUp()
    {
        if (Begin() is not { } canvas) return;
        using var picture = SKSurface.Create(context, true, new SKImageInfo(16, 16, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (picture is null) return;
        picture.Canvas.Clear(SKColors.White);
        using var image = picture.Snapshot();
        using var paint = new SKPaint { IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 20) { Subpixel = true, Edging = SKFontEdging.Antialias };
        using var text = SKTextBlob.Create("Make Do", font);
        SKRotationScaleMatrix[] places = [new(1, 0, 0, 0), new(0.9f, 0.1f, 5, 5)];
        SKRect[] parts = [new(0, 0, 8, 8), new(0, 0, 8, 8)];
        SKColor[] colours = [SKColors.White, SKColors.Gray];
        foreach (var way in new[] { SKFilterMode.Nearest, SKFilterMode.Linear })
        {
            canvas.DrawAtlas(image, parts, places, null, SKBlendMode.Modulate, new SKSamplingOptions(way), paint);
            canvas.DrawAtlas(image, parts, places, colours, SKBlendMode.Modulate, new SKSamplingOptions(way), paint);
        }
        canvas.DrawImageLattice(image, new SKLattice { XDivs = [4, 12], YDivs = [4, 12], Bounds = new(0, 0, 16, 16) }, new SKRect(0, 0, 60, 60), SKFilterMode.Linear, paint);
        canvas.DrawText(text, 10, 40, paint);
        canvas.DrawRect(new SKRect(3, 3, 50.5f, 50.5f), paint);
        // Without this, the clearing would spare the card all that was drawn.
        context!.Flush();
        canvas.Clear(new SKColor(0x1B, 0x10, 0x30));
        Show();
    }

    internal override void Show()
    {
        if (context is null) return;
        context.Flush();
        SDL_GL_SwapWindow(Window);
    }

    /// <summary>Begins anew after everything on the card is lost.</summary>
    internal void Renew()
    {
        context?.AbandonContext();
        Disconnect();
        tried = WakeClock.Now;
        if (Connect() is not { } problem)
        {
            lostSince = double.NaN;
            return;
        }
        if (double.IsNaN(lostSince)) lostSince = tried;
        Log.Warning($"The graphics card does not come back: {problem}");
    }

    void Disconnect()
    {
        GraphicsCard.Leave();
        Surface?.Dispose();
        target?.Dispose();
        context?.Dispose();
        Surface = null;
        target = null;
        context = null;
        wasReset = null;
        if (gl is not null) SDL_GL_DestroyContext(gl);
        gl = null;
    }

    public override void Dispose() => Disconnect();
}
