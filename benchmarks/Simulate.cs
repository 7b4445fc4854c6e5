/*
 * Times how long a day of 86,400 one-second steps takes on a clock that the code moves itself. Run
 * calls SimulateDay once to warm up and nine times to measure, then prints the median beside Day /
 * 1e5, which is 0.864 seconds. Each call builds its own workshop from the table of rooms, and only
 * the loop over the day is timed.
 */
using System.Diagnostics;
using Tests.Economy;
using Vantor.Implementation;

namespace Benchmarks;

/// <summary>A day of the ten rooms of a chapter, all entrusted to their crews, with units bought every minute.</summary>
public static class Simulate
{
    const int Day = 24 * 3600;

    // Payout of a unit, seconds of a cycle, price of the first unit.
    static readonly (double Payout, float Seconds, double Price)[] rooms =
    [
        (1, 4, 10), (8, 8, 100), (120, 15, 2000), (1600, 20, 40_000), (18_000, 30, 6e5),
        (280_000, 45, 1e7), (2.25e8, 60, 1.5e10), (9e11, 90, 5e13), (3e15, 120, 1.5e17), (6.5e18, 180, 2.5e20),
    ];

    public static void Run()
    {
        SimulateDay();
        var times = Enumerable.Range(0, 9).Select(_ => SimulateDay()).ToArray();
        Measure.Print("simulate", Measure.Median(times), "a day at 100,000 times real time", Day / 1e5);
    }

    static double SimulateDay()
    {
        var records = rooms.SelectMany((room, i) => Workshop.Generator("room" + i, room.Payout, room.Seconds, room.Price, 1.12));
        using var workshop = new Workshop(Workshop.Records([.. records]));
        // Another benchmark measures the cost of saving.
        workshop.Get<SerializationService>().SetSerializationInterval(Day * 2000L);
        var soft = workshop.Currency(Workshop.Soft);
        soft.Set(1e6, null);
        var generators = rooms.Select((_, i) => workshop.Generator("room" + i)).ToArray();
        foreach (var generator in generators)
        {
            generator.Buy();
            generator.Automate();
        }
        // The money for setting up is taken away, so that the units of the measured day are paid
        // from what the rooms earn.
        soft.Set(0, null);

        var watch = Stopwatch.StartNew();
        for (var second = 1; second <= Day; second++)
        {
            workshop.Now += 1000;
            // True 1,440 times a day; a room that can afford no unit is skipped until the next
            // minute.
            if (second % 60 == 0)
                foreach (var generator in generators)
                    if (generator.GetMaxAffordableUnits(true, 10) is > 0 and var units)
                        generator.IncrementGeneratorUnit(units);
        }
        var seconds = watch.Elapsed.TotalSeconds;
        // A day that ends with fewer than 1,000 units in all rooms together did too little work
        // for its time to mean anything.
        if (generators.Sum(generator => generator.generatorEntitySavedData.generatorUnit) < 1000) throw new InvalidOperationException("Hardly anything was bought.");
        return seconds;
    }
}
