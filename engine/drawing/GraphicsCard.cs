using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Keeps pictures on the card that draws the window, or in plain memory where there is none.</summary>
static class GraphicsCard
{
    static GRRecordingContext? context;

    internal static bool Present => context is not null;

    /// <summary>Whether effects are drawn by the shader; else by cheaper means that come close.</summary>
    internal static bool Shades => Present || ShadesInMemory;

    /// <summary>Lets tests see what a card would draw.</summary>
    internal static bool ShadesInMemory { get; set; }

    /// <summary>Grows when everything on the card is lost. Old images would draw nothing, without an error.</summary>
    internal static int Generation { get; private set; }

    internal static void Use(SKCanvas canvas)
    {
        var now = canvas.Context is { IsAbandoned: false } c ? c : null;
        if (ReferenceEquals(now, context)) return;
        context = now;
        Generation++;
        SpritePage.DropAll();
        KeptPicture.DropAll();
    }

    /// <summary>Null when the card has no room.</summary>
    internal static SKSurface? Surface(int width, int height)
    {
        // In memory Skia is several times faster with the order of colours that the machine prefers.
        var info = new SKImageInfo(Math.Max(1, width), Math.Max(1, height),
            context is null ? SKImageInfo.PlatformColorType : SKColorType.Rgba8888, SKAlphaType.Premul);
        return context is null ? SKSurface.Create(info) : SKSurface.Create(context, true, info);
    }

    internal static SKImage? Copy(SKImage image)
    {
        using var surface = Surface(image.Width, image.Height);
        surface?.Canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return surface?.Snapshot();
    }

    /// <summary>Skia keeps the textures of images that are gone for later ones of the same size, up to 256 MB of them.</summary>
    internal static void FreeUnused()
    {
        const int milliseconds = 5000;
        (context as GRContext)?.PurgeUnusedResources(milliseconds);
    }

    /// <summary>Forgets a context that is about to go.</summary>
    internal static void Leave()
    {
        context = null;
        Generation++;
        SpritePage.DropAll();
        KeptPicture.DropAll();
    }
}
