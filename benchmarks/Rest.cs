using System.Diagnostics;
using Tests;

namespace Benchmarks;

/// <summary>The share of a core that the real program takes in chapter 6: in play, without the focus, and minimised.</summary>
/// <remarks>Only on a quiet machine: a busy one gives it less than it would take.</remarks>
public static class Rest
{
    /// <summary>Seconds. Code is compiled for good in the first ones.</summary>
    const int Settling = 20, Measured = 15;
    const string Window = "search --onlyvisible --name \"^Make Do$\"";

    public static void Run()
    {
        var program = Published.Game();
        var home = LastChapter.Home();
        using var screen = new VirtualScreen();
        // The dummy device has the sound mixed, as a real one would.
        using var game = new Tests.MakeDo(program, "--debug", home, [("DISPLAY", screen.Name), ("SDL_AUDIO_DRIVER", "dummy")]);
        while (!game.Log.Contains("First frame of play"))
        {
            if (game.HasEnded) throw new InvalidOperationException($"The game has ended:\n{game.Log}");
            screen.Do("sleep 0.5");
        }
        screen.Do($"sleep {Settling}");
        Print("in play", 50);
        Memory.Print("rest resident", game.ResidentBytes);

        var elsewhere = new ProcessStartInfo(Environment.ProcessPath!, "start --empty") { RedirectStandardError = true, Environment = { ["DISPLAY"] = screen.Name } };
        // The empty window takes the focus, and stands still as soon as nobody reads what it writes.
        using (var other = Process.Start(elsewhere)!)
        {
            screen.Do("search --sync --onlyvisible --name \"^Empty$\" windowmove 740 0 windowactivate --sync");
            Print("without the focus", 15);
            screen.Do($"{Window} windowminimize --sync");
            Print("minimised", 0.5);
            other.Kill();
        }
        game.Terminate();
        game.WaitForEnd();

        void Print(string state, double allowed)
        {
            screen.Do("sleep 3");
            var before = game.ProcessorSeconds;
            screen.Do($"sleep {Measured}");
            var percent = (game.ProcessorSeconds - before) / Measured * 100;
            Console.WriteLine($"rest {state}: ours {percent:0.00} % of a core, allowed {allowed} %, ratio {percent / allowed:0.00}");
        }
    }
}
