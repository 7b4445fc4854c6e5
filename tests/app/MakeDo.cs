using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Tests;

/// <summary>The real program, started with saves of its own.</summary>
sealed partial class MakeDo : IDisposable
{
    internal static string Folder { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../app", Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory))));

    readonly StringBuilder log = new();
    readonly Process process;

    /// <param name="environment">Pairs of name and value.</param>
    internal MakeDo(string arguments, string data, params (string Name, string Value)[] environment) : this(Path.Combine(Folder, "make-do"), arguments, data, environment) { }

    /// <param name="file">A copy of the program to start instead of the usual one.</param>
    internal MakeDo(string file, string arguments, string data, (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo(file, arguments) { RedirectStandardError = true };
        start.Environment["XDG_DATA_HOME"] = data;
        // The machine may have a sound card or none: the program finds none here.
        start.Environment["SDL_AUDIO_DRIVER"] = "none of these";
        // The person who runs the tests may have a screen, and the program must not ask them anything there.
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        // Nor may it leave them reminders.
        start.Environment.Remove("XDG_RUNTIME_DIR");
        start.Environment.Remove("DBUS_SESSION_BUS_ADDRESS");
        foreach (var (name, value) in environment) start.Environment[name] = value;
        process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) =>
        {
            lock (log) log.AppendLine(line.Data);
        };
        process.BeginErrorReadLine();
    }

    /// <summary>All that the program has written so far.</summary>
    internal string Log
    {
        get
        {
            lock (log) return log.ToString();
        }
    }

    internal double ProcessorSeconds
    {
        get
        {
            process.Refresh();
            return process.TotalProcessorTime.TotalSeconds;
        }
    }

    internal long ResidentBytes
    {
        get
        {
            process.Refresh();
            return process.WorkingSet64;
        }
    }

    internal bool HasEnded => process.HasExited;

    /// <summary>Asks the program to end, as a system does that shuts down.</summary>
    internal void Terminate()
    {
        const int terminate = 15;
        if (Send(process.Id, terminate) != 0) throw new InvalidOperationException("The program has ended already.");
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Send(int process, int signal);

    internal int WaitForEnd()
    {
        if (!process.WaitForExit(60_000)) throw new TimeoutException($"The program does not end. Its log:\n{Log}");
        process.WaitForExit();
        return process.ExitCode;
    }

    public void Dispose()
    {
        if (!process.HasExited) process.Kill();
        // The program's folder is deleted next.
        process.WaitForExit();
        process.Dispose();
    }
}
