using System.Diagnostics;
using SkiaSharp;
using Voyaging;

namespace Benchmarks;

/// <summary>The memory that the program holds after a whole voyage with drawing.</summary>
public static class Memory
{
    const double Allowed = 450, Megabyte = 1e6;
    /// <summary>Only one frame in so many is drawn: every screen stays for longer, and all of them would take hours.</summary>
    const int DrawnFrame = 10;
    const string SailsVariable = "MEMORY_SAILS";

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable(SailsVariable) is not null)
        {
            Sail();
            return;
        }
        // The host sets the heaps up alike in both processes.
        Published.RunAgain("memory", (SailsVariable, "1"));
    }

    static void Sail()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        using var voyage = new Voyage(new Plan(), Console.Error);
        var frames = 0;
        var resident = 0L;
        voyage.Game.Display = () => frames++ % DrawnFrame == 0 ? surface.Canvas : null;
        voyage.Arrived += () => resident = Environment.WorkingSet;
        voyage.Sail();
        if (resident == 0) throw new InvalidOperationException("The voyage has not arrived.");
        using var self = Process.GetCurrentProcess();
        Print($"memory (at most {self.PeakWorkingSet64 / Megabyte:0} MB on the way)", resident);
    }

    internal static void Print(string name, long bytes) =>
        Console.WriteLine($"{name}: ours {bytes / Megabyte:0} MB, allowed {Allowed} MB, ratio {bytes / Megabyte / Allowed:0.00}");
}
