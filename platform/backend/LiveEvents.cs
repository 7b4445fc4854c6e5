using Engine.Core;

namespace Platform;

/// <summary>The live events that the backend puts on, with a leaderboard for the score and one for the expected end.</summary>
sealed class LiveEvents(BackendStore store, Func<DateTime> clock)
{
    const int BucketSize = 200, BoardsPerRun = 2;
    const int DebugBoard = -1, DebugExpectedBoard = -2;

    readonly LiveEventPlan plan = LiveEventPlan.Current;

    /// <summary>Runs that are over stay listed for as long as prizes wait: only the game knows which were claimed.</summary>
    List<LiveEventRun> Runs() => plan.RunsAround(clock(), coming: 1);

    internal IEnumerable<object> List() => [.. Runs().Select(run => new
    {
        run.Id,
        Name = SettingsOf(run) + run.Suffix,
        // The whole date makes a schedule for this run alone: it comes again only after a year.
        Schedule = $"{run.Start.Minute} {run.Start.Hour} {run.Start.Day} {run.Start.Month} *",
        StartDate = run.Start,
        Duration = plan.hours,
        Json = "{}",
        Leaderboards = new[] { "Score", "Expected" }.Select((name, i) => new { Id = run.Id * BoardsPerRun + i, Name = name, BucketSize, SoloEventId = run.Id }),
    })];

    /// <summary>Gives a run the same settings for good, also when a newer version of the game plans otherwise: prizes may wait under their name.</summary>
    string SettingsOf(LiveEventRun run)
    {
        if (store.Text("SELECT settings FROM runs WHERE id = $0", run.Id) is { } told) return told;
        var settings = plan.settings[(run.Start - DateTime.UnixEpoch).Days / 7 % plan.settings.Length];
        store.Run("INSERT OR IGNORE INTO runs VALUES ($0, $1)", run.Id, settings);
        return settings;
    }

    static bool IsExpected(int board) => board == DebugExpectedBoard || board % BoardsPerRun == 1;

    /// <summary>A tester's event is on no list: its rivals begin anew each day.</summary>
    LiveEventRun? RunOf(int board) => board is DebugBoard or DebugExpectedBoard
        ? new(clock().Date, clock().Date.AddDays(1))
        : Runs().Find(run => run.Id == board / BoardsPerRun);

    internal Answer Submit(int board, string user, double score)
    {
        if (!double.IsFinite(score) || score < 0) return new(400, "That is no score.");
        if (RunOf(board) is null) return new(404, "There is no such leaderboard.");
        // A score never sinks, as it was earned; an expected one may.
        store.Run($"INSERT INTO scores VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET score = {(IsExpected(board) ? "$2" : "MAX(score, $2)")}", board, user, score);
        return new(200, Places(board).FindIndex(place => place.User == user) + 1);
    }

    internal Answer Results(int board, string user) => RunOf(board) is null ? new(404, "There is no such leaderboard.") : new(200, Entries(Places(board), user));

    static object Entries(IEnumerable<(string? User, string Name, double Score)> places, string user) => places.Select(place => new
    {
        Score = (long)Math.Min(place.Score, 1e18),
        ScoreBase = place.Score,
        ScoreExponent = 0,
        // Nobody learns the ids of others.
        User = new { UserId = place.User == user ? user : null, place.Name },
    });

    /// <summary>Fills and writes a leaderboard for nothing, on a worker. The first time takes longer than a frame may.</summary>
    internal static void WarmUp()
    {
        var start = DateTime.UnixEpoch;
        WebJson.Write(Entries(Ranked([("", "", 0)], new(start, start.AddDays(1)), start.AddHours(1), expected: false), ""));
    }

    internal Answer Bucket(int board) => RunOf(board) is not { } run ? new(404, "There is no such leaderboard.")
        : new(200, new { BucketName = $"{run.Start:yyyy-MM-dd}", BucketNumber = run.Id % 998 + 1 });

    /// <summary>The players of this computer among their rivals, best first.</summary>
    List<(string? User, string Name, double Score)> Places(int board)
    {
        var players = store.Read(r => (User: (string?)r.GetString(0), Name: "Keeper", Score: r.GetDouble(1)), "SELECT user, score FROM scores WHERE board = $0", board);
        return Ranked(players, RunOf(board)!, clock(), IsExpected(board));
    }

    static List<(string? User, string Name, double Score)> Ranked(List<(string? User, string Name, double Score)> players, LiveEventRun run, DateTime now, bool expected)
    {
        var rivals = Rivals.Of(run, BucketSize - 1, now, expected).OrderByDescending(rival => rival.Score).Take(BucketSize - players.Count)
            .Select(rival => (User: (string?)null, rival.Name, rival.Score));
        return [.. players.Concat(rivals).OrderByDescending(place => place.Score)];
    }
}
