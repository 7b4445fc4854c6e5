using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Engine.Core;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Hears that the player's session ends. No system asks the program to close: the screen of X11 and Wayland is simply gone, and Windows tells it to the window alone.</summary>
static unsafe partial class SessionEnd
{
    const int QueryEndSession = 0x11, EndSession = 0x16, WindowProcedure = -4;

    /// <summary>Saves and ends the game at once. False in the middle of a frame, where it can't be saved.</summary>
    static Func<bool>? farewell;
    static nint procedure;
    static bool isScreenGone;

    /// <summary>Whether the screen has gone. No more may be shown, and a frame that still runs is the last.</summary>
    internal static bool IsScreenGone
    {
        get
        {
            if (!isScreenGone && WaylandDesktop.IsGone) NoteScreenGone();
            return isScreenGone;
        }
    }

    /// <summary>To be called for each window that is made.</summary>
    internal static void Watch(SDL_Window* window, Func<bool> end)
    {
        farewell = end;
        var properties = SDL_GetWindowProperties(window);
        if (OperatingSystem.IsWindows()) WatchWindow(SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0));
        else if (SDL_GetCurrentVideoDriver() == "x11")
        {
            XSetIOErrorHandler(&ScreenIsGone);
            // Older X libraries end the program even in the middle of a frame.
            if (NativeLibrary.TryGetExport(NativeLibrary.Load("libX11.so.6"), "XSetIOErrorExitHandler", out var setter))
                ((delegate* unmanaged<nint, delegate* unmanaged<nint, nint, void>, nint, void>)setter)(
                    SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0), &FinishFrame, 0);
        }
    }

    internal static void Forget() => farewell = null;

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void Exit(int code);

    /// <summary>Any further word to the screen may hang, so the game ends here, or after the frame that shows a picture in its middle.</summary>
    [UnmanagedCallersOnly]
    static int ScreenIsGone(nint screen)
    {
        NoteScreenGone();
        EndWithScreen();
        return 0;
    }

    static void NoteScreenGone()
    {
        if (!isScreenGone) Log.Info("The screen is gone: the game saves and ends.");
        isScreenGone = true;
    }

    /// <summary>Takes the place of the call by which the X library would end the program.</summary>
    [UnmanagedCallersOnly]
    static void FinishFrame(nint screen, nint unused)
    {
    }

    /// <summary>Ends the game if the screen has gone. To be called before its events are asked for: on Wayland, the library that draws the title bar waits for ever for those of a lost desktop.</summary>
    internal static void EndWithScreen()
    {
        if (IsScreenGone && farewell?.Invoke() != false) Leave();
    }

    /// <summary>Ends the program without another word to the screen.</summary>
    internal static void Leave()
    {
        Log.Close();
        Exit(0);
    }

    [SupportedOSPlatform("windows")]
    static void WatchWindow(nint window)
    {
        if (window != 0) procedure = SetWindowLongPtr(window, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nint first, nint second);

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message == QueryEndSession) return 1;
        if (message != EndSession) return CallWindowProc(procedure, window, message, first, second);
        // Once this returns, Windows may end the program at any moment. With nothing in the first word, somebody else has held the session back.
        if (first != 0) farewell?.Invoke();
        return 0;
    }
}
