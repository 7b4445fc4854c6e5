using System.Diagnostics;
using Raylib_cs;
using Tests;
using static Raylib_cs.Raylib;

namespace Benchmarks;

/// <summary>Measures from the start of the program to its first picture: the game as players start it, and a window with nothing in it.</summary>
public static class Start
{
    const int Rounds = 9;

    public static void Run()
    {
        if (Environment.GetCommandLineArgs().Contains("--empty"))
        {
            EmptyWindow();
            return;
        }
        var (ours, theirs) = Race(TemporaryFolder.Create(), "First picture");
        Measure.Print("start", ours, "Raylib-cs", theirs);
    }

    /// <summary>Median seconds until the game logs that line, and until the empty window has its first picture.</summary>
    internal static (double Ours, double Theirs) Race(string data, string line)
    {
        using var screen = new VirtualScreen();
        var program = Published.Game();
        var (ours, theirs) = (new double[Rounds], new double[Rounds]);
        for (var i = -1; i < Rounds; i++)
        {
            var (game, window) = (Time(program, "--debug", line), Time(Environment.ProcessPath!, "start --empty", "First picture"));
            if (i >= 0) (ours[i], theirs[i]) = (game, window);
        }
        return (Measure.Median(ours), Measure.Median(theirs));

        double Time(string file, string arguments, string until)
        {
            var start = new ProcessStartInfo(file, arguments) { RedirectStandardError = true };
            start.Environment["DISPLAY"] = screen.Name;
            start.Environment["XDG_DATA_HOME"] = data;
            start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
            var watch = Stopwatch.StartNew();
            using var process = Process.Start(start)!;
            string? line;
            while ((line = process.StandardError.ReadLine()) is not null && !line.Contains(until, StringComparison.Ordinal)) { }
            if (line is null) throw new InvalidOperationException($"{file} ended without a picture.");
            var seconds = watch.Elapsed.TotalSeconds;
            // No player leaves at once, and what a start keeps for the next is written just after it.
            if (file == program) process.WaitForExit(TimeSpan.FromSeconds(1));
            process.Kill();
            process.WaitForExit();
            return seconds;
        }
    }

    static void EmptyWindow()
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        InitWindow(540, 960, "Empty");
        while (!WindowShouldClose())
        {
            BeginDrawing();
            ClearBackground(Color.Black);
            EndDrawing();
            Console.Error.WriteLine("First picture");
        }
    }
}
