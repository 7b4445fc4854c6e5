using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Knows whether anybody sees a window on Wayland, where many desktops don't tell a program that it was minimised: they only stop asking for pictures.</summary>
static unsafe partial class WaylandSight
{
    const string Library = "libwayland-client.so.0";
    /// <summary>The place of "frame" among the requests of a surface.</summary>
    const uint Frame = 3;
    /// <summary>Seconds. Busy desktops take a while to ask.</summary>
    const double Patience = 1;

    [LibraryImport(Library, EntryPoint = "wl_proxy_marshal_array_constructor")]
    private static partial nint Request(nint proxy, uint request, nint* arguments, nint kind);

    [LibraryImport(Library, EntryPoint = "wl_proxy_add_listener")]
    private static partial int Listen(nint proxy, nint* functions, nint data);

    [LibraryImport(Library, EntryPoint = "wl_proxy_destroy")]
    private static partial void Destroy(nint proxy);

    // Wayland keeps the address, so neither may move.
    static readonly nint* functions = Functions();
    static nint question, kind;
    static double asked;

    static nint* Functions()
    {
        var list = (nint*)NativeMemory.Alloc((nuint)sizeof(nint));
        *list = (nint)(delegate* unmanaged<nint, nint, uint, void>)&Answer;
        return list;
    }

    /// <summary>Whether the desktop has left the last picture unanswered for long.</summary>
    internal static bool IsGone => question != 0 && WakeClock.Now - asked > Patience;

    /// <summary>Asks to be told when the next picture is wanted. The question goes out with the picture that is shown next.</summary>
    internal static void Ask(SDL_Window* window)
    {
        if (question != 0 || !WaylandDesktop.IsUsed) return;
        var surface = SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WAYLAND_SURFACE_POINTER, 0);
        if (surface == 0) return;
        if (kind == 0) kind = NativeLibrary.GetExport(NativeLibrary.Load(Library), "wl_callback_interface");
        nint nothing = 0;
        question = Request(surface, Frame, &nothing, kind);
        asked = WakeClock.Now;
        if (question != 0) _ = Listen(question, functions, 0);
    }

    /// <summary>Before the window goes.</summary>
    internal static void Forget()
    {
        if (question != 0) Destroy(question);
        question = 0;
    }

    [UnmanagedCallersOnly]
    static void Answer(nint data, nint proxy, uint time) => Forget();
}
