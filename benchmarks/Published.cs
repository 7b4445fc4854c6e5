using System.Diagnostics;

namespace Benchmarks;

/// <summary>Programs as they are given away. Compiled ahead of time, whatever runs for the first time is several times quicker so.</summary>
static class Published
{
    internal static string Game() => Build("app", "make-do");

    /// <summary>Runs a benchmark once more in a process of its own, which is compiled as the game is. A failure tells its exit code (above 128, a signal ended it) and its last words.</summary>
    internal static void RunAgain(string benchmark, params ReadOnlySpan<(string Name, string Value)> variables)
    {
        const int lines = 20;
        var start = new ProcessStartInfo(Build("benchmarks", "benchmarks"), benchmark) { RedirectStandardError = true };
        foreach (var (name, value) in variables) start.Environment[name] = value;
        using var process = Process.Start(start)!;
        var last = new Queue<string>();
        while (process.StandardError.ReadLine() is { } line)
        {
            Console.Error.WriteLine(line);
            last.Enqueue(line);
            if (last.Count > lines) last.Dequeue();
        }
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{benchmark} ended with exit code {process.ExitCode}. {(last.Count > 0 ? $"Its last words:\n{string.Join('\n', last)}" : "It said nothing.")}");
    }

    /// <returns>The program's file.</returns>
    internal static string Build(string project, string program)
    {
        var start = new ProcessStartInfo("dotnet", $"publish {project} -c Release -p:PublishReadyToRun=true -v quiet") { WorkingDirectory = OnScreen.Root, RedirectStandardOutput = true };
        using var build = Process.Start(start)!;
        var output = build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        if (build.ExitCode != 0) throw new InvalidOperationException($"{project} does not build:\n{output}");
        return Path.Combine(OnScreen.Root, "artifacts", "publish", project, "release", program);
    }
}
