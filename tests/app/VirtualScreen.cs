using System.Buffers.Binary;
using System.Diagnostics;
using System.Numerics;

namespace Tests;

/// <summary>A screen that nobody sees, with a window manager, a mouse and keys.</summary>
sealed class VirtualScreen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("makedo-screen-").FullName;
    readonly Process server, manager;

    /// <param name="depth">Bits of a colour.</param>
    internal VirtualScreen(int depth = 24)
    {
        server = Start("Xvfb", $"-displayfd 1 -screen 0 1280x1024x{depth} -nolisten tcp -fbdir {folder}");
        Name = ":" + ReadNumber();
        // A manager that is still starting can miss a new window, which then waits for ever to be shown.
        manager = Start("openbox", "--startup \"echo ready\"");
        while (manager.StandardOutput.ReadLine() is not (null or "ready")) { }
    }

    internal string Name { get; } = "";

    /// <summary>The server chooses a free number and tells it. Where it can't have any, it complains of one after another, without end.</summary>
    string ReadNumber()
    {
        const int tooMany = 1000;
        var (complaints, number) = (new List<string>(), (string?)null);
        server.ErrorDataReceived += (_, line) =>
        {
            if (number is not null || line.Data is null) return;
            complaints.Add(line.Data);
            if (complaints.Count == tooMany) server.Kill();
        };
        server.BeginErrorReadLine();
        number = server.StandardOutput.ReadLine();
        if (number is not null) return number;
        server.WaitForExit();
        Directory.Delete(folder, recursive: true);
        throw new InvalidOperationException($"Xvfb makes no screen. Can it write in /tmp/.X11-unix?\n{string.Join('\n', complaints.Distinct())}");
    }

    Process Start(string program, string arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Name;
        try
        {
            return Process.Start(start)!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new InvalidOperationException($"{program} is missing: ./check installs what these tests need");
        }
    }

    /// <summary>Moves the mouse, presses keys and changes windows.</summary>
    internal string Do(string actions)
    {
        using var tool = Start("xdotool", actions);
        var answer = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return answer.Trim();
    }

    /// <summary>Keeps the picture beyond the test, for whoever asks why it failed.</summary>
    internal string Keep()
    {
        var kept = $"{folder}.xwd";
        File.Copy(Path.Combine(folder, "Xvfb_screen0"), kept, overwrite: true);
        return kept;
    }

    /// <summary>Share of the screen with a colour like that one.</summary>
    internal double Share(byte red, byte green, byte blue)
    {
        const int near = 3;
        var picture = File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0"));
        int Number(int at) => BinaryPrimitives.ReadInt32BigEndian(picture.AsSpan(at * 4));
        // The head of an XWD file: its own length, and 12 bytes for each colour of a table, come before the pixels.
        var pixels = picture.AsSpan(Number(0) + Number(19) * 12);
        var (all, like, bytes) = (Number(4) * Number(5), 0, Number(11) / 8);
        var (reds, greens, blues) = ((uint)Number(14), (uint)Number(15), (uint)Number(16));
        for (var i = 0; i < all; i++)
        {
            uint pixel = bytes == 2 ? BinaryPrimitives.ReadUInt16LittleEndian(pixels[(i * 2)..]) : BinaryPrimitives.ReadUInt32LittleEndian(pixels[(i * 4)..]);
            if (IsNear(pixel, reds, red) && IsNear(pixel, greens, green) && IsNear(pixel, blues, blue)) like++;
        }
        return (double)like / all;

        // A screen with fewer colours shows the next one.
        static bool IsNear(uint pixel, uint mask, byte wanted)
        {
            var most = mask >> BitOperations.TrailingZeroCount(mask);
            return Math.Abs((pixel & mask) / (double)mask * 255 - wanted) < Math.Max(near, 255.0 / most);
        }
    }

    /// <summary>Ends the server while programs use it, as some logouts do.</summary>
    internal void Vanish() => server.Kill();

    public void Dispose()
    {
        foreach (var process in new[] { manager, server })
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }
}
