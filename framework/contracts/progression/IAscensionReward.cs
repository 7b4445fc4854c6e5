using Engine.Core;

namespace Vantor.Framework;

/// <summary>Pays the best group of rewards that the score of an ascension reaches.</summary>
public interface IAscensionReward : IReward
{
    IAscensionRewardData ascensionRewardData { get; }
    void SetAscensionScore(double score);
}

public interface IAscensionRewardData : IRewardData
{
    /// <summary>By rising score.</summary>
    AscensionRewardGroup[] ascensionRewardGroups { get; }
}

public struct AscensionRewardGroup
{
    [Data] double _ascensionScoreRequired;
    [Data, GuidReference(typeof(IRewardData))] string[] _rewardIds;
    // The score's key in data written before it was renamed.
    [Data] double _ascendPowerRequired;

    public AscensionRewardGroup(double ascensionScoreRequired, params string[] rewardIds)
    {
        _ascensionScoreRequired = ascensionScoreRequired;
        _rewardIds = rewardIds;
    }

    public readonly double ascensionScoreRequired => _ascensionScoreRequired != 0 ? _ascensionScoreRequired : _ascendPowerRequired;
    public readonly string[] rewardIds => _rewardIds ?? [];
}
