using Engine.Core;

namespace Nerith;

/// <summary>How the kite drifts by, and what it pays. Times are in seconds.</summary>
public class FloatingAdData
{
    public bool enabled = true;
    public float moveSpeed;
    public int maxPathLength;
    public float minWaitAtWaypointTime, maxWaitAtWaypointTime;
    public string movementProfileKey = "";
    public float minDelayOnSceneLoad, maxDelayOnSceneLoad;
    public float minResetTimeOnHit, maxResetTimeOnHit;
    public float minResetTimeOnMiss, maxResetTimeOnMiss;
    public FloatingAdReward[] rewards = [];

    public struct FloatingAdReward
    {
        public int chanceWeight;
        /// <summary>"game", "soft" or "hard", or the id of any other currency.</summary>
        public string currencyType;
        /// <summary>Seconds of earnings for the game currency.</summary>
        public int rewardAmount;
        /// <summary>Paid when nothing earns.</summary>
        public int rewardFallbackAmount;
        public float adChance;
        public int adMultiplier;
    }

    /// <summary>A kite without anything to bring stays at home.</summary>
    public bool Enabled => enabled && Rewards is { Length: > 0 };
    public float MoveSpeed => moveSpeed;
    public int MaxPathLength => maxPathLength;
    public float MinWaitAtWaypointTime => minWaitAtWaypointTime;
    public float MaxWaitAtWaypointTime => maxWaitAtWaypointTime;
    public string MovementProfileKey => movementProfileKey;
    public float MinDelayOnSceneLoad => minDelayOnSceneLoad;
    public float MaxDelayOnSceneLoad => maxDelayOnSceneLoad;
    public float MinResetTimeOnHit => minResetTimeOnHit;
    public float MaxResetTimeOnHit => maxResetTimeOnHit;
    public float MinResetTimeOnMiss => minResetTimeOnMiss;
    public float MaxResetTimeOnMiss => maxResetTimeOnMiss;
    public FloatingAdReward[] Rewards => rewards;

    public FloatingAdReward GetRandomReward()
    {
        var (draw, reached) = (RandomSource.Range(0f, rewards.Sum(reward => reward.chanceWeight)), 0);
        return rewards.FirstOrDefault(reward => (reached += reward.chanceWeight) >= draw, rewards[0]);
    }
}
