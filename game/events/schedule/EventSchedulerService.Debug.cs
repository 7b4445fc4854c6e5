/*
 * Lets a tester start an event by hand, end that mode and unlock the events feature.
 * StartDebugEvent builds an event with its boards and passes it to the normal selection. The other
 * switches change a flag and refresh the schedule, or only log an error inside an event.
 */
using QvNet.Models;

namespace Nerith;

// For testers: an event that begins now, and the feature without its chapter.
partial class EventSchedulerService
{
    const int debugEventId = -1;

    SoloEvent? debugSoloEvent;

    public bool InDebugEvent { get; private set; }

    public void StartDebugEvent(string eventSettingsID, int duration)
    {
        // Unknown settings pass this test, since null is not true; settings already started are
        // refused.
        if (InEvent || duration <= 0 || FindSettings(eventSettingsID)?.IsScheduledEventStarted() == true) return;
        // Read once, so that the schedule's fields agree. At 14:07 on a Sunday it begins with "7
        // 14" and ends with 0.
        var now = TimeNow;
        TrySetScheduledEvent(new SoloEvent
        {
            Id = debugEventId,
            Name = eventSettingsID,
            Schedule = $"{now.Minute} {now.Hour} {now.Day} {now.Month} {(int)now.DayOfWeek}",
            Duration = duration,
            Json = "{}",
            Leaderboards = [Board(0), Board(1)],
        }, debugEvent: true);

        // Ids count downwards from the event's own: index 0 gives -1 and index 1 gives -2.
        SoloLeaderboard Board(int index) => new()
        {
            Id = debugEventId - index,
            Name = $"{eventSettingsID}_{index}",
            BucketSize = Utils.QvNet.Leaderboard.MaxRange,
            SoloEventId = debugEventId,
        };
    }

    public void DisableDebugEvent()
    {
        if (InEvent) return;
        // Cleared before the refresh, which then no longer runs in debug mode.
        InDebugEvent = false;
        RefreshEventsWithConnectionCheck(networkStatus);
    }

    public void SetUnlockEventsFlag(bool enable)
    {
        QvPlayerPrefs.SetBool(Utils.Prefs.HasReachedTargetStageToUnlockEvents, enable);
        RefreshEventsWithConnectionCheck(Utils.NetworkConnection.HasQvNetConnection);
    }

    /// <summary>The backend has no staging groups, so none is kept.</summary>
    public void SetStagingGroup(string newGroup)
    {
        if (InEvent) NerithLog.LogError($"Unable to change to staging group '{stagingGroupKey}' while in an event. Please exit event before attemping again.");
    }

    public void DisableStagingGroup()
    {
        if (InEvent) NerithLog.LogError("Unable to disable staging event while in an event. Please exit event before attemping again.");
    }
}
