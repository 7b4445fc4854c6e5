/*
 * Decides what may happen in one run of a live event and requests it by dispatching actions; it
 * does not write the saved state itself. The fixed rules come from the settings data and the
 * progress from the saved data, both resolved in Inject, which has to run first. StartEvent sets
 * the end time and starts the run, milestones get their completion times while it goes on, and
 * EndEvent closes it. Rewards can be claimed only once the saved data marks the run as complete,
 * and only in the content named for it.
 */
namespace Vantor.Implementation;

/// <summary>A run of a live event: begins it, ends it and pays its rewards.</summary>
public class EventSettings(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IEventSettings, ITimerListener
{
    IEventSettingsData _eventSettingsData;
    IEventSettingsSavedData _eventSettingsSavedData;
    string[]? _leaderboardRewardIds;
    IActionService _actionService;
    ITimerService _timerService;

    public virtual IEventSettingsData eventSettingsData => _eventSettingsData;
    public virtual IEventSettingsSavedData eventSettingsSavedData => _eventSettingsSavedData;
    public virtual ITimerSubscription? timerSubscription => null;
    /// <summary>
    /// A start time of 0 means that the run has not begun. The clock plays no part, so a run stays
    /// active past its planned end until isComplete is set.
    /// </summary>
    public virtual bool isActive => _eventSettingsSavedData.timeStartedTimestamp >= 1 && !_eventSettingsSavedData.isComplete;

    /// <summary>
    /// With an end at 5000 this gives 800 at 4200, and 0 from 5000 on. A run that is not active
    /// also gives 0, so 0 alone does not prove that the event is over.
    /// </summary>
    public virtual long timeRemaining =>
        isActive ? Math.Max(0, _eventSettingsSavedData.timeCompletedTimestamp - _timerService.gameTimestamp) : 0;

    /// <summary>
    /// Gathered at the first call and then reused, so callers share one array.
    /// </summary>
    public virtual string[] LeaderboardRewardIds => _leaderboardRewardIds ??= GetAllLeaderboardRewardIds();

    public override void Inject(IResolver resolver)
    {
        _eventSettingsData = resolver.Resolve<IEventSettingsData>(_staticDataId)!;
        _eventSettingsSavedData = resolver.Resolve<IEventSettingsSavedData>(_instanceId)!;
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public override void Initialize()
    {
        if (string.IsNullOrEmpty(_eventSettingsData.eventContentId))
            VantorLog.LogError("Missing required field eventContentId in EventSettingsData " + _eventSettingsData.id);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _eventSettingsData = null!;
        _eventSettingsSavedData = null!;
        _actionService = null!;
        _timerService = null!;
    }

    public virtual void StartEvent(long startTimestamp, long endTimestamp)
    {
        if (startTimestamp >= endTimestamp)
        {
            VantorLog.LogError("Did not start event " + _eventSettingsData.uniqueEventContentId + " since endTimestamp is smaller or equal to startTimestamp.");
            return;
        }
        // Set before the start action, so that listeners to the start can already read the end. As
        // a new run is not active yet, SetEventEndTime skips its test for a time in the past.
        SetEventEndTime(endTimestamp);
        var start = _actionService.Get<EventStartedStateAction>();
        start.Initialize(this, startTimestamp);
        _actionService.Dispatch(start, this);
    }

    public virtual void EndEvent(long timestamp)
    {
        var end = _actionService.Get<EventEndedStateAction>();
        end.Initialize(this, timestamp);
        _actionService.Dispatch(end, this);
    }

    public virtual void SetEventEndTime(long timestamp)
    {
        // An active run takes only an end later than now: at 5000, 5000 is refused and 5001
        // accepted. A completed run takes none.
        var refusal = isActive && _timerService.gameTimestamp >= timestamp ? " timeCompletedTimestamp to time in the past."
            : _eventSettingsSavedData.isComplete ? " timeCompletedTimestamp for a completed event."
            : null;
        if (refusal != null)
        {
            VantorLog.LogError("Attempted to set " + _eventSettingsData.uniqueEventContentId + refusal + " timeCompletedTimestamp is not changed.");
            return;
        }
        var set = _actionService.Get<SetEventEndTimeStateAction>();
        set.Initialize(this, timestamp);
        _actionService.Dispatch(set, this);
    }

    /// <summary>
    /// Tests only that the event has a reward for the milestone, not whether its target was
    /// reached.
    /// </summary>
    public virtual bool CanCompleteMilestone(IMilestone? milestone) =>
        milestone != null && Array.Exists(_eventSettingsData.milestoneRewards, pair => pair.milestoneId == milestone.staticDataId);

    /// <summary>
    /// Needs both a completion record in the saved data and a reward in the static data, since the
    /// two can differ once the event's data has changed. The action is dispatched with the
    /// milestone as second argument, not with these settings.
    /// </summary>
    public virtual void SetMilestoneCompletionTime(IMilestone? milestone, long timestampInMilliseconds)
    {
        if (milestone == null)
            VantorLog.LogWarning("Cannot SetMilestoneCompletionTime on a null IMilestone.");
        else if (GetMilestoneCompletionInfo(milestone.staticDataId) == null)
            VantorLog.LogError("MilestoneCompletionInfo associated with IMilestone : " + milestone.staticDataId + " cannot be found.");
        else if (!CanCompleteMilestone(milestone))
            VantorLog.LogError("Could not find Milestone " + milestone.milestoneData.id + " to complete.");
        else
        {
            var set = _actionService.Get<SetMilestoneCompletionInfoStateAction>();
            set.Initialize(this, milestone, timestampInMilliseconds);
            _actionService.Dispatch(set, milestone);
        }
    }

    public virtual MilestoneCompletionInfo? GetMilestoneCompletionInfo(string milestoneId) =>
        Array.Find(_eventSettingsSavedData.milestoneCompletionInfo, info => info.milestoneId == milestoneId);

    /// <summary>
    /// Shared gate of the three kinds of reward. Each kind adds a claimed flag of its own, so
    /// claiming one leaves the others open.
    /// </summary>
    bool CanClaim(string claimInContentId) =>
        claimInContentId == _eventSettingsData.claimInContentId && _eventSettingsSavedData.isComplete;

    public virtual bool CanClaimRewards(string claimInContentId) =>
        CanClaim(claimInContentId) && !_eventSettingsSavedData.areRewardsClaimed && GetMilestoneRewardIds(true).Length > 0;

    public virtual void ClaimRewards(string claimInContentId)
    {
        if (!CanClaimRewards(claimInContentId))
        {
            VantorLog.LogError($"Could not claim {GetMilestoneRewardIds(true).Length} rewards while in Content {claimInContentId}");
            return;
        }
        var claim = _actionService.Get<ClaimEventRewardsStateAction>();
        claim.Initialize(this);
        _actionService.Dispatch(claim, this);
    }

    public virtual bool CanClaimLeaderboardRewards(string claimInContentId) =>
        CanClaim(claimInContentId) && !_eventSettingsSavedData.areLeaderboardRewardsClaimed && _eventSettingsSavedData.leaderboardRewardEarnedIds.Length > 0;

    public virtual bool CanClaimSoftCurrency(string claimInContentId) =>
        CanClaim(claimInContentId) && !_eventSettingsSavedData.areSoftCurrencyClaimed && _eventSettingsSavedData.softCurrencyOwned > 0;

    public virtual string[] GetMilestoneRewardIds(bool includeProjectedTime)
    {
        List<string> rewardIds = [];
        foreach (var info in _eventSettingsSavedData.milestoneCompletionInfo)
        {
            // A completed milestone is due in either case. With includeProjectedTime and an end at
            // 5000, one projected for 4800 is due as well, and one projected for 5200 is not.
            var isDue = info.completed || includeProjectedTime && info.projectedCompletionTime <= _eventSettingsSavedData.timeCompletedTimestamp;
            if (!isDue || string.IsNullOrEmpty(info.milestoneId))
                continue;
            // A milestone that an update took out of the event must not keep the others from being paid.
            if (Array.Find(_eventSettingsData.milestoneRewards, pair => pair.milestoneId == info.milestoneId) is { } pair)
                rewardIds.Add(pair.rewardId);
            else
                VantorLog.LogWarning($"Event {instanceId} no longer has the completed milestone {info.milestoneId}: it pays nothing.");
        }
        return [.. rewardIds];
    }

    public virtual LeaderboardReward[] GetLeaderboardRewards() => _eventSettingsData.leaderboardRewards;

    /// <summary>
    /// The rank is a zero-based index: with three rewards 0 to 2 are valid, while -1 or 3 logs an
    /// error and gives an empty array. The ids are copied, so a caller may change the result
    /// without touching the static data.
    /// </summary>
    public virtual string[] GetLeaderboardRewardIds(int playerRewardRank)
    {
        var rewards = _eventSettingsData.leaderboardRewards;
        if (playerRewardRank >= 0 && playerRewardRank < rewards.Length)
            return [.. rewards[playerRewardRank].rewardIds];
        VantorLog.LogError($"Event settings, GetLeaderboardRewardIds is trying to return a value where the index of {playerRewardRank} is out of range.");
        return [];
    }

    protected virtual string[] GetAllLeaderboardRewardIds() => [.. _eventSettingsData.leaderboardRewards.SelectMany(reward => reward.rewardIds)];

    public virtual void OnTimerEnded(long count)
    {
    }

    public virtual bool CanCompleteMilestone(string milestoneId) => throw new NotImplementedException();
    public virtual void SetMilestoneCompletionTime(string milestoneId, long timestampInMilliseconds) => throw new NotImplementedException();
}
