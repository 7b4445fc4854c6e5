/*
 * Plays the game once per seed with a chosen kind of player and prints how long it all took. The
 * arguments pick a maker from a table. Each seed then gets its own ship and player, and the
 * player's diary is kept when the ship is disposed. The diaries are summed up together at the end.
 * Returns 0 after playing, or 2 with the usage text when an argument is not understood.
 */
using System.Globalization;
using Playing;

const string usage = """
    player [--seed 1] [--days 21] [--runs 8] [--as usual] [--outing ev-LR_run]
      Plays the authored records by the real rules, and tells how long everything takes.
      --seed    the player's luck; the same seed plays the same game
      --days    how long the player stays at most
      --runs    plays with as many seeds, and tells the middle of them instead of one diary
      --as      usual, no-newsreels or twice-a-day; dearest, listed or cheapest, by what they buy first,
                the same with -no-newsreels; or random: somebody without a plan
      --outing  plays this one from its first moment to its last, not the main game
    """;

var kinds = new Dictionary<string, Func<Ship, int, Player>>
{
    ["usual"] = (ship, luck) => new SimulatedPlayer(ship, luck),
    ["no-newsreels"] = (ship, luck) => new SimulatedPlayer(ship, luck, new() { WatchesNewsreels = false }),
    ["twice-a-day"] = (ship, luck) => new SimulatedPlayer(ship, luck, new() { Visits = [14.5, 26.5] }),
    ["dearest"] = Buyer(Buying.TheDearest),
    ["dearest-no-newsreels"] = Buyer(Buying.TheDearest, newsreels: false),
    ["listed"] = Buyer(Buying.WhatIsListed),
    ["listed-no-newsreels"] = Buyer(Buying.WhatIsListed, newsreels: false),
    ["cheapest"] = Buyer(Buying.TheCheapest),
    ["cheapest-no-newsreels"] = Buyer(Buying.TheCheapest, newsreels: false),
    ["random"] = (ship, luck) => new RandomPlayer(ship, luck),
};
int seed = 1, runs = 1;
var (days, kind) = (21.0, "usual");
string? outing = null;
for (var i = 0; i < args.Length; i += 2)
{
    var value = args.ElementAtOrDefault(i + 1);
    // A missing or unreadable value becomes 0, which fails the guards of the number options below
    // and so ends in the usage text. Fractions are cut off for seed and runs: 2.9 gives 2.
    var number = double.TryParse(value, CultureInfo.InvariantCulture, out var given) ? given : 0;
    switch (args[i])
    {
        case "--seed" when number >= 1: seed = (int)number; break;
        case "--runs" when number >= 1: runs = (int)number; break;
        case "--days" when number > 0: days = number; break;
        case "--as" when value is not null && kinds.ContainsKey(value): kind = value; break;
        case "--outing" when value is not null: outing = value; break;
        default:
            Console.Error.WriteLine(usage);
            return 2;
    }
}

var diaries = new List<Diary>();
// Seed 5 with 3 runs plays seeds 5, 6 and 7.
for (var luck = seed; luck < seed + runs; luck++)
{
    using var ship = new Ship(FindContent(), luck);
    // On an outing the player is set inside the callback, because its constructor begins the diary
    // at the stage the ship is in, and the ship must go to the outing first. The outing's own
    // length then replaces the days.
    Player player = null!;
    if (outing != null) Console.WriteLine($"seed {luck}: {OutingResult.Play(ship, outing, _ => player = kinds[kind](ship, luck))}");
    else (player = kinds[kind](ship, luck)).Play(days);
    diaries.Add(player.Diary);
    // An outing counts as played to the end, so this concerns the main game only.
    if (!player.HasPlayedAll)
        Console.WriteLine($"seed {luck} is still in {ship.Whereabouts}");
    else if (outing == null && !player.Stories.Seen.SequenceEqual(player.Stories.Scenes))
        Console.WriteLine($"seed {luck} saw the scenes out of order: {string.Join(' ', player.Stories.Seen.Where((scene, i) => scene != player.Stories.Scenes.ElementAt(i)))}");
}
if (runs == 1) diaries[0].Print(Console.Out);
Pacing.Print(diaries, Console.Out);
return 0;

static Func<Ship, int, Player> Buyer(Buying buys, bool newsreels = true) =>
    (ship, luck) => new SimulatedPlayer(ship, luck, new() { Buys = buys, WatchesNewsreels = newsreels });

static string FindContent()
{
    // Climbs from the program's folder to the root and takes the nearest "content" that has
    // "records" in it.
    for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
        if (Path.Combine(above.FullName, "content") is var content && Directory.Exists(Path.Combine(content, "records")))
            return content;
    throw new IOException("there is no folder \"content\" above the program");
}
