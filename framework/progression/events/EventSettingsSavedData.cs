/*
 * Keeps the saved state of one live event: its times, claim flags, currency totals and a
 * completion entry for each milestone. The state actions of the event write to it, for example
 * EventStartedStateAction through StartEvent. The simple setters go through Set, which assigns the
 * field and then saves, while SetMilestoneCompletionTime looks up its entry and saves by itself.
 * The milestone entries are built from the ids given to the constructor, so a milestone must be
 * known there before its time can be set.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class EventSettingsSavedData : BaseSavedData, IEventSettingsSavedData
{
    /// <summary>The state of each milestone, in their order.</summary>
    [Data] MilestoneCompletionInfo[] _milestoneCompletionInfo = [];
    /// <summary>
    /// Set by ClaimEventRewardsStateAction once the rewards are granted; in this class only Reset
    /// turns it back to false.
    /// </summary>
    [Data] bool _areRewardsClaimed;
    [Data] bool _areLeaderboardRewardsClaimed;
    [Data] string[] _leaderboardRewardEarnedIds = [];
    [Data] bool _areSoftCurrencyClaimed;
    /// <summary>0 until the event starts.</summary>
    [Data] long _timeStartedTimestamp;
    /// <summary>The planned end while the event runs, the real one afterwards.</summary>
    [Data] long _timeCompletedTimestamp;
    [Data] long _timeLastPlayed;
    /// <summary>
    /// Replaced as a whole by SetSoftCurrencyOwned, whereas _gameCurrencyEarned below is a running
    /// sum.
    /// </summary>
    [Data] double _softCurrencyOwned;
    [Data] double _gameCurrencyEarned;
    [Data] bool _isComplete;

    public EventSettingsSavedData()
    {
    }

    /// <summary>
    /// With null ids the array stays empty and only a warning is logged, so a later
    /// SetMilestoneCompletionTime finds no entry for any id.
    /// </summary>
    public EventSettingsSavedData(string savedId, string[]? milestoneIds) : base(savedId)
    {
        if (milestoneIds == null)
            VantorLog.LogWarning("<b>EventRewardMapSavedData</b> milestoneIds data array is null");
        else
            _milestoneCompletionInfo = [.. milestoneIds.Select(id => new MilestoneCompletionInfo(id))];
    }

    public virtual MilestoneCompletionInfo[] milestoneCompletionInfo => _milestoneCompletionInfo;
    public virtual long timeStartedTimestamp => _timeStartedTimestamp;
    public virtual long timeCompletedTimestamp => _timeCompletedTimestamp;
    public virtual long timeLastPlayed => _timeLastPlayed;
    public virtual bool areRewardsClaimed => _areRewardsClaimed;
    public virtual bool areLeaderboardRewardsClaimed => _areLeaderboardRewardsClaimed;
    public virtual string[] leaderboardRewardEarnedIds => _leaderboardRewardEarnedIds;
    public virtual bool areSoftCurrencyClaimed => _areSoftCurrencyClaimed;
    public virtual double softCurrencyOwned => _softCurrencyOwned;
    public virtual double gameCurrencyEarned => _gameCurrencyEarned;
    public virtual bool isComplete => _isComplete;
    public override bool isSound => base.isSound
        && TimerUtil.IsTimestamp(_timeStartedTimestamp) && TimerUtil.IsTimestamp(_timeCompletedTimestamp) && TimerUtil.IsTimestamp(_timeLastPlayed);

    /// <summary>
    /// Moves the projected time of a milestone until it is completed, then leaves it alone. A call
    /// with 5000 and false can be followed by one with 7000 and true; after that the entry stays at
    /// 7000, and further calls return without saving.
    /// </summary>
    public virtual void SetMilestoneCompletionTime(string milestoneId, long timestampInMilliseconds, bool completed)
    {
        var info = Array.Find(_milestoneCompletionInfo, info => info.milestoneId == milestoneId);
        if (info == null)
            VantorLog.LogError("Attempted to complete an IMilestone <b>" + milestoneId + "</b> not found in IEventSettings");
        // The pattern fails for null as well as for a completed entry, so this one test also ends
        // the call after the error above.
        if (info is not { completed: false })
            return;
        info.projectedCompletionTime = timestampInMilliseconds;
        info.completed = completed;
        Save();
    }

    public virtual void CompleteMilestone(string milestoneId) => throw new NotImplementedException();

    public virtual void StartEvent(long eventStartTimestamp) => Set(ref _timeStartedTimestamp, eventStartTimestamp);
    /// <summary>
    /// Only raises the flag. The real end time needs a separate SetEventEndTime, as
    /// EventEndedStateAction does.
    /// </summary>
    public virtual void EndEvent() => Set(ref _isComplete, true);
    public virtual void SetEventEndTime(long timestamp) => Set(ref _timeCompletedTimestamp, timestamp);
    public virtual void SetLastPlayedTime(long timestamp) => Set(ref _timeLastPlayed, timestamp);
    public virtual void SetRewardsClaimed() => Set(ref _areRewardsClaimed, true);
    public virtual void SetLeaderboardRewardsClaimed() => Set(ref _areLeaderboardRewardsClaimed, true);
    /// <summary>
    /// Replaces the earned ids and leaves the claimed flag to the overload without parameters. The
    /// array is kept, not copied, so the caller must not change it afterwards.
    /// </summary>
    public virtual void SetLeaderboardRewardsClaimed(string[] leaderboardIds) => Set(ref _leaderboardRewardEarnedIds, leaderboardIds);
    public virtual void SetSoftCurrencyClaimed() => Set(ref _areSoftCurrencyClaimed, true);
    public virtual void SetSoftCurrencyOwned(double newValue) => Set(ref _softCurrencyOwned, Amounts.Storable(newValue));
    /// <summary>
    /// The sum, not the added part, goes through Amounts.Storable, so the stored total has passed
    /// it after each addition.
    /// </summary>
    public virtual void AddGameCurrencyEarned(double additiveValue) =>
        Set(ref _gameCurrencyEarned, Amounts.Storable(_gameCurrencyEarned + additiveValue));

    /// <summary>
    /// The field is passed by ref so that one method serves fields of different types. Save comes
    /// after the assignment, and runs even if the value is the same as before.
    /// </summary>
    void Set<T>(ref T field, T value)
    {
        field = value;
        Save();
    }

    public override void Reset()
    {
        // New entries are made from the old ids, so the milestones and their order survive while
        // their times and completion are dropped.
        _milestoneCompletionInfo = [.. _milestoneCompletionInfo.Select(info => new MilestoneCompletionInfo(info.milestoneId))];
        _areRewardsClaimed = _areLeaderboardRewardsClaimed = _areSoftCurrencyClaimed = _isComplete = false;
        _leaderboardRewardEarnedIds = [];
        _timeStartedTimestamp = _timeCompletedTimestamp = 0;
        _softCurrencyOwned = _gameCurrencyEarned = 0;
        base.Reset();
    }
}
