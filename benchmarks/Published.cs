using System.Diagnostics;

namespace Benchmarks;

/// <summary>Programs as they are given away. Compiled ahead of time, whatever runs for the first time is several times quicker so.</summary>
static class Published
{
    internal static string Game() => Build("app", "make-do");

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
