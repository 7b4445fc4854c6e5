using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Engine.Core;

namespace Engine.Desktop;

/// <summary>Hands a notice to the desktop through one of the system's own programs. No shell sees the texts.</summary>
static class DesktopNotices
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>Waits for those programs, so it is not for the main thread.</summary>
    /// <returns>False where the desktop takes none.</returns>
    internal static bool Show(string sender, Notice notice) => Array.Exists(Commands(sender, notice), Run);

    /// <summary>Has the system's own timers show notices when nothing of ours runs any more. They last until the player logs out.</summary>
    /// <param name="player">Tells the reminders of one player from those of others.</param>
    internal static void Leave(string sender, string player, IEnumerable<(DateTime Time, Notice Notice)> reminders)
    {
        if (!OperatingSystem.IsLinux()) return;
        Parallel.ForEach(reminders.GroupBy(reminder => reminder.Notice, reminder => reminder.Time).Index(), reminder =>
        {
            string[] timer =
            [
                "systemd-run", "--user", "--quiet", "--collect", $"--unit={Timer(player, $"{reminder.Index}")}",
                .. reminder.Item.Select(time => string.Create(CultureInfo.InvariantCulture, $"--on-calendar={time:yyyy-MM-dd HH:mm:ss} UTC")),
            ];
            // The timer puts variables in.
            _ = Array.Exists(Commands(sender, reminder.Item.Key), command => Run([.. timer, .. command.Select(word => word.Replace("$", "$$"))]));
        });
    }

    internal static void TakeBack(string player)
    {
        if (OperatingSystem.IsLinux()) Run(["systemctl", "--user", "stop", Timer(player, "*.timer")]);
    }

    static string Timer(string player, string number) => $"make-do-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(player)))[..16]}-{number}";

    static string[][] Commands(string sender, Notice notice)
    {
        var (title, text, icon) = notice;
        if (OperatingSystem.IsWindows()) return [["powershell", "-NoProfile", "-NonInteractive", "-Command", Toast(title, text)]];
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

    /// <summary>Windows takes notices from installed programs alone, so this one goes out as PowerShell's.</summary>
    static string Toast(string title, string text)
    {
        const string xml = "Windows.Data.Xml.Dom.XmlDocument", notices = "Windows.UI.Notifications.ToastNotification";
        XElement[] texts = [new("text", title), new("text", text)];
        var toast = new XElement("toast", new XElement("visual", new XElement("binding", new XAttribute("template", "ToastGeneric"), texts))).ToString(SaveOptions.DisableFormatting);
        // Several signs would end the text there, and not all of them are ASCII.
        var safe = string.Concat(toast.EnumerateRunes().Select(sign => sign.Value is '\'' or > '~' ? $"&#{sign.Value};" : $"{sign}"));
        return $"$ErrorActionPreference = 'Stop'; "
            + $"$null = [{notices}Manager, Windows.UI.Notifications, ContentType = WindowsRuntime], [{xml}, Windows.Data.Xml.Dom, ContentType = WindowsRuntime]; "
            + $"$toast = New-Object {xml}; $toast.LoadXml('{safe}'); "
            + $"[{notices}Manager]::CreateToastNotifier('{{1AC14E77-02E7-4E5D-B744-2EB1AD58AC07}}\\WindowsPowerShell\\v1.0\\powershell.exe').Show((New-Object {notices} $toast))";
    }

    static bool Run(string[] command)
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true })!;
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
