using System.Runtime.InteropServices;
using Engine.Core;
using static SDL.SDL3;

namespace Engine.Desktop;

// What the game asks of the desktop around it.
unsafe partial class Window
{
    Task notifying = Task.CompletedTask, reminding = Task.CompletedTask;

    string IWindow.Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    void IWindow.KeepScreenOn(bool on)
    {
        if (on) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    bool IWindow.Open(Uri address)
    {
        if (SDL_OpenURL(address.AbsoluteUri)) return true;
        Log.Warning($"No browser opens {address.GetLeftPart(UriPartial.Path)}: {SDL_GetError()}");
        return false;
    }

    void IWindow.Notify(Notice notice)
    {
        // One after the other: however slow the desktop is with them, saves don't wait for a thread.
        notifying = notifying.ContinueWith(_ =>
        {
            if (DesktopNotices.Show(title, notice)) return;
            wantsAttention = true;
            Wake();
        }, TaskScheduler.Default);
    }

    void IWindow.LeaveReminders((DateTime Time, Notice Notice)[] reminders)
    {
        var player = App.DataFolder;
        reminding = reminding.ContinueWith(_ => DesktopNotices.Leave(title, player, reminders), TaskScheduler.Default);
    }

    void IWindow.TakeBackReminders()
    {
        var player = App.DataFolder;
        reminding = reminding.ContinueWith(_ => DesktopNotices.TakeBack(player), TaskScheduler.Default);
    }

    void IWindow.Hide()
    {
        speaker?.Paused = true;
        // A desktop that has gone would never answer.
        if (!SessionEnd.IsScreenGone) SDL_HideWindow(window);
    }

    /// <summary>The first language that the system's owner has chosen.</summary>
    static string? Locale()
    {
        using var locales = SDL_GetPreferredLocales();
        if (locales is not { Count: > 0 }) return null;
        var country = Marshal.PtrToStringUTF8((nint)locales[0].country);
        return Marshal.PtrToStringUTF8((nint)locales[0].language) + (country is null ? "" : "-" + country);
    }
}
