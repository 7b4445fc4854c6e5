using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The system's own message window, for a program that has no window yet, or none any more.</summary>
public static unsafe class MessageBox
{
    /// <summary>Waits until the player has closed it.</summary>
    /// <param name="text">Not every system breaks long lines.</param>
    /// <returns>False where there is no screen to show it on.</returns>
    public static bool Show(string title, string text) => SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, text, null);
}
