namespace Platform;

/// <summary>The other small ships on a noticeboard: the same for everybody who asks at the same time.</summary>
public static class Rivals
{
    /// <summary>Powers of ten of the last, the middle and the best score at the end.</summary>
    const double Least = 12, Middle = 14.477, Most = 16.699;

    static readonly string[] known =
    [
        "Three Spoons", "Late Again", "Nobody's Aunt", "Marmalade", "Wet Socks", "Tin Whistle",
        "Old Button", "Two Ducks", "Mustn't Grumble", "After You", "Spare Room", "Second Helping",
        "Mind the Step", "Good Scissors", "Back by Six", "Odd Glove", "Candle End", "Damp Matches",
        "Lost Thimble", "Just Looking", "Crumbs", "Warm Side", "Slow Puncture", "Other Pocket",
        "Half a Mo", "Best Towels", "Cold Toast", "Mrs Oddbody", "Both Uncles", "The Lodger",
        "Vicar's Bicycle", "Almost Cousins", "Next Door", "Little Dimming", "Port Meanwhile", "Upper Lull",
        "Long Hush Ladies", "Candle Quay B", "Far Ebbing Band", "Bent Pin", "Hot Brick", "Lumpy Custard",
        "Stewed Plum", "Pickled Walnut", "Heel of the Loaf", "Tea Cosy", "Draught Stopper", "Egg Timer",
        "Wrong Lid", "Spare Bobbin", "Not Our Cat", "Borrowed Ladder", "One Oar", "Gently Does It",
        "No Trouble", "Found It", "Same Again", "Only Us", "Never Mind", "Home by Dark",
    ];

    static readonly string[] first =
        ["Brass", "Second", "Patient", "Tuesday", "Borrowed", "Quiet", "Crooked", "Lucky", "Early", "Plum", "Velvet", "Stubborn", "Last", "Copper"];
    static readonly string[] last =
        ["Kettle", "Lantern", "Teaspoon", "Otter", "Button", "Umbrella", "Biscuit", "Anchor", "Postcard", "Compass", "Slipper", "Gull", "Doorbell"];

    /// <summary>The ships that have joined by now, with their scores.</summary>
    /// <param name="expected">Gives the scores that they expect to have at the end.</param>
    public static IEnumerable<(string Name, double Score)> Of(LiveEventRun run, int count, DateTime now, bool expected)
    {
        var random = new Random(run.Id);
        var names = Names(random, count);
        var passed = Math.Min((now - run.Start) / (run.End - run.Start), 1);
        for (var i = 0; i < count; i++)
        {
            var skill = (i + random.NextDouble()) / count;
            var end = skill < 0.5 ? double.Lerp(Least, Middle, skill * 2) : double.Lerp(Middle, Most, skill * 2 - 1);
            // Many come in the first hours, a few only on the second day.
            var joins = Math.Pow(random.NextDouble(), 4) * 0.4;
            var (visits, pace) = (random.Next(12, 60), 0.14 + 0.16 * random.NextDouble());
            if (passed <= joins) continue;
            // Scores rise when their players look in, fast at first and then ever more slowly. The first visit lasts until the second.
            var since = (passed - joins) / (1 - joins);
            var played = since * visits < 1 ? since / 2 : Math.Floor(since * visits) / visits;
            yield return (names[i], Math.Floor(Math.Pow(10, end * (expected ? 0.9 + 0.1 * played : Math.Pow(played, pace)))));
        }
    }

    /// <summary>All the known ones, and as many made-up ones as are needed, in any order.</summary>
    static string[] Names(Random random, int count)
    {
        var madeUp = first.SelectMany(a => last.Select(b => $"{a} {b}")).ToArray();
        random.Shuffle(madeUp);
        var names = known.Concat(madeUp).Take(count).ToArray();
        random.Shuffle(names);
        return names;
    }
}
