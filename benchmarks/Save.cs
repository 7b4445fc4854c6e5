using System.Diagnostics;
using System.Text.Json;
using Vantor.Framework;

namespace Benchmarks;

/// <summary>The time that a save pass of 60 records takes from the main thread; the peer writes as many plain files there.</summary>
public static class Save
{
    const int Records = 60;

    sealed record Plain(long Created, long Modified, bool Purchased, long Started, int Units, int Target, bool Automated);

    public static void Run()
    {
        using var game = new IdleGame();
        var store = game.Get<ISerializer>();
        var folder = TemporaryFolder.Create();

        double Ours()
        {
            // Twenty rooms and forty goals would be the real ones; only their number and size count.
            for (var i = 0; i < Records; i++)
                store.MarkDirty($"record{i}", (ISavedData)game.Generators[i % IdleGame.Rooms].generatorEntitySavedData);
            var watch = Stopwatch.StartNew();
            store.SerializeDirty();
            var elapsed = watch.Elapsed.TotalSeconds;
            store.WaitForWrites();
            return elapsed;
        }

        double Theirs()
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < Records; i++)
                File.WriteAllText(Path.Combine(folder, $"record{i}.json"), JsonSerializer.Serialize(new Plain(i, i, true, i, i, i, false)));
            return watch.Elapsed.TotalSeconds;
        }

        for (var i = 0; i < 30; i++) (_, _) = (Ours(), Theirs());
        var (ours, theirs) = (new double[9], new double[9]);
        for (var round = 0; round < 9; round++)
        {
            ours[round] = Measure.Median([.. Enumerable.Range(0, 5).Select(_ => Ours())]);
            theirs[round] = Measure.Median([.. Enumerable.Range(0, 5).Select(_ => Theirs())]);
        }
        Measure.Print("save", Measure.Median(ours), "System.IO", Measure.Median(theirs));
    }
}
