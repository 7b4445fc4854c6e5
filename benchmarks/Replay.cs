using System.Diagnostics;

namespace Benchmarks;

/// <summary>Comes back after thirty days with five boosts that ended meanwhile; the peer is our own hour away.</summary>
public static class Replay
{
    const double Hour = 3600;

    public static void Run()
    {
        using var game = new IdleGame();
        for (var i = 0; i < 200; i++) Time(game, i % 2 == 0 ? Hour : 720 * Hour);
        var (month, hour) = (new double[9], new double[9]);
        for (var round = 0; round < 9; round++)
        {
            month[round] = Measure.Median([.. Enumerable.Range(0, 20).Select(_ => Time(game, 720 * Hour))]);
            hour[round] = Measure.Median([.. Enumerable.Range(0, 20).Select(_ => Time(game, Hour))]);
        }
        Measure.Print("replay", Measure.Median(month), "an hour away", Measure.Median(hour));
    }

    static double Time(IdleGame game, double seconds)
    {
        foreach (var boost in game.Boosts) boost.Activate();
        game.GoAway(seconds);
        var earned = game.Earned;
        var watch = Stopwatch.StartNew();
        game.ComeBack();
        var elapsed = watch.Elapsed.TotalSeconds;
        // Each room has at least ended one cycle in 20 seconds, with 30 units of 5.
        if (game.Earned - earned < IdleGame.Rooms * seconds / 20 * 150 || game.Boosts.Any(boost => boost.isActive))
            throw new InvalidOperationException($"{seconds} seconds away earned only {game.Earned - earned}");
        return elapsed;
    }
}
