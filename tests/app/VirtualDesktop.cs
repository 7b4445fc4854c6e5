/*
 * Runs weston without a display for tests on Wayland. The constructor returns once the socket
 * exists, so a program given Environment can connect at once. Vanish only kills the server;
 * Dispose must still follow to remove the folder.
 */
using System.Diagnostics;

namespace Tests;

/// <summary>A Wayland desktop that nobody sees.</summary>
sealed class VirtualDesktop : IDisposable
{
    const string Socket = "makedo";

    readonly string folder = Directory.CreateTempSubdirectory("makedo-desktop-").FullName;
    readonly Process server;

    internal VirtualDesktop()
    {
        var start = new ProcessStartInfo("weston", $"--backend=headless-backend.so --socket={Socket} --log={folder}/log");
        // The socket is made in this folder, so desktops can share one socket name.
        start.Environment["XDG_RUNTIME_DIR"] = folder;
        server = Process.Start(start)!;
        SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, Socket)) || server.HasExited);
        Assert.False(server.HasExited, $"There is no desktop: {folder}/log tells why");
    }

    /// <summary>What a program needs to find it.</summary>
    internal (string, string)[] Environment => [("WAYLAND_DISPLAY", Socket), ("XDG_RUNTIME_DIR", folder), ("SDL_VIDEO_DRIVER", "wayland")];

    /// <summary>Ends while programs use it, as at a logout.</summary>
    internal void Vanish() => server.Kill();

    public void Dispose()
    {
        server.Kill();
        // The server has to be gone before the folder with its log and socket is deleted.
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
