using System.Runtime.InteropServices;
using Engine.Core;

namespace Engine.Desktop;

/// <summary>Keeps the program alive when an X11 request fails, as when a window manager replaces a window's frame just then.</summary>
/// <remarks>Without it, the system's library ends the program at once, and nothing is saved.</remarks>
static unsafe partial class ScreenErrors
{
    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    /// <summary>To be called once the screen is known, and before a window is made.</summary>
    internal static void Survive()
    {
        if (SDL.SDL3.SDL_GetCurrentVideoDriver() == "x11") XSetErrorHandler(&Tell);
    }

    /// <summary>The error's record begins with its type (an int), the screen, the resource, the serial number, then the codes of the error and of the request.</summary>
    [UnmanagedCallersOnly]
    static int Tell(nint screen, nint error)
    {
        var codes = (byte*)error + 4 * sizeof(nint);
        Log.Info($"The screen refused a request: error {codes[0]}, request {codes[1]}.{codes[2]}");
        return 0;
    }
}
