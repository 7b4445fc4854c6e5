/*
 * Picks one group of rewards by score and pays what the rewards in it pay. SetAscensionScore has
 * to come before the claim; CanClaim and CalculatePayouts then both find the group through
 * GetRewardIds. The groups must stand in ascending order of required score, because the search
 * stops at the first one out of reach. Groups do not add up: only the highest one reached pays.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Pays at the end of an episode: the higher the score, the better the group of rewards.</summary>
public class AscensionReward(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IAscensionReward
{
    /// <summary>
    /// Stays 0 until SetAscensionScore is called, so only groups that ask for 0 or less are reached
    /// before that.
    /// </summary>
    double _ascensionScore;
    IAscensionRewardData _rewardData;
    IRewardService _rewardService;

    public virtual double ascensionScore => _ascensionScore;
    public virtual IRewardData rewardData => _rewardData;
    public virtual IAscensionRewardData ascensionRewardData => _rewardData;
    public virtual IPayoutEntityData payoutEntityData => _rewardData;

    public override void Inject(IResolver resolver)
    {
        _rewardService = resolver.Resolve<IRewardService>();
        _rewardData = resolver.Resolve<IAscensionRewardData>(_staticDataId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _rewardData = null!;
        _rewardService = null!;
    }

    public virtual void SetAscensionScore(double score) => _ascensionScore = score;

    public virtual bool CanClaim(bool ignoreFallback)
    {
        var groups = _rewardData.ascensionRewardGroups;
        if (groups.Length == 0)
            return false;
        // The first group has the lowest requirement. Once it is met, a single reward that can pay
        // is enough for the claim.
        if (_ascensionScore >= groups[0].ascensionScoreRequired)
            return ReachedRewards().Any(reward => reward.CanClaim(ignoreFallback));
        // Too low a score ends the episode all the same.
        VantorLog.Log($"Ascension Reward with id {instanceId} granted no rewards; ascension score was {_ascensionScore} " +
            $"but minimum required was {groups[0].ascensionScoreRequired}");
        // Claimable, yet worth nothing: CalculatePayouts finds no group, returns an empty array
        // and does not log the exception of PayNothing.
        return true;
    }

    public virtual CurrencyAmount[] CalculatePayouts() =>
        CanClaim(false) ? [.. ReachedRewards().SelectMany(reward => reward.CalculatePayouts())] : this.PayNothing();

    /// <summary>
    /// Ids for which the service returns null are dropped by OfType.
    /// </summary>
    IEnumerable<IReward> ReachedRewards() =>
        GetRewardIds(_rewardData.ascensionRewardGroups).Select(id => _rewardService.GetReward<IReward>(id)).OfType<IReward>();

    /// <summary>The rewards of the last group before the first one that asks for more than the score.</summary>
    public virtual string[] GetRewardIds(AscensionRewardGroup[] ascensionRewardGroups)
    {
        // With requirements 0, 100 and 500, a score of 250 first fails at index 2, so group 1 is
        // reached. A score of 600 fails nowhere (-1) and takes the last group. A score below the
        // first requirement, or an empty array, gives -1 for reached and so no ids. The negated
        // comparison makes a NaN score fail at once.
        var next = Array.FindIndex(ascensionRewardGroups, group => !(group.ascensionScoreRequired <= _ascensionScore));
        var reached = next < 0 ? ascensionRewardGroups.Length - 1 : next - 1;
        return reached < 0 ? [] : ascensionRewardGroups[reached].rewardIds;
    }

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed) => throw new NotImplementedException();
}

public class AscensionRewardData : IAscensionRewardData
{
    [Data, ReadOnly] string _id = "";
    [Data] AscensionRewardGroup[] _ascensionRewardGroups = [];

    public AscensionRewardData() { }

    public AscensionRewardData(string id, AscensionRewardGroup[] ascensionRewardGroups)
    {
        _id = id;
        _ascensionRewardGroups = ascensionRewardGroups;
    }

    public string id => _id;
    public AscensionRewardGroup[] ascensionRewardGroups => _ascensionRewardGroups;

    public IEntity CreateEntity(string instanceId) => new AscensionReward(instanceId, _id);
}

[GuidReferenceable(typeof(IAscensionRewardData))]
public class AscensionRewardDataAsset : RewardDataAsset<AscensionRewardData>;
