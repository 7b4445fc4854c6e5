/*
 * Closes the scheduled event when its time is up and later pays its prizes. OnEventTimerEnded
 * decides between closing an event that was never entered, ending one from inside and reading the
 * leaderboards first. EndScheduledEvent saves the earned leaderboard ids and the end time.
 * ClaimScheduledEventRewards, called later, pays what is due through dispatched actions. Both ways
 * of claiming finish in CompleteExpiredEventRewardFlow, which forgets the event and selects anew.
 */
using Nerith.Vantor.Implementation;
using Vantor.Implementation;

namespace Nerith;

// The end of an event, and its prizes.
partial class EventSchedulerService
{
    /// <summary>
    /// A quarter of the leftover is paid, cut to a whole number and then capped: 103 gives 25, 3
    /// gives 0, and 2000 or more gives 500.
    /// </summary>
    const double SoftConversionRate = 0.25, MostSoftConverted = 500;

    /// <summary>
    /// An end noticed later than this counts as slept through. At exactly five seconds the
    /// leaderboards are still posted first.
    /// </summary>
    static readonly TimeSpan sleptThrough = TimeSpan.FromSeconds(5);

    /// <summary>
    /// This and the next two hold values only from BeginExpiredEventRewardFlow to the end of
    /// CompleteExpiredEventRewardFlow. The claim actions read them in between.
    /// </summary>
    public int EndEventRewardFlowLastQvNetSoloEventIdEntered { get; private set; }
    public string EndEventRewardFlowLastEventIdEntered { get; private set; } = "";
    public CurrencyAmount[]? SoftCurrencyConversion { get; private set; }

    /// <summary>The worth in the main game of the soft currency that is left at an event's end.</summary>
    public static double ConvertedSoftCurrency(double owned) => Math.Min(Math.Truncate(owned * SoftConversionRate), MostSoftConverted);

    /// <summary>Called at the end of a timer to the start, too, after which the new selection finds the event running.</summary>
    void OnEventTimerEnded()
    {
        if (ScheduledEventSettings is not { } settings) return;
        var isOpen = !settings.IsScheduledEventCompete();
        // The event ran out without the player ever starting it, so it is ended and completed at
        // once, with no rewards and no look at the leaderboards.
        if (isOpen && !isNextScheduledEvent && !settings.IsScheduledEventStarted())
        {
            settings.EndEvent(TimerUtil.ToTimestamp(ScheduledEventEndTime));
            CompleteNonParticipatedEvent(settings);
        }
        else if (isOpen && settings.IsScheduledEventEnded() && InEvent) EndFromInside(settings);
        else ReadLeaderboards(wasRead => OnLeaderboardsReadAtEnd(settings, wasRead));
    }

    void EndFromInside(IEventSettings settings)
    {
        // The window was left open and the end slept through: what was foretold for the end holds, as if it had been closed.
        if (TimeNow - ScheduledEventEndTime > sleptThrough) EndScheduledEvent(settings);
        else _leaderboardService.PostEventLeaderboards(_ => EndScheduledEvent(settings), force: false);
    }

    void OnLeaderboardsReadAtEnd(IEventSettings settings, bool wasRead)
    {
        // Choosing again now would find the same event and fail the same way; the next list or change of the connection does it.
        if (!wasRead)
        {
            // Set before the announcement, so that its listeners already find the new value.
            shouldRefresh = false;
            SendEventSetAction(false);
            return;
        }
        // Inside an event the ending is left to EndFromInside.
        if (settings.IsScheduledEventEnded() && !InEvent) EndScheduledEvent(settings);
        // An event that was started and has ended but is not exhausted stays selected and is
        // announced, so that its prizes can still be claimed. In other cases a new selection is
        // made.
        if (settings.IsScheduledEventStarted() && settings.IsScheduledEventEnded() && !settings.IsScheduledEventExhausted()) SendEventSetAction(true);
        else RefreshScheduledEvent(networkStatus);
    }

    void EndScheduledEvent(IEventSettings settings)
    {
        // This may run in a late callback. If another event is scheduled by then, or this one is
        // already complete, nothing is saved.
        if (settings != ScheduledEventSettings || settings.IsScheduledEventCompete()) return;
        // Despite the method's name nothing is paid here: the ids are handed to the saved data,
        // and payment waits for the claim.
        settings.eventSettingsSavedData.SetLeaderboardRewardsClaimed(_leaderboardService.GetEarnedLeaderboardRewardIds());
        // Notes the scheduled end and not the present time, so a late call gives the same
        // timestamp.
        settings.EndEvent(TimerUtil.ToTimestamp(ScheduledEventEndTime));
    }

    public void ClaimScheduledEventRewards()
    {
        // Only an event that was started, is complete and is not exhausted goes on, so a repeated
        // call after the claim does not pay again.
        if (ScheduledEventSettings is not { } settings) NerithLog.LogError("Unable Reset Scheduled Event as ScheduledEventSettings is null");
        else if (!settings.IsScheduledEventStarted() || !settings.IsScheduledEventCompete() || settings.IsScheduledEventExhausted()) return;
        else if (ScheduledEventHasAnyRewards(settings)) CompleteScheduledEventWithRewards(settings);
        else CompleteNonParticipatedEvent(settings);
    }

