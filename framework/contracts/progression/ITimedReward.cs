namespace Vantor.Framework;

/// <summary>A reward that can be claimed each time its countdown has run out.</summary>
public interface ITimedReward : IReward, ITimerListener
{
    ITimedRewardData timedRewardData { get; }
    ITimedRewardSavedData timedRewardSavedData { get; }
    float progress { get; }
    /// <summary>Milliseconds.</summary>
    long durationRemaining { get; }
    void Claim();
}

public interface ITimedRewardData : IRewardData, ISavedDataProvider
{
    string rewardId { get; }
    /// <summary>Milliseconds.</summary>
    long duration { get; }
    /// <summary>Milliseconds before the very first claim.</summary>
    long initialDuration { get; }
}

public interface ITimedRewardSavedData : ISavedData
{
    bool hasStarted { get; }
    long timeStarted { get; }
    long timeCompleted { get; }
    void SetEndTime(long startTime, long duration);
}

/// <summary>A timed reward that stays locked until the player reaches a certain stage.</summary>
public interface ITimerTrunk : ITimedReward
{
    ITimerTrunkSavedData timerTrunkSavedData { get; }
    ITimerTrunkData timerTrunkData { get; }
    bool isUnlocked { get; }
    bool Unlock();
}

public interface ITimerTrunkData : ITimedRewardData
{
    string unlockStageId { get; }
}

public interface ITimerTrunkSavedData : ITimedRewardSavedData
{
    bool unlocked { get; }
    void SetUnlocked(bool unlocked);
}
