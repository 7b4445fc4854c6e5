using System.ComponentModel;
using System.Diagnostics;
using Engine.Core;

namespace Engine.Desktop;

/// <summary>Hands a notice to the desktop through one of the system's own programs. No shell sees the texts.</summary>
static class DesktopNotices
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>Waits for those programs, so it is not for the main thread.</summary>
    /// <returns>False where the desktop takes none.</returns>
    internal static bool Show(string sender, Notice notice) => Array.Exists(Commands(sender, notice), Run);

    static string[][] Commands(string sender, Notice notice)
    {
        var (title, text, icon) = notice;
        if (OperatingSystem.IsWindows()) return [];
        if (OperatingSystem.IsMacOS())
            return [["osascript", "-e", "on run texts", "-e", "display notification (item 2 of texts) with title (item 1 of texts)", "-e", "end run", "--", title, text]];
        // Linux's desktops read the text as markup.
        text = text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");
        return
        [
            ["notify-send", $"--app-name={sender}", $"--icon={icon}", "--", title, text],
            [
                "gdbus", "call", "--session", "--dest=org.freedesktop.Notifications", "--object-path=/org/freedesktop/Notifications",
                "--method=org.freedesktop.Notifications.Notify", "--", Quoted(sender), "uint32 0", Quoted(icon), Quoted(title), Quoted(text), "@as []", "@a{sv} {}", "int32 -1",
            ],
        ];

        static string Quoted(string value) => $"'{value.Replace(@"\", @"\\").Replace("'", @"\'")}'";
    }

    static bool Run(string[] command)
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            if (program.WaitForExit(patience)) return program.ExitCode == 0;
            program.Kill();
        }
        catch (Win32Exception)
        {
            // The program is not installed.
        }
        return false;
    }
}
