using QvNet.Models;
using Vantor.Implementation;

namespace Nerith;

// Chooses the event that is presented: the one last entered, one whose prizes wait, one that runs, or the next.
partial class EventSchedulerService
{
    const int deviceTimeBufferInMins = 1;

    /// <summary>The list of <see cref="QvNetEventManager"/> itself: an event taken out stays away until the next list comes.</summary>
    List<SoloEvent> qvNetCachedEvents = [];
    bool networkStatus;
    bool supressEventRefresh = true;
    /// <summary>One selection runs at a time; a wish for another is remembered once.</summary>
    bool isRefreshing, shouldRefresh;

    void OnQvNetEventUpdate(List<SoloEvent> events)
    {
        qvNetCachedEvents = events;
        if (!InDebugEvent) RefreshEventsWithConnectionCheck(Utils.NetworkConnection.HasQvNetConnection);
    }

    void RefreshEventsWithConnectionCheck(bool isConnected)
    {
        networkStatus = isConnected;
        if (!isConnected || !QvNetEventManager.Initialised) SendEventSetAction(false);
        else if (InDebugEvent) TrySetScheduledEvent(debugSoloEvent, isLastEventEntered: false, debugEvent: true);
        else RefreshScheduledEvent(true);
    }

    void RunQueuedRefresh()
    {
        if (isRefreshing || !shouldRefresh) return;
        shouldRefresh = false;
        RefreshScheduledEvent(networkStatus);
    }

    void RefreshScheduledEvent(bool isConnected)
    {
        if (!isConnected || supressEventRefresh || !QvNetEventManager.Initialised) return;
        var events = QvNetEventManager.GetFilteredQvNetEvents(stagingGroupKey).FindAll(HasSchedule);
        if (events.Count == 0) SendEventSetAction(false);
        else if (isRefreshing) shouldRefresh = true;
        else
        {
            isRefreshing = true;
            Utils.QvNet.NetworkTime.CheckAgainstServerTime(TimeNow, deviceTimeBufferInMins, _ => Select(events));
        }
    }

    void Select(List<SoloEvent> events)
    {
        // The backend's events last hours, whatever was scheduled before.
        InDebugEvent = false;
        if (QvPlayerPrefs.HasKey(Utils.Prefs.LastQvNetEventEnteredId))
        {
            var lastEntered = QvPlayerPrefs.GetInt(Utils.Prefs.LastQvNetEventEnteredId);
            if (TrySetScheduledEvent(events.Find(listed => listed.Id == lastEntered), isLastEventEntered: true)) return;
            CacheUnclaimedEventRewards();
        }
        // A remembered run that this save never entered would count as next year's, and hide all others.
        var entered = events.FindAll(listed => FindSettings(listed.Name)?.IsScheduledEventStarted() == true);
        if (TrySetScheduledEvent(TryGetUnclaimedSoloEvent(entered)) || TrySetScheduledEvent(entered.Find(HasPrizesWaiting))) return;
        var byStart = events.OrderBy(GetNextStartTime).ToList();
        if (TrySetScheduledEvent(byStart.Find(IsSoloEventActive)) || TrySetScheduledEvent(byStart[0])) return;
        isRefreshing = false;
        SendEventSetAction(false);
    }

    /// <summary>Goes by the save alone: the preferences that name the event are written at another moment, and a power cut may come between.</summary>
    bool HasPrizesWaiting(SoloEvent soloEvent) =>
        FindSettings(soloEvent.Name) is { } settings && settings.IsScheduledEventEnded() && !settings.IsScheduledEventExhausted();

    /// <summary>False when the game has no such event. True also when it is done with, and another has been chosen instead.</summary>
    bool TrySetScheduledEvent(SoloEvent? soloEvent, bool isLastEventEntered = false, bool debugEvent = false)
    {
        if (soloEvent is null || FindSettings(soloEvent.Name) is not { } settings) return false;
        if (UIDatabaseContainer.Instance is { } looks && looks.GetDatabaseEvent(settings.instanceId) is null) return false;

        UnsubscribeEventTimer();
        ScheduledEvent = soloEvent;
        ScheduledEventId = soloEvent.Name;
        ScheduledEventSettings = settings;
        InDebugEvent = debugEvent;
        if (debugEvent) debugSoloEvent = soloEvent;

        var wasNeverEntered = isLastEventEntered && !settings.IsScheduledEventStarted();
        if (wasNeverEntered || settings.IsScheduledEventExhausted())
        {
            if (isLastEventEntered) ClearLastEventEnteredKeys();
            if (!debugEvent) RemoveEventFromCachedQvEvents(soloEvent.Id);
            isRefreshing = false;
            RefreshScheduledEvent(networkStatus);
            return true;
        }

        var isActive = IsSoloEventActive(soloEvent);
        (ScheduledEventStartTime, ScheduledEventEndTime) = GetTimes(soloEvent, settings, isActive);
        var isOver = ScheduledEventEndTime <= TimeNow;
        isNextScheduledEvent = !isActive && !isOver;
        if (isNextScheduledEvent) SubscribeEventTimer(TimeNow, ScheduledEventStartTime);
        else SubscribeEventTimer(ScheduledEventStartTime, ScheduledEventEndTime);

        // The timer of an event that is over ends at the next tick, and tells the rest.
        if (isOver) isRefreshing = false;
        else ReadLeaderboards(SendEventSetAction);
        return true;
    }

    IEventSettings? FindSettings(string? id) =>
        !string.IsNullOrEmpty(id) && entityResolver?.CanResolve<IEventSettings>(id) == true ? entityResolver.Resolve<IEventSettings>(id) : null;

    (DateTime Start, DateTime End) GetTimes(SoloEvent soloEvent, IEventSettings settings, bool isActive)
    {
        var duration = GetSoloEventDurationTimeSpan(soloEvent);
        if (settings.IsScheduledEventCompete() || settings.IsScheduledEventEnded())
        {
            var saved = settings.eventSettingsSavedData;
            var end = TimerUtil.ToDateTime(saved.timeCompletedTimestamp);
            return (saved.timeStartedTimestamp != 0 ? TimerUtil.ToDateTime(saved.timeStartedTimestamp) : end - duration, end);
        }
        var start = isActive ? GetCurrentStartTime(soloEvent) : GetNextStartTime(soloEvent);
        return (start, start + duration);
    }

    /// <summary>No selection begins until the backend has answered.</summary>
    void ReadLeaderboards(Action<bool> onRead)
    {
        isRefreshing = true;
        _leaderboardService.InitializeEventData(ScheduledEvent, ScheduledEventSettings, ScheduledEventEndTime, InDebugEvent);
        _leaderboardService.GetEventLeaderboards(entries =>
        {
            isRefreshing = false;
            if (!IsCleanedUp) onRead(entries is not null);
        }, force: true);
    }

    void RemoveEventFromCachedQvEvents(int id) => qvNetCachedEvents.RemoveAll(listed => listed.Id == id);
}
