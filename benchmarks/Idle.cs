/*
 * Starts the program on a virtual screen, lets it settle, minimises its window and compares its
 * processor time before and after 15 seconds of waiting.
 */
using System.Globalization;
using Tests;

namespace Benchmarks;

/// <summary>Measures the processor time that the minimised game takes.</summary>
public static class Idle
{
    const double Seconds = 15;

    public static void Run()
    {
        using var screen = new VirtualScreen();
        var data = TemporaryFolder.Create();
        using var game = new Tests.MakeDo("--reference", data, ("DISPLAY", screen.Name));
        screen.Do("search --sync --onlyvisible --name \"^Make Do$\"");
        // Until all is loaded, and compiled for good.
        screen.Do("sleep 6");
        screen.Do("search --name \"^Make Do$\" windowminimize");
        screen.Do("sleep 2");
        var before = game.ProcessorSeconds;
        screen.Do($"sleep {Seconds}");
        // As a share of one core: 0.15 seconds of computing in 15 prints 1.00 %.
        var share = (game.ProcessorSeconds - before) / Seconds;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"idle: {share * 100:0.00} % of a core"));
        // Ended before the screen it draws on is disposed.
        game.Terminate();
        game.WaitForEnd();
    }
}
