using System.Diagnostics;
using System.Globalization;

namespace Benchmarks;

/// <summary>Machines differ, so only ratios count: ours and the peer's are taken in turn in one process.</summary>
public static class Measure
{
    const int Rounds = 9;

    /// <summary>Prints the medians of both and their ratio.</summary>
    /// <param name="operations">How many a call does; the printed time is that of one.</param>
    public static void Compare(string name, Action ours, string peer, Action theirs, int operations = 1)
    {
        var (ourCalls, theirCalls) = (CallsFor(ours), CallsFor(theirs));
        var (ourTimes, theirTimes) = (new double[Rounds], new double[Rounds]);
        for (var round = 0; round < Rounds; round++)
        {
            ourTimes[round] = Time(ours, ourCalls) / operations;
            theirTimes[round] = Time(theirs, theirCalls) / operations;
        }
        Print(name, Median(ourTimes), peer, Median(theirTimes));
    }

    /// <summary>For values that were measured in another way, in seconds.</summary>
    public static void Print(string name, double ours, string peer, double theirs) => Console.WriteLine(
        string.Create(CultureInfo.InvariantCulture, $"{name}: ours {Text(ours)}, {peer} {Text(theirs)}, ratio {ours / theirs:0.00}"));

    public static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);

    /// <summary>Enough for 50 ms, after a warm-up in which the code is compiled for good.</summary>
    static int CallsFor(Action work)
    {
        var warmUp = Stopwatch.StartNew();
        var calls = 0;
        while (warmUp.ElapsedMilliseconds < 500 || calls < 3)
        {
            work();
            calls++;
        }
        return Math.Max(1, calls / 10);
    }

    /// <summary>Seconds of one call.</summary>
    static double Time(Action work, int calls)
    {
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < calls; i++) work();
        return watch.Elapsed.TotalSeconds / calls;
    }

    internal static string Text(double seconds) => seconds switch
    {
        >= 1 => $"{seconds:0.00} s",
        >= 1e-3 => $"{seconds * 1e3:0.00} ms",
        >= 1e-6 => $"{seconds * 1e6:0.00} µs",
        _ => $"{seconds * 1e9:0.0} ns"
    };
}
