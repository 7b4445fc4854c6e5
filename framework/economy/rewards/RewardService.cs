/*
 * Loads and unloads reward entities along with their static data, and turns reward ids into
 * currency payouts. CalculateRewards seeds the random service once, asks each reward in turn for
 * its payouts and dispatches a RewardGrantedAction for those that give any. It doesn't touch
 * balances; adding the amounts is left to the caller. Ascension rewards take the same path, with
 * the result kept in a property.
 */
namespace Vantor.Implementation;

public class RewardService : EntityKeeper, IRewardService
{
    IRandomService _randomService;
    IUserSavedData _userSavedData;

    /// <summary>
    /// Null until it is first calculated or set, whereas an empty array means that a calculation
    /// found nothing to give.
    /// </summary>
    public CurrencyAmount[]? AscensionPayoutRewards { get; set; }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _randomService = resolver.Resolve<IRandomService>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void OnStaticDataAdded(StaticDataAddedAction action) =>
        _entityLoaderService.LoadEntities<IReward, IRewardData>(action.GetIds<IRewardData>());

    protected override void OnStaticDataRemoved(StaticDataRemovedAction action) => Unload<IReward>(action.GetIds<IRewardData>());

    public virtual TReward? GetReward<TReward>(string? id) where TReward : class, IReward => _entityResolver.Resolve<TReward>(id);
    public virtual TReward?[] GetRewards<TReward>(string[] ids) where TReward : class, IReward => _entityResolver.ResolveAll<TReward>(ids);
    public virtual TReward[] GetAllRewards<TReward>() where TReward : class, IReward => _entityResolver.ResolveAll<TReward>();

    public CurrencyAmount[] CalculateRewards(string[] rewardIds, int randomSeed)
    {
        // Seeded once for the whole list, so the order of the ids is part of a repeatable roll.
        _randomService.InitializeRandom(randomSeed);
        var payouts = new List<CurrencyAmount>();
        // Empty and unknown ids are skipped, and an id that is listed twice is calculated twice.
        foreach (var id in rewardIds)
            if (!string.IsNullOrEmpty(id) && GetReward<IReward>(id) is { } reward)
                payouts.AddRange(CalculateReward(reward));
        return [.. payouts];
    }

    CurrencyAmount[] CalculateReward(IReward reward)
    {
        var payouts = reward.CalculatePayouts();
        if (payouts.Length == 0) return payouts;

        var action = _actionService.Get<RewardGrantedAction>();
        action.reward = reward;
        action.currencyRewarded = payouts;
        // Listeners run in the middle of the roll, so one that draws from the random service
        // changes the rewards after this one.
        _actionService.Dispatch(action, reward);
        return payouts;
    }

    public void CalculateAscensionRewards(double ascensionScore)
    {
        var stage = _entityResolver.Resolve<IContent>(_userSavedData.contentInstanceId)?.currentStage;
        var rewardId = stage?.stageData.ascensionRewardId;
        // Also taken when there is no content or no current stage, since the id is then null.
        if (string.IsNullOrEmpty(rewardId))
        {
            VantorLog.Log($"Empty ascension reward id found for IStage [{stage?.staticDataId}].");
            AscensionPayoutRewards = [];
            return;
        }
        // The score has to be set first, because CalculateRewards resolves the same id and asks it
        // for payouts.
        GetReward<IAscensionReward>(rewardId)?.SetAscensionScore(ascensionScore);
        AscensionPayoutRewards = CalculateRewards([rewardId], _randomService.GetRandomSeed());
    }
}
