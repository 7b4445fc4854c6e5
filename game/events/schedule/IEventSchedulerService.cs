namespace Nerith;

/// <summary>The one live event that is presented: the running one, the next one, or one whose prizes wait.</summary>
/// <remarks>All times are on the game clock.</remarks>
public interface IEventSchedulerService : IService, IInjectable
{
    /// <summary>The instance id of the event's settings.</summary>
    string? ScheduledEventId { get; }
    DateTime ScheduledEventStartTime { get; }
    DateTime ScheduledEventEndTime { get; }
    /// <summary>The time until the event's start or end, as "26h 3m 4s".</summary>
    string ScheduledEventTimerRemaining { get; }
    IEventSettings? ScheduledEventSettings { get; }
    ScheduledEventState GetScheduledEventState();

    bool InDebugEvent { get; }
    /// <param name="duration">In minutes.</param>
    void StartDebugEvent(string eventSettingsID, int duration);
    void DisableDebugEvent();
    void SetStagingGroup(string newGroup);
    void DisableStagingGroup();
    void SetUnlockEventsFlag(bool enable);

    DateTime TimeNow { get; }
    /// <summary>Whether the content that is loaded is an event's.</summary>
    bool InEvent { get; }
    int CalculateMilestonesCompleted();
    bool IsEventFeatureUnlocked { get; }

    void EnterScheduledEventContent();
    void ReturnToMainContent();
    void ClaimScheduledEventRewards();

    /// <summary>Empty but while prizes are being paid.</summary>
    string EndEventRewardFlowLastEventIdEntered { get; }
    /// <summary>While prizes are being paid: the event's soft currency that was left, and what it gives in the main game.</summary>
    CurrencyAmount[]? SoftCurrencyConversion { get; }
}
