namespace Platform;

/// <summary>The live events that the backend puts on, with a leaderboard for the score and one for the expected end.</summary>
sealed class LiveEvents(BackendStore store, Func<DateTime> clock)
{
    const int BucketSize = 200, BoardsPerRun = 2;

    static readonly string[] first = ["Brass", "Second", "Patient", "Tuesday", "Borrowed", "Quiet", "Crooked", "Lucky", "Early", "Plum", "Velvet", "Stubborn", "Northern", "Last", "Copper", "Gentle"];
    static readonly string[] last = ["Kettle", "Lantern", "Teaspoon", "Otter", "Button", "Umbrella", "Biscuit", "Anchor", "Thimble", "Postcard", "Marmalade", "Compass", "Slipper", "Gull", "Bobbin", "Doorbell"];

    readonly LiveEventPlan plan = LiveEventPlan.Current;

    /// <summary>Those that are over stay listed for as long as prizes wait: only the game knows which were claimed.</summary>
    List<LiveEventRun> Runs() => plan.RunsAround(clock(), coming: 1);

    internal IEnumerable<object> List() => Runs().Select(run => new
    {
        run.Id,
        Name = SettingsOf(run) + run.Suffix,
        // This run alone, for a whole year.
        Schedule = $"{run.Start.Minute} {run.Start.Hour} {run.Start.Day} {run.Start.Month} *",
        StartDate = run.Start,
        Duration = plan.hours,
        Json = "{}",
        Leaderboards = new[] { "Score", "Expected" }.Select((name, i) => new { Id = run.Id * BoardsPerRun + i, Name = name, BucketSize, SoloEventId = run.Id }),
    });

    /// <summary>What was told once holds, also when a newer version of the game plans otherwise: prizes may wait under that name.</summary>
    string SettingsOf(LiveEventRun run)
    {
        if (store.Text("SELECT settings FROM runs WHERE id = $0", run.Id) is { } told) return told;
        var settings = plan.settings[(run.Start - DateTime.UnixEpoch).Days / 7 % plan.settings.Length];
        store.Run("INSERT OR IGNORE INTO runs VALUES ($0, $1)", run.Id, settings);
        return settings;
    }

    static bool IsExpected(int board) => board % BoardsPerRun == 1;

    LiveEventRun? RunOf(int board) => Runs().Find(run => run.Id == board / BoardsPerRun);

    internal Answer Submit(int board, string user, double score)
    {
        if (!double.IsFinite(score) || score < 0) return new(400, "That is no score.");
        if (RunOf(board) is null) return new(404, "There is no such leaderboard.");
        // What was earned is never lost again; an expectation may sink.
        store.Run($"INSERT INTO scores VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET score = {(IsExpected(board) ? "$2" : "MAX(score, $2)")}", board, user, score);
        return new(200, Places(board).FindIndex(place => place.User == user) + 1);
    }

    internal Answer Results(int board, string user) => RunOf(board) is null ? new(404, "There is no such leaderboard.") : new(200, Places(board).Select(place => new
    {
        Score = (long)Math.Min(place.Score, 1e18),
        ScoreBase = place.Score,
        ScoreExponent = 0,
        // Nobody learns the ids of others.
        User = new { UserId = place.User == user ? user : null, place.Name },
    }));

    internal Answer Bucket(int board) => RunOf(board) is not { } run ? new(404, "There is no such leaderboard.")
        : new(200, new { BucketName = $"{run.Start:yyyy-MM-dd}", BucketNumber = run.Id % 998 + 1 });

    /// <summary>The players of this computer among their rivals, best first.</summary>
    List<(string? User, string Name, double Score)> Places(int board)
    {
        var players = store.Read(r => (User: (string?)r.GetString(0), Name: "Keeper", Score: r.GetDouble(1)), "SELECT user, score FROM scores WHERE board = $0", board);
        var rivals = Rivals(RunOf(board)!, IsExpected(board)).OrderByDescending(rival => rival.Score).Take(BucketSize - players.Count);
        return [.. players.Concat(rivals).OrderByDescending(place => place.Score)];
    }

    /// <summary>The same for everybody who asks at the same time. Half of them end below 3e14, none above 5e16.</summary>
    IEnumerable<(string? User, string Name, double Score)> Rivals(LiveEventRun run, bool expected)
    {
        const int count = BucketSize - 1;
        const double least = 12, middle = 14.477, most = 16.699;

        var random = new Random(run.Id);
        var names = first.SelectMany(a => last.Select(b => $"{a} {b}")).ToArray();
        random.Shuffle(names);
        var passed = Math.Clamp((clock() - run.Start) / (run.End - run.Start), 0, 1);
        for (var i = 0; i < count; i++)
        {
            var skill = (i + random.NextDouble()) / count;
            var end = skill < 0.5 ? double.Lerp(least, middle, skill * 2) : double.Lerp(middle, most, skill * 2 - 1);
            var (joins, visits, pace) = (random.NextDouble() * 0.3, random.Next(6, 40), 0.25 + 0.3 * random.NextDouble());
            // Scores rise when their players look in, fast at first and then ever more slowly.
            var played = Math.Floor((passed - joins) / (1 - joins) * visits) / visits;
            if (played > 0) yield return (null, names[i], Math.Floor(Math.Pow(10, end * (expected ? 0.9 + 0.1 * played : Math.Pow(played, pace)))));
        }
    }
}
