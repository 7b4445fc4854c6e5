/*
 * Forecasts currency income from the automated generators and the timed boosts now active. It
 * turns them into spans of constant payout rates, keeps these in one cached array, and hands that
 * array to the projection calculator for times and earnings. Callers choose by refreshPayout
 * whether the cache is rebuilt first; without it, later changes to generators or boosts don't
 * show. Overloads without a start time begin at the timer's game timestamp. Inject has to run
 * before any forecast.
 */
namespace Vantor.Implementation;

public class ProjectionService : IProjectionService
{
    ITimerService _timerService;
    IEntityResolver _entityResolver;
    IProjectionCalculator _projectionCalculator;
    /// <summary>
    /// Empty until the first refresh. A forecast on the empty array earns 0, and puts a positive
    /// target at long.MaxValue.
    /// </summary>
    IPayoutProjection[] _payoutProjections = [];

    public virtual void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _projectionCalculator = resolver.Resolve<IProjectionCalculator>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null) { }

    public virtual void Cleanup()
    {
        _payoutProjections = [];
        _timerService = null!;
        _entityResolver = null!;
        _projectionCalculator = null!;
    }

    public virtual void RefreshPayoutProjections() => _payoutProjections = CalculatePayoutProjections();

    /// <summary>
    /// Returns the cached array itself, not a copy, so a change made by the caller shows in later
    /// forecasts.
    /// </summary>
    public virtual IPayoutProjection[] GetPayoutProjections(bool refreshPayout)
    {
        if (refreshPayout) RefreshPayoutProjections();
        return _payoutProjections;
    }

    /// <summary>Gives a span up to the end of each running boost, and one for ever after.</summary>
    protected virtual IPayoutProjection[] CalculatePayoutProjections()
    {
        // The order by end time matters: the boosts before index i are then the ones that are over
        // when span i runs. With ends at 100 and 200, the span to 100 excludes none, the span to
        // 200 excludes the first boost, and the last span excludes both. Two boosts with the same
        // end give a second span of no length, which the calculator passes over.
        var boosts = _entityResolver.ResolveAll<ITimedBoost>(boost => boost.isActive).OrderBy(boost => boost.timedBoostSavedData.timeCompleted).ToArray();
        // Generators that need a manual collection, or that pay out something other than a
        // currency, add nothing to a forecast.
        var generators = _entityResolver.ResolveAll<IGeneratorEntity>(generator => generator.IsAutomated() && generator.payoutEntity is ICurrency);
        return
        [
            .. boosts.Select((boost, i) => new PayoutProjection(boost.timedBoostSavedData.timeCompleted, GetPayoutRate(generators, boosts[..i]))),
            new PayoutProjection(long.MaxValue, GetPayoutRate(generators, boosts)),
        ];
    }

    protected virtual CurrencyAmount[] GetPayoutRate(IGeneratorEntity[] automatedGenerators, IModifier[] excludedModifiers) =>
        [.. GeneratePayoutDict(automatedGenerators, excludedModifiers).Select(rate => new CurrencyAmount(rate.Key, rate.Value))];

    /// <summary>
    /// Sums the rates of the generators by currency, leaving out the effect of the excluded
    /// modifiers on both amount and duration.
    /// </summary>
    protected virtual OrderedDictionary<string, double> GeneratePayoutDict(IGeneratorEntity[] automatedGenerators, IModifier[] excludedModifiers)
    {
        var rates = new OrderedDictionary<string, double>();
        foreach (var generator in automatedGenerators)
        {
            var currencyId = generator.generatorBalanceData.payoutEntityId;
            // Amount divided by duration is income per unit of time: 10 every 5 and 6 every 2 make
            // 2 + 3 = 5. The calculator multiplies this by differences of timestamps, so durations
            // and timestamps must share one unit.
            rates[currencyId] = rates.GetValueOrDefault(currencyId)
                + generator.GetPayoutAmount(true, excludedModifiers) / generator.GetDuration(true, excludedModifiers);
        }
        return rates;
    }

    public virtual long GetTimeToTargetAmount(CurrencyAmount targetAmount, bool refreshPayout) =>
        GetTimeToTargetAmount(targetAmount, _timerService.gameTimestamp, refreshPayout);

    public virtual long GetTimeToTargetAmount(CurrencyAmount targetAmount, long startTime, bool refreshPayout) =>
        _projectionCalculator.CalculateTimeToTarget(GetPayoutProjections(refreshPayout), targetAmount, startTime);

    public virtual long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, bool refreshPayout) =>
        GetTimesToTargetAmounts(targetAmounts, _timerService.gameTimestamp, refreshPayout);

    /// <summary>
    /// Each target is timed by itself, as if all income of its currency went to it; the amounts
    /// aren't added up.
    /// </summary>
    public virtual long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, long startTime, bool refreshPayout)
    {
        // One refresh serves the whole batch. The calls below pass false, so that they use the
        // same spans and don't rebuild them for each target.
        if (refreshPayout) RefreshPayoutProjections();
        return Array.ConvertAll(targetAmounts, amount => GetTimeToTargetAmount(amount, startTime, false));
    }

    public virtual CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long startTime, long endTime, bool refreshPayout) =>
        _projectionCalculator.CalculateEarningsByTime(GetPayoutProjections(refreshPayout), targetCurrency, startTime, endTime);

    public virtual CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(targetCurrency, _timerService.gameTimestamp, endTime, refreshPayout);

    public virtual CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(targetCurrencies, _timerService.gameTimestamp, endTime, refreshPayout);

    public virtual CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long startTime, long endTime, bool refreshPayout)
    {
        // Refreshed once here for the same reason as in GetTimesToTargetAmounts.
        if (refreshPayout) RefreshPayoutProjections();
        return Array.ConvertAll(targetCurrencies, currency => GetProjectedEarnings(currency, startTime, endTime, false));
    }

    /// <summary>
    /// Covers currencies without income too; they come back with an amount of 0.
    /// </summary>
    public virtual CurrencyAmount[] GetProjectedEarnings(long startTime, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(_entityResolver.ResolveAll<ICurrency>(), startTime, endTime, refreshPayout);

    public virtual CurrencyAmount[] GetProjectedEarnings(long endTime, bool refreshPayout) =>
        GetProjectedEarnings(_timerService.gameTimestamp, endTime, refreshPayout);
}
