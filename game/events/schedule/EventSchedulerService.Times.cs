using Cronos;
using QvNet.Models;

namespace Nerith;

// Works out when an event runs by its schedule, and keeps the timer to its start or end.
partial class EventSchedulerService
{
    public const string DefaultTimeRemaining = "0h 0m 0s";

    EventTimerSubscription? _eventTimerSubscription;
    /// <summary>The timer counts to the event's start, not to its end.</summary>
    bool isNextScheduledEvent;

    public string ScheduledEventTimerRemaining => _eventTimerSubscription?.timerSubscription.endTime - TimeNow is { Ticks: > 0 } left
        ? $"{(int)left.TotalHours}h {left.Minutes}m {left.Seconds}s"
        : DefaultTimeRemaining;

    static bool usingStagingEvents => stagingGroupKey.Length > 0;
    bool UseMinutes => InDebugEvent || usingStagingEvents || Utils.Event.DurationIsInMinutes;

    public ScheduledEventState GetScheduledEventState()
    {
        if (ScheduledEvent is not { } scheduled || ScheduledEventSettings is not { } settings) return ScheduledEventState.Error;
        if (IsSoloEventActive(scheduled)) return ScheduledEventState.Active;
        if (IsFutureEvent(scheduled) && !settings.IsScheduledEventStarted()) return ScheduledEventState.Future;
        return settings.IsScheduledEventEnded() && !settings.IsScheduledEventExhausted() ? ScheduledEventState.Claimable : ScheduledEventState.Error;
    }

    public bool IsSoloEventActive(SoloEvent soloEvent) =>
        !(TimeNow < soloEvent.PausedUntil) && TimeNow >= GetCurrentStartTime(soloEvent) && TimeNow < GetEventEndTime(soloEvent);

    /// <summary>Whether the event has not begun within its own length.</summary>
    public bool IsFutureEvent(SoloEvent soloEvent) => GetCurrentStartTime(soloEvent) == GetNextStartTime(soloEvent);

    /// <summary>The start of the run that may be going on; when none is, that of the next one.</summary>
    public DateTime GetCurrentStartTime(SoloEvent soloEvent) => GetNextOccurrence(soloEvent, -soloEvent.Duration);
    public DateTime GetNextStartTime(SoloEvent soloEvent) => GetNextOccurrence(soloEvent, 0);
    public DateTime GetEventEndTime(SoloEvent soloEvent) => GetCurrentStartTime(soloEvent) + GetSoloEventDurationTimeSpan(soloEvent);
    public TimeSpan GetSoloEventDurationTimeSpan(SoloEvent soloEvent) => TimeSpan.Zero.GetTimeSpanForMinutesOrHours(soloEvent.Duration, UseMinutes);

    /// <summary>Asks only for an event that <see cref="HasSchedule"/> accepts.</summary>
    DateTime GetNextOccurrence(SoloEvent soloEvent, int offset) =>
        FirstStartAfter(soloEvent, TimeNow.AddTimeAsMinutesOrHours(offset, UseMinutes))!.Value;

    bool HasSchedule(SoloEvent soloEvent)
    {
        if (soloEvent.Duration > 0 && FirstStartAfter(soloEvent, TimeNow) is not null) return true;
        NerithLog.LogError($"Event {soloEvent.Name} is skipped: it can't run for {soloEvent.Duration} by the schedule \"{soloEvent.Schedule}\".");
        return false;
    }

    static DateTime? FirstStartAfter(SoloEvent soloEvent, DateTime time) =>
        !string.IsNullOrWhiteSpace(soloEvent.Schedule) && CronExpression.TryParse(soloEvent.Schedule, out var starts)
            ? starts.GetNextOccurrence(DateTime.SpecifyKind(time, DateTimeKind.Utc))
            : null;

    void SubscribeEventTimer(DateTime start, DateTime end) => _eventTimerSubscription = new(timerService, start, end, OnEventTimerEnded);

    void UnsubscribeEventTimer()
    {
        _eventTimerSubscription?.Cleanup();
        _eventTimerSubscription = null;
    }
}