    /// <summary>
    /// One kind of prize is enough. Milestones count with projected time, as they do when they are
    /// claimed below.
    /// </summary>
    static bool ScheduledEventHasAnyRewards(IEventSettings settings) => settings.eventSettingsSavedData.softCurrencyOwned > 0
        || settings.GetMilestoneRewardIds(includeProjectedTime: true).Length > 0 || settings.eventSettingsSavedData.leaderboardRewardEarnedIds.Length > 0;

    void CompleteNonParticipatedEvent(IEventSettings settings)
    {
        if (!settings.IsScheduledEventExhausted()) CompleteScheduledEventNoRewards(settings.eventSettingsSavedData);
    }

    void CompleteScheduledEventNoRewards(IEventSettingsSavedData saved)
    {
        // Nothing is paid, yet all three kinds are marked, so that none is left open for this
        // event.
        saved.SetSoftCurrencyClaimed();
        saved.SetRewardsClaimed();
        saved.SetLeaderboardRewardsClaimed();
        ClearLastEventEnteredKeys();
        CompleteExpiredEventRewardFlow(hadRewards: false);
    }

    void CompleteScheduledEventWithRewards(IEventSettings settings)
    {
        var saved = settings.eventSettingsSavedData;
        // Must come first: it checks the stored keys that the next line clears, and sets the ids
        // and the conversion that the claims need.
        BeginExpiredEventRewardFlow(settings);
        ClearLastEventEnteredKeys();

        // The same pattern serves each kind of prize: pay if it is unclaimed and there is
        // something to pay, otherwise just mark it as claimed.
        if (!saved.areSoftCurrencyClaimed && saved.softCurrencyOwned > 0) DispatchSoftCurrencyRewardsAction(settings);
        else saved.SetSoftCurrencyClaimed();

        if (!saved.areRewardsClaimed && settings.GetMilestoneRewardIds(includeProjectedTime: true).Length > 0)
            settings.ClaimRewards(NerithIdManager.MainGameContentId);
        else saved.SetRewardsClaimed();

        if (!saved.areLeaderboardRewardsClaimed && saved.leaderboardRewardEarnedIds.Length > 0) DispatchLeaderboardRewardsAction(settings);
        else saved.SetLeaderboardRewardsClaimed();

        CompleteExpiredEventRewardFlow(hadRewards: true);
    }

    void BeginExpiredEventRewardFlow(IEventSettings settings)
    {
        WarnIfMissing(nameof(Utils.Prefs.LastQvNetEventEnteredId), Utils.Prefs.LastQvNetEventEnteredId);
        WarnIfMissing(nameof(Utils.Prefs.LastEventEnteredId), Utils.Prefs.LastEventEnteredId);
        EndEventRewardFlowLastQvNetSoloEventIdEntered = ScheduledEvent!.Id;
        EndEventRewardFlowLastEventIdEntered = settings.instanceId;
        ConvertEventSoftToGameSoft(settings.eventSettingsSavedData.softCurrencyOwned);

        static void WarnIfMissing(string name, string key)
        {
            if (QvPlayerPrefs.HasKey(key)) return;
            NerithLog.LogError($"Utils.Prefs.{name}: {key} is empty. This could cause issues with soft currency reward claiming and analytics.",
                LogLevel.Warning);
        }
    }

    /// <summary>
    /// The claim action pays the second entry and skips the first, which holds the amount owned and
    /// has no currency id. Owning 103 gives the pair 103 and 25.
    /// </summary>
    void ConvertEventSoftToGameSoft(double owned) =>
        SoftCurrencyConversion = [new(null, owned), new(NerithIdManager.SoftCurrencyId, ConvertedSoftCurrency(owned), setAvailable: true)];

    void DispatchSoftCurrencyRewardsAction(IEventSettings settings)
    {
        var main = NerithIdManager.MainGameContentId;
        if (settings.CanClaimSoftCurrency(main)) Claim<ClaimEventSoftCurrencyStateAction>(settings);
        else NerithLog.LogError($"Could not claim soft currency conversion rewards while in Content {main}");
    }

    void DispatchLeaderboardRewardsAction(IEventSettings settings)
    {
        var main = NerithIdManager.MainGameContentId;
        if (settings.CanClaimLeaderboardRewards(main)) Claim<ClaimEventLeaderboardRewardsStateAction>(settings);
        else NerithLog.LogError($"Could not claim {settings.LeaderboardRewardIds.Length} leaderboard rewards while in Content {main}");
    }

    void Claim<T>(IEventSettings settings) where T : EventClaimStateAction
    {
        var claim = _actionService!.Get<T>();
        // Has to precede the dispatch, as Apply reads the settings.
        claim.Initialize(settings);
        _actionService.Dispatch(claim, this);
    }

    void CompleteExpiredEventRewardFlow(bool hadRewards)
    {
        // Kept in a local, because the caches are cleared by this id after listeners have run.
        var id = ScheduledEvent!.Id;
        var claimed = _actionService!.Get<EventRewardsClaimedAction>();
        claimed.Initialize(hadRewards);
        // Dispatched before the resets below, so that listeners can still read the flow's ids and
        // conversion.
        _actionService.Dispatch(claimed);

        EndEventRewardFlowLastQvNetSoloEventIdEntered = 0;
        EndEventRewardFlowLastEventIdEntered = "";
        SoftCurrencyConversion = null;
        InDebugEvent = false;
        RemoveUnclaimedRewardsCache(id);
        // Removed before the refresh, so that the finished event is no longer among the cached
        // ones to choose from.
        RemoveEventFromCachedQvEvents(id);
        RefreshScheduledEvent(networkStatus);
    }
}
