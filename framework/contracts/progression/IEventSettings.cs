using Engine.Core;

namespace Vantor.Framework;

/// <summary>The schedule of one run of a live event, and which of its rewards were earned and claimed.</summary>
public interface IEventSettings : IEntity, IInjectable
{
    IEventSettingsData eventSettingsData { get; }
    IEventSettingsSavedData eventSettingsSavedData { get; }
    bool isActive { get; }
    /// <summary>Milliseconds.</summary>
    long timeRemaining { get; }
    bool CanCompleteMilestone(IMilestone? milestone);
    /// <summary>A time still to come is kept as a projection, any other as the completion.</summary>
    void SetMilestoneCompletionTime(IMilestone? milestone, long timestampInMilliseconds);
    MilestoneCompletionInfo? GetMilestoneCompletionInfo(string milestoneId);
    void StartEvent(long startTimestamp, long endTimestamp);
    void EndEvent(long timestamp);
    void SetEventEndTime(long timestamp);
    bool CanClaimRewards(string claimInContentId);
    void ClaimRewards(string claimInContentId);
    bool CanClaimLeaderboardRewards(string claimInContentId);
    bool CanClaimSoftCurrency(string claimInContentId);
    /// <param name="includeProjectedTime">Also those projected to complete before the event ends.</param>
    string[] GetMilestoneRewardIds(bool includeProjectedTime);
    LeaderboardReward[] GetLeaderboardRewards();
    string[] LeaderboardRewardIds { get; }
}

public interface IEventSettingsData : IEntityData, IStaticData, ISavedDataProvider
{
    string eventContentId { get; }
    /// <summary>The instance id of the event content of this run.</summary>
    string uniqueEventContentId { get; }
    string claimInContentId { get; }
    string eventThemeId { get; }
    MilestoneRewardPair[] milestoneRewards { get; }
    /// <summary>Throws a DataNotFoundException for a milestone without a reward.</summary>
    string GetMappedRewardId(string milestoneId);
    /// <summary>By the player's reward rank.</summary>
    LeaderboardReward[] leaderboardRewards { get; }
    string[] OffersAvailable { get; }
}

public interface IEventSettingsSavedData : ISavedData, IInjectable
{
    MilestoneCompletionInfo[] milestoneCompletionInfo { get; }
    long timeStartedTimestamp { get; }
    long timeCompletedTimestamp { get; }
    long timeLastPlayed { get; }
    bool areRewardsClaimed { get; }
    bool areLeaderboardRewardsClaimed { get; }
    string[] leaderboardRewardEarnedIds { get; }
    bool areSoftCurrencyClaimed { get; }
    double softCurrencyOwned { get; }
    double gameCurrencyEarned { get; }
    void SetMilestoneCompletionTime(string milestoneId, long timestampInMilliseconds, bool completed);
    void StartEvent(long eventStartTimestamp);
    void EndEvent();
    void SetEventEndTime(long timestamp);
    void SetLastPlayedTime(long timestamp);
    void SetRewardsClaimed();
    void SetLeaderboardRewardsClaimed();
    void SetLeaderboardRewardsClaimed(string[] leaderboardIds);
    void SetSoftCurrencyClaimed();
    void SetSoftCurrencyOwned(double newValue);
    void AddGameCurrencyEarned(double additiveValue);
    bool isComplete { get; }
}

public interface IEventThemeData : IStaticData
{
}

/// <summary>A milestone, and the reward for reaching it.</summary>
public class MilestoneRewardPair
{
    [Data, GuidReference(typeof(IMilestoneData))] string _milestoneId = "";
    [Data, GuidReference(typeof(IRewardData))] string _rewardId = "";

    public MilestoneRewardPair()
    {
    }

    public MilestoneRewardPair(string milestoneId, string rewardId)
    {
        _milestoneId = milestoneId;
        _rewardId = rewardId;
    }

    public string milestoneId => _milestoneId;
    public string rewardId => _rewardId;
}

/// <summary>The rewards of one rank of the leaderboard.</summary>
public class LeaderboardReward
{
    [Data, GuidReference(typeof(IRewardData))] List<string> _rewardIds = [];

    public LeaderboardReward()
    {
    }

    public LeaderboardReward(params IEnumerable<string> rewardIds) => _rewardIds = [.. rewardIds];

    public List<string> rewardIds => _rewardIds;
}

/// <summary>Tells whether a milestone of an event was completed, or when it is expected to be.</summary>
public class MilestoneCompletionInfo
{
    [Data] string _milestoneId = "";
    [Data] long _projectedCompletionTime = long.MaxValue;
    [Data] bool _completed;

    public MilestoneCompletionInfo()
    {
    }

    public MilestoneCompletionInfo(string milestoneId) => _milestoneId = milestoneId;

    public string milestoneId => _milestoneId;

    public long projectedCompletionTime
    {
        get => _projectedCompletionTime;
        set => _projectedCompletionTime = value;
    }

    public bool completed
    {
        get => _completed;
        set => _completed = value;
    }
}
