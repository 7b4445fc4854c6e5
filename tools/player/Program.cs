using System.Globalization;
using Playing;

const string usage = """
    player [--seed 1] [--days 7] [--runs 8] [--outing ev-LR_run]
      Plays the authored records by the real rules, and tells how long everything takes.
      --seed    the player's luck; the same seed plays the same game
      --days    how long the player stays
      --runs    plays with as many seeds, and tells the middle of them instead of one diary
      --outing  plays this one from its first moment, not the main game
    """;

int seed = 1, runs = 1;
var days = 7.0;
string? outing = null;
for (var i = 0; i < args.Length; i += 2)
{
    if (args[i] == "--outing" && i + 1 < args.Length)
    {
        outing = args[i + 1];
        continue;
    }
    var number = i + 1 < args.Length && double.TryParse(args[i + 1], CultureInfo.InvariantCulture, out var given) ? given : 0;
    if (!(number >= 1 || number > 0 && args[i] == "--days") || args[i] is not ("--seed" or "--days" or "--runs"))
    {
        Console.Error.WriteLine(usage);
        return 2;
    }
    if (args[i] == "--seed") seed = (int)number;
    else if (args[i] == "--runs") runs = (int)number;
    else days = number;
}

var diaries = new List<Diary>();
for (var run = 0; run < runs; run++)
{
    using var ship = new Ship(FindContent(), seed + run);
    if (outing != null) ship.GoTo(outing);
    var player = new SimulatedPlayer(ship, seed + run);
    player.Play(days);
    diaries.Add(player.Diary);
}
if (runs == 1) diaries[0].Print(Console.Out);
Pacing.Print(diaries, Console.Out);
return 0;

static string FindContent()
{
    for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
        if (Path.Combine(above.FullName, "content") is var content && Directory.Exists(Path.Combine(content, "records")))
            return content;
    throw new IOException("there is no folder \"content\" above the program");
}
