using Cronos;
using Engine.Core;

namespace Platform;

/// <summary>The plan of the live events. The backend puts their runs on, and the game makes records for them.</summary>
public sealed class LiveEventPlan : DataAsset
{
    /// <summary>Months for which the prizes of a run that is over can be claimed.</summary>
    const int MonthsToClaim = 6;

    /// <summary>Minute, hour, day, month and weekday of each start, in UTC.</summary>
    public string schedule = "";
    public int hours;
    /// <summary>The events' authored settings, which take turns from week to week.</summary>
    public string[] settings = [];

    public static LiveEventPlan Current => Assets.Load<LiveEventPlan>("backend/events") ?? new();

    /// <summary>Oldest first: those whose prizes may still wait, the one that runs now, and the next ones.</summary>
    /// <param name="now">In UTC.</param>
    public List<LiveEventRun> RunsAround(DateTime now, int coming)
    {
        if (schedule.Length == 0 || settings.Length == 0) return [];
        var starts = CronExpression.Parse(schedule);
        return
        [
            .. starts.GetOccurrences(now.AddMonths(-MonthsToClaim), now, toInclusive: true)
                .Concat(starts.GetOccurrences(now, now.AddYears(1), fromInclusive: false).Take(coming))
                .Select(start => new LiveEventRun(start, start.AddHours(hours))),
        ];
    }
}

/// <summary>A run of a live event, with progress and prizes of its own.</summary>
public sealed record LiveEventRun(DateTime Start, DateTime End)
{
    public int Id => int.Parse($"{Start:yyMMddHH}");
    /// <summary>Follows the authored id in the ids of the run's own settings and content.</summary>
    public string Suffix => $"_r{Start:yyMMddHH}";
}
