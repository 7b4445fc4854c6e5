using System.Collections.Concurrent;

namespace Voyaging;

/// <summary>Plays one player's days with the game: a long first sitting, then four visits a day, until the end or the first fault.</summary>
public sealed class Voyage : IDisposable
{
    /// <summary>Seconds.</summary>
    const double FirstSitting = 3 * 3600, LongestWithoutStep = 120;
    const int MostDays = 60, MostStepsAway = 1000, MostVisitsInVain = 24;
    /// <summary>Hours after the first start.</summary>
    static readonly double[] visits = [4.5, 14.5, 19, 24.5];
    /// <summary>Parts of the errors that a failing backend or a kill may bring.</summary>
    static readonly string[] ofMischief = ["feature config", "App crash caused by last IronSource Ad"];

    readonly Plan plan;
    readonly TextWriter output;
    readonly Random chance;
    readonly ConcurrentQueue<string> errors = [], warnings = [];
    readonly Action<string>? outerWatcher = Log.ErrorWatcher;
    readonly Keeper keeper;
    readonly Mischief? mischief;
    readonly Album album;
    readonly Onlooker onlooker;
    string reached = "nothing";

    public Voyage(Plan plan, TextWriter output)
    {
        this.plan = plan;
        this.output = output;
        chance = new(plan.Seed);
        Game = new() { Seed = plan.Seed };
        album = new(Game, plan.Pictures);
        // A wild player is away for whole outings, and the chapter would wait for weeks.
        keeper = new(Game, album, Tell) { SavesPets = !plan.Wild };
        onlooker = new(Game);
        mischief = plan.Wild ? new(Game, chance, onlooker, Leave, Tell) : null;
        Game.Launched += () => Log.Written += NoteWarning;
        Log.ErrorWatcher = NoteError;
    }

    public Game Game { get; }

    /// <summary>How often a wild player has left with a panel open, for ten minutes or more.</summary>
    public int PanelsLeft => mischief?.PanelsLeft ?? 0;

    /// <summary>Raised at the end of the plan, while the game still runs.</summary>
    public event Action? Arrived;

    bool HasArrived => plan.Until is { } stage ? reached == stage : keeper.HasSeenEverything;

    /// <summary>The date as it would be if no mischief had kept the player away.</summary>
    DateTime Today => Game.Date - (mischief?.Away ?? default);

    /// <summary>Plays the voyage, and tells whether it ended without a fault. The last line of its output says how far it came.</summary>
    public bool Sail()
    {
        var arrived = false;
        try
        {
            Game.Launch();
            PlayDays();
            if (plan is { Until: null, Wild: false }) MeetTheRest();
            arrived = true;
            Arrived?.Invoke();
        }
        catch (StuckException stuck)
        {
            output.WriteLine(stuck.Message);
            var picture = Path.Combine(plan.Pictures ?? Path.GetTempPath(), $"voyage-{plan.Seed}-end.png");
            if (Game.IsRunning) Game.Shoot(picture);
            output.WriteLine($"Picture: {picture}");
        }
        if (plan.Profile is { } profile) Game.LeaveAs(profile);
        Game.Close();
        var flaws = album.Flaws.Concat(onlooker.Flaws).ToList();
        foreach (var fault in errors.Distinct().Take(5).Concat(warnings.Distinct()).Concat(flaws)) output.WriteLine(fault);
        var count = errors.Count + warnings.Distinct().Count() + flaws.Count;
        output.WriteLine($"reached {reached}, {Game.Clicks} clicks, {Game.Starts - 1} restarts, {count} errors");
        return arrived && count == 0;
    }

