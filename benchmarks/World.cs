using System.Diagnostics;
using System.Reflection;
using Engine;
using SkiaSharp;

namespace Benchmarks;

/// <summary>The busiest world stage in a window of 540 x 960 without a graphics card: until its art is there, and then frame by frame.</summary>
public static class World
{
    const double Ready = 1.5, Frame = 0.008;
    const string PublishedVariable = "WORLD_PUBLISHED";

    public static void Run()
    {
        if (Environment.GetEnvironmentVariable(PublishedVariable) is not null)
        {
            Draw();
            return;
        }
        // The other process has drawn no art yet.
        Published.RunAgain("world", (PublishedVariable, "1"));
    }

    static void Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        var watch = Stopwatch.StartNew();
        using var host = new Host(new HostOptions
        {
            ContentFolder = Path.Combine(OnScreen.Root, "content"), DataFolder = TemporaryFolder.Create(), FirstScene = Path.Combine(OnScreen.Root, "tests", "previews", "world.xml"),
            Assemblies = [Assembly.Load("game"), Assembly.Load("platform")],
        });
        host.Frame(1 / 60.0, surface.Canvas);
        Measure.Print("world ready", watch.Elapsed.TotalSeconds, "allowed", Ready);

        // The first ones compile the code and make what is kept.
        for (var i = 0; i < 120; i++) host.Frame(1 / 60.0, surface.Canvas);
        var frames = new double[600];
        for (var i = 0; i < frames.Length; i++)
        {
            watch.Restart();
            host.Frame(1 / 60.0, surface.Canvas);
            frames[i] = watch.Elapsed.TotalSeconds;
        }
        Measure.Print("world frame", Measure.Median(frames), "allowed", Frame);
    }
}
