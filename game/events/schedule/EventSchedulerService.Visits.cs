using Vantor.Implementation;

namespace Nerith;

// Going to the event, and home again.
partial class EventSchedulerService
{
    public void EnterScheduledEventContent()
    {
        // A panel that was open while its event ended offers the next one, which has not begun.
        if (ScheduledEvent is null || ScheduledEventSettings is not { } settings || isNextScheduledEvent) return;
        if (ScheduledEventEndTime < TimeNow)
        {
            NerithLog.LogError($"Unable to load event as Event has expired. {ScheduledEventId} was tried to start with a start time being after the "
                + "end time, which will break things. Please update the QvNet times so that this is not the case. "
                + $"Start time: {TimeNow}, End time: {ScheduledEventEndTime}.");
            return;
        }
        if (!settings.IsScheduledEventStarted()) StartScheduledEventContent(settings);
        SaveLastEventEnteredKeys();
        _startup.SwitchContent(settings.eventSettingsData.uniqueEventContentId);
    }

    public void ReturnToMainContent()
    {
        OnEventProgressSuspended();
        PanelManager.Instance?.HidePanel<EventMilestonePanel>();
        _startup.SwitchContent(_startup.mainGameContentId);
    }

    void StartScheduledEventContent(IEventSettings settings) =>
        settings.StartEvent(TimerUtil.ToTimestamp(ScheduledEventStartTime), TimerUtil.ToTimestamp(ScheduledEventEndTime));

    void SaveLastEventEnteredKeys()
    {
        if (QvPlayerPrefs.GetString(Utils.Prefs.LastEventEnteredId) == ScheduledEvent!.Name) return;
        QvPlayerPrefs.SetString(Utils.Prefs.LastEventEnteredStartTime, $"{TimeNow:MM/dd/yyyy HH:mm:ss}");
        QvPlayerPrefs.SetInt(Utils.Prefs.LastQvNetEventEnteredId, ScheduledEvent.Id);
        QvPlayerPrefs.SetString(Utils.Prefs.LastEventEnteredId, ScheduledEvent.Name);
    }

    static void ClearLastEventEnteredKeys()
    {
        QvPlayerPrefs.DeleteKey(Utils.Prefs.LastQvNetEventEnteredId);
        QvPlayerPrefs.DeleteKey(Utils.Prefs.LastEventEnteredId);
    }

    /// <summary>The action is told before the end of the program, too, and never during a load.</summary>
    void OnEnginePaused(EnginePausedAction action)
    {
        if (action.pauseStatus) OnEventProgressSuspended();
    }

    void OnEventProgressSuspended()
    {
        if (InEvent && !supressEventRefresh) return;
        SetLastTimePlayed();
        // Earnings since the last purchase have not been posted yet.
        _leaderboardService.PostEventLeaderboards(null, force: true);
    }

    void SetLastTimePlayed()
    {
        if (InEvent) ScheduledEventSettings?.eventSettingsSavedData.SetLastPlayedTime(timerService.gameTimestamp);
    }

    /// <summary>An event without a board for the expected score counts the time away into the score itself.</summary>
    void CalculateProjectedScoreOnLoadComplete()
    {
        if (!InEvent || _leaderboardService.EventHasTwoLeaderboards) return;
        if (ScheduledEventSettings?.eventSettingsSavedData is not { timeLastPlayed: > 0 } saved) return;
        var gameCurrency = entityResolver!.Resolve<ICurrency>(NerithIdManager.GameCurrencyId)!;
        var away = timerService.gameTimestamp - saved.timeLastPlayed;
        saved.AddGameCurrencyEarned(projectionService.GetProjectedEarnings(gameCurrency, timerService.gameTimestamp + away, true).currencyAmount);
    }
}