    void PlayDays()
    {
        Sit(FirstSitting);
        var visitsInVain = 0;
        for (var day = 0; day < MostDays; day++)
            foreach (var hour in visits)
            {
                if (HasArrived) return;
                if (visitsInVain > MostVisitsInVain) throw Game.Stuck("Days have passed without a job done.");
                var away = Driver.FirstDay.AddDays(day).AddHours(hour).AddSeconds(chance.Next(1800)) - Today;
                if (away <= TimeSpan.Zero) continue;
                var progress = keeper.LastProgress;
                Leave(away);
                Sit(chance.Next(7 * 60, 12 * 60));
                visitsInVain = keeper.LastProgress == progress ? visitsInVain + 1 : 0;
            }
        throw Game.Stuck($"The end is not reached in {MostDays} days.");
    }

    void MeetTheRest()
    {
        keeper.SeekTheRest();
        keeper.MoveHouse(AnswerLetter);
        album.Flaws.UnionWith(album.NeverMet.Select(panel => $"{panel} was never met"));
    }

    /// <summary>The people at the other end, who have no stand-in of their own.</summary>
    void AnswerLetter()
    {
        var (backend, user) = (Platform.LocalBackend.Current, QvNet.QvNetAPI.User!.UserId!);
        if (backend.TicketsOf(user).Count == 0) throw Game.Stuck("The letter has not arrived.");
        backend.GiveCode(user, """
            { "PanelTitle": "For your trouble", "UseI2LocForPanelTitle": false, "PanelText": "Sorry about the goose.", "UseI2LocForPanelText": false, "shrd_currency_hard": "20" }
            """);
    }

    void Leave(TimeSpan away)
    {
        Tell($"leaves for {away.TotalHours:0.0} h");
        // The first visit to an outing ends with the window closed; at the end of the outing it is open, so that the player is there.
        var (isOut, isFirstVisit) = (Keeper.IsOut, !keeper.HasLeftFromOuting);
        keeper.Rest();
        switch (isOut && isFirstVisit ? 2 : chance.Next(isOut && Keeper.EndsSoon ? 2 : 3))
        {
            case 0: Game.Minimise(away); break;
            case 1: Game.Sleep(away); break;
            default:
                Game.Close();
                Game.Date += away;
                Game.Launch();
                break;
        }
    }

    /// <summary>A player leaves when the time is up or nothing is worth waiting for, but never in the middle of something.</summary>
    void Sit(double seconds)
    {
        var (end, lastStep, stepsAway) = (Today.AddSeconds(seconds), Game.Date, 0);
        while (!(keeper.IsInWorld && (HasArrived || Today > end || keeper.IsBored)))
        {
            if (keeper.Step() | mischief?.Strike() == true) lastStep = Game.Date;
            if (!Game.IsRunning) Game.Restart();
            if (!errors.IsEmpty) throw Game.Stuck("An error was logged.");
            if ((Game.Date - lastStep).TotalSeconds > LongestWithoutStep) throw Game.Stuck("Two minutes without a possible step.");
            stepsAway = keeper.IsInWorld ? 0 : stepsAway + 1;
            if (stepsAway > MostStepsAway) throw Game.Stuck("The world doesn't come back.");
            if (keeper.IsInWorld && keeper.Chapter is { } chapter && chapter != reached) Tell($"reached {album.Stage = reached = chapter}");
        }
    }

    void NoteError(string error)
    {
        if (mischief is { GivesCause: true } && Array.Exists(ofMischief, error.Contains)) Tell($"Error: {error.Split('\n')[0]}");
        else errors.Enqueue(error.Contains("\n   at ") ? error : $"{error}\n{Environment.StackTrace}");
    }

    void NoteWarning(LogLine line)
    {
        if (line.Level != LogLevel.Warning || !errors.IsEmpty) return;
        var warning = $"Warning: {line.Text.Split('\n')[0]}";
        if (mischief is { GivesCause: true }) Tell(warning);
        else warnings.Enqueue(warning);
    }

    void Tell(string what)
    {
        if (plan.Tells) output.WriteLine($"{Game.Date - Driver.FirstDay:d\\.hh\\:mm\\:ss} {what}");
    }

    public void Dispose()
    {
        Game.Dispose();
        Log.ErrorWatcher = outerWatcher;
    }
}
