/*
 * Shared steps for actions that pay out currencies, either from given amounts or from reward ids.
 * For ids, GrantRewards has the reward service roll the payouts, stores them as the result,
 * reports gacha rewards to analytics and then adds the amounts through GrantPayouts. Subclasses
 * supply Apply, which the action bus runs before it tells the listeners, so these can read
 * payoutResults.
 */
namespace Vantor.Implementation;

/// <summary>Base of everything that gives the player currencies.</summary>
public abstract class GrantPayoutsStateAction : BaseAction, IStateAction
{
    /// <summary>
    /// GrantPayouts doesn't set this; a subclass that calls it directly has to store the amounts
    /// itself.
    /// </summary>
    protected CurrencyAmount[]? _payoutResults;
    protected ICurrencyService _currencyService;
    protected IRandomService _randomService;
    protected IAnalyticsService _analyticsService;

    /// <summary>The amounts that were granted.</summary>
    public virtual CurrencyAmount[]? payoutResults => _payoutResults;

    public virtual void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _randomService = resolver.Resolve<IRandomService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
    }

    public abstract void Apply();

    protected virtual void GrantPayouts(CurrencyAmount[] payoutAmounts, AnalyticsContext? analyticsContext, bool isIdleCurrency)
    {
        foreach (var payout in payoutAmounts)
        {
            // An id without a currency is passed over, and the remaining payouts are still
            // granted.
            if (_currencyService.GetCurrency(payout.currencyId) is not { } currency) continue;
            currency.Add(payout.currencyAmount, analyticsContext);
            // Availability is only switched on here: a payout without the flag leaves it as it
            // was.
            if (payout.setAvailable) currency.SetAvailability(true);
        }
    }

    /// <summary>
    /// The bus calls this before it hands out an action, so a result has to be read before the
    /// action is used again.
    /// </summary>
    public override void ResetAction() => _payoutResults = null;
}

/// <summary>Base of everything that grants rewards by their ids.</summary>
public abstract class GrantRewardStateAction : GrantPayoutsStateAction
{
    protected IActionService _actionService;
    protected IRewardService _rewardService;

    public override void Inject(IResolver resolver)
    {
        // Fetches the services that GrantPayouts and the analytics event depend on.
        base.Inject(resolver);
        _actionService = resolver.Resolve<IActionService>();
        _rewardService = resolver.Resolve<IRewardService>();
    }

    /// <summary>
    /// The same ids in the same order with the same seed repeat the roll, while a seed of -1 starts
    /// from a random state.
    /// </summary>
    protected virtual void GrantRewards(string[] rewardIds, int randomSeed, AnalyticsContext analyticsContext)
    {
        var payouts = _payoutResults = _rewardService.CalculateRewards(rewardIds, randomSeed);
        // Target hits of generator units are granted without a gacha event.
        if (this is not GeneratorUnitTargetHitStateAction)
            foreach (var id in rewardIds)
                if (!string.IsNullOrEmpty(id) && _rewardService.GetReward<IReward>(id) is IGachaReward)
                    SendGachaAnalytics(payouts, analyticsContext);
        // Runs last, so the balances are still the old ones while the reward and gacha events go
        // out.
        GrantPayouts(payouts, analyticsContext, false);
    }

    void SendGachaAnalytics(CurrencyAmount[] payouts, AnalyticsContext analyticsContext)
    {
        analyticsContext.eventDataContext.SetValue("reward", GetPipeDelimitedRewards(payouts));
        _analyticsService.SendEvent(AnalyticsContext.EventNameGachaOpened, analyticsContext.eventDataContext.data);
    }

    /// <summary>
    /// Two payouts of 5 gold and 2 gems give "gold,5|gems,2"; no payouts give an empty string.
    /// </summary>
    public string GetPipeDelimitedRewards(CurrencyAmount[] payouts) =>
        string.Join('|', payouts.Select(payout => $"{payout.currencyId},{payout.currencyAmount}"));
}
