using System.Runtime.InteropServices;
using Engine.Core;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The connection to a Wayland desktop. When that ends, calls that wait for its answer may never return.</summary>
static unsafe partial class WaylandDesktop
{
    const string Library = "libwayland-client.so.0";
    /// <summary>Seconds. Enough to end a frame and to save.</summary>
    const int LongestFarewell = 20;

    static nint connection;

    [LibraryImport(Library, EntryPoint = "wl_display_get_error")]
    private static partial int ErrorOf(nint connection);

    [LibraryImport(Library, EntryPoint = "wl_display_get_fd")]
    private static partial int FileOf(nint connection);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Await(ref Poll file, nuint count, int milliseconds);

    struct Poll
    {
        internal int File;
        internal short Asked, Answer;
    }

    /// <summary>False on other systems.</summary>
    internal static bool IsUsed => connection != 0;

    /// <summary>Whether a broken connection was noticed.</summary>
    internal static bool IsGone => connection != 0 && ErrorOf(connection) != 0;

    /// <summary>To be called whenever a screen was found.</summary>
    internal static void Watch()
    {
        var found = connection = SDL_GetCurrentVideoDriver() == "wayland" ? SDL_GetPointerProperty(SDL_GetGlobalProperties(), SDL_PROP_GLOBAL_VIDEO_WAYLAND_WL_DISPLAY_POINTER, 0) : 0;
        if (found == 0) return;
        new Thread(() => SeeOut(found)) { IsBackground = true }.Start();
    }

    static void SeeOut(nint desktop)
    {
        var file = new Poll { File = FileOf(desktop) };
        // Asked for nothing, it answers only to the connection's end. A signal ends the wait too.
        while (file.Answer == 0 && connection == desktop) _ = Await(ref file, 1, -1);
#pragma warning disable RS0030 // Only this thread waits.
        Thread.Sleep(TimeSpan.FromSeconds(LongestFarewell));
#pragma warning restore RS0030
        if (connection != desktop) return;
        Log.Info("The desktop is gone and holds the game: it ends.");
        SessionEnd.Leave();
    }
}
