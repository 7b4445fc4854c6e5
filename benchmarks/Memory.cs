using SkiaSharp;
using Voyaging;

namespace Benchmarks;

/// <summary>What the program holds in memory after a whole voyage with drawing.</summary>
public static class Memory
{
    const double Allowed = 450, Megabyte = 1e6;
    /// <summary>One frame in so many is drawn: every screen stays for longer, and all of them would take hours.</summary>
    const int DrawnFrame = 10;

    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        using var voyage = new Voyage(new Plan(), Console.Error);
        var (frames, resident) = (0, 0L);
        voyage.Game.Display = () => frames++ % DrawnFrame == 0 ? surface.Canvas : null;
        voyage.Arrived += () => resident = Environment.WorkingSet;
        voyage.Sail();
        if (resident == 0) throw new InvalidOperationException("The voyage has not arrived.");
        Print("memory", resident);
    }

    internal static void Print(string name, long bytes) =>
        Console.WriteLine($"{name}: ours {bytes / Megabyte:0} MB, allowed {Allowed} MB, ratio {bytes / Megabyte / Allowed:0.00}");
}
