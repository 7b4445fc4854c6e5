using System.Globalization;
using Cronos;
using Engine.Core;

namespace Platform;

/// <summary>When which live event runs, as "backend/events" has it.</summary>
public sealed class LiveEventPlan : DataAsset
{
    /// <summary>Minute, hour, day, month and weekday of each start, in UTC.</summary>
    public string schedule = "";
    public int hours;
    /// <summary>The events' settings, in turn. Each run adds its number: it has a record of its own.</summary>
    public string[] settings = [];
}

/// <summary>The live events that the backend puts on, with a leaderboard for the score and one for the expected end.</summary>
sealed class LiveEvents(BackendStore store, Func<DateTime> clock)
{
    const int BucketSize = 200, BoardsPerRun = 2;
    /// <summary>Days for which an event stays listed after its end.</summary>
    const int Listed = 7;

    static readonly string[] first = ["Brass", "Second", "Patient", "Tuesday", "Borrowed", "Quiet", "Crooked", "Lucky", "Early", "Plum", "Velvet", "Stubborn", "Northern", "Last", "Copper", "Gentle"];
    static readonly string[] last = ["Kettle", "Lantern", "Teaspoon", "Otter", "Button", "Umbrella", "Biscuit", "Anchor", "Thimble", "Postcard", "Marmalade", "Compass", "Slipper", "Gull", "Bobbin", "Doorbell"];

    readonly LiveEventPlan plan = Assets.Load<LiveEventPlan>("backend/events") ?? new();

    sealed record Run(int Id, DateTime Start, DateTime End);

    /// <summary>Runs are counted from the day on which this backend was first asked.</summary>
    List<Run> Runs()
    {
        if (plan.schedule.Length == 0) return [];
        store.Run("INSERT OR IGNORE INTO facts VALUES ('born', $0)", BackendStore.Stamp(clock()));
        var born = DateTime.Parse(store.Text("SELECT value FROM facts WHERE key = 'born'")!, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        var until = (clock() > born ? clock() : born).AddDays(2 * Listed + 1);
        return [.. CronExpression.Parse(plan.schedule).GetOccurrences(born, until).Select((start, i) => new Run(i + 1, start, start.AddHours(plan.hours)))];
    }

    internal IEnumerable<object> List() => Runs().Where(run => run.End > clock().AddDays(-Listed)).Select(run => new
    {
        run.Id,
        Name = $"{plan.settings[(run.Id - 1) % plan.settings.Length]}{(run.Id - 1) / plan.settings.Length + 1:000}",
        // This run alone, for a whole year.
        Schedule = $"{run.Start.Minute} {run.Start.Hour} {run.Start.Day} {run.Start.Month} *",
        StartDate = run.Start,
        Duration = plan.hours,
        Json = "{}",
        Leaderboards = new[] { "Score", "Expected" }.Select((name, i) => new { Id = run.Id * BoardsPerRun + i, Name = name, BucketSize, SoloEventId = run.Id }),
    });

    static bool IsExpected(int board) => board % BoardsPerRun == 1;

    Run? RunOf(int board) => Runs().Find(run => run.Id == board / BoardsPerRun);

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
        : new(200, new { BucketName = $"{run.Start:yyyy-MM-dd}", BucketNumber = run.Id * 37 % 998 + 1 });

    /// <summary>The players of this computer among their rivals, best first.</summary>
    List<(string? User, string Name, double Score)> Places(int board)
    {
        var players = store.Read(r => (User: (string?)r.GetString(0), Name: "Keeper", Score: r.GetDouble(1)), "SELECT user, score FROM scores WHERE board = $0", board);
        return [.. players.Concat(Rivals(RunOf(board)!, IsExpected(board))).Take(BucketSize).OrderByDescending(place => place.Score)];
    }

    /// <summary>The same for everybody who asks at the same time. Half of them end below 3e14, none above 5e16.</summary>
    IEnumerable<(string? User, string Name, double Score)> Rivals(Run run, bool expected)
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
