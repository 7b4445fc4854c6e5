/*
 * Sells a parcel whose contents are drawn when it is bought. AttemptPurchase in the base asks
 * IsPurchasable and then calls ApplyPurchase, which draws the payouts, reports them, grants them,
 * raises onCratePayoutsAwarded and finally takes the price. Inject must run before anything else
 * is used, and Cleanup lets go of the record and the services.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface ICrateStorePurchase : IStorePurchase
{
    ICrateStorePurchaseData crateStorePurchaseData { get; }
    IGachaReward? GetGachaReward();
    /// <summary>Whether the parcel can hold crew whom the player hasn't met.</summary>
    bool BringsNewFaces { get; }
}

/// <summary>A parcel for a price in a currency, or for nothing when the price names none.</summary>
public class CrateStorePurchase(string instanceId, string staticDataId) : StorePurchase(instanceId, staticDataId), ICrateStorePurchase
{
    ICrateStorePurchaseData _crateStorePurchaseData;
    IRewardService _rewardService;
    IRandomService _randomService;

    /// <summary>The payouts are granted, and the price is not yet taken.</summary>
    public static event Action<CurrencyAmount[]>? onCratePayoutsAwarded;

    public ICrateStorePurchaseData crateStorePurchaseData => _crateStorePurchaseData;
    CurrencyAmount Cost => _crateStorePurchaseData.Cost;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _crateStorePurchaseData = resolver.Resolve<ICrateStorePurchaseData>(staticDataId)!;
        _rewardService = resolver.Resolve<IRewardService>();
        _randomService = resolver.Resolve<IRandomService>();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _crateStorePurchaseData = null!;
        _rewardService = null!;
        _randomService = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// Null when no such reward is found. IsPurchasable lets that pass, while BringsNewFaces counts
    /// it as a no.
    /// </summary>
    public IGachaReward? GetGachaReward() => _rewardService.GetReward<IGachaReward>(_crateStorePurchaseData.GachaCrateId);

    /// <summary>
    /// Looks through the items of every slot, and one claimable draw is enough. Without a reward
    /// the comparison with true turns null into false.
    /// </summary>
    public bool BringsNewFaces => GetGachaReward()?.gachaRewardData.gachaSlots.SelectMany(slot => slot.gachaItems)
        .Any(item => _rewardService.GetReward<IReward>(item.rewardId) is RandomUnobtainedCurrencyReward draw && draw.CanClaim(ignoreFallback: true)) == true;

    /// <summary>One slot that can't pay would leave the whole parcel empty.</summary>
    public override bool IsPurchasable() => _currencyService is not null
        && (string.IsNullOrEmpty(Cost.currencyId) || _currencyService.GetCurrencyAmount(Cost.currencyId) >= Cost.currencyAmount)
        && GetGachaReward()?.CanClaim(ignoreFallback: false) != false;

    public override string GetCostString() => CostString(Cost);

    /// <summary>
    /// Draws with a seed asked for at each call, so two calls can give different payouts.
    /// ApplyPurchase calls it once and hands that one result on.
    /// </summary>
    public override CurrencyAmount[] GetPayouts() =>
        _rewardService.CalculateRewards([_crateStorePurchaseData.GachaCrateId], _randomService.GetRandomSeed());

    public override void ApplyPurchase(AnalyticsContext analyticsContext)
    {
        // Read before the payouts: Cost goes through the record, which would be gone if a listener
        // to the payouts led to Cleanup.
        var cost = Cost;
        base.ApplyPurchase(analyticsContext);
        if (!string.IsNullOrEmpty(cost.currencyId)) _currencyService.RemoveCurrencyAmount(cost, analyticsContext);
    }

    protected override void AwardPayouts(CurrencyAmount[] payouts, AnalyticsContext analyticsContext)
    {
        // Joins the payouts into one text: 5 of a and 2 of b become "a,5|b,2". The event goes out
        // before the grant, and listeners hear of the payouts after it.
        analyticsContext.eventDataContext.SetValue("reward", string.Join('|', payouts.Select(payout => $"{payout.currencyId},{payout.currencyAmount}")));
        _analyticsService.SendEvent(AnalyticsContext.EventNameGachaOpened, analyticsContext.eventDataContext.data);
        base.AwardPayouts(payouts, analyticsContext);
        onCratePayoutsAwarded.Raise(payouts);
    }
}
