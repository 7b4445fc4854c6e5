/*
 * Turns each unmet requirement of the next level into an exchange from the hard currency, and adds
 * up their costs. CalculateHardCurrencyExchange must come first: it stores the exchanges that
 * ProcessUpsell later dispatches before it upgrades. A cost that cannot be worked out travels as
 * NaN and makes the whole price infinite, which stops the purchase.
 */
using Vantor.Implementation;
using Vantor.Tools;

namespace Nerith;

/// <summary>Prices in the hard currency what a card's next level still lacks, and buys it. A new helper is made for each decision.</summary>
public class UpgradeableRequirementsUpsellHelper
{
    Exchange[] exchanges = [];
    readonly IExchangeRateMultiplier? softCurrencyRateMultiplier, upgradeableCurrencyRateMultiplier;
    readonly IEntityResolver resolver;
    readonly IUpgradeable upgradable;

    public UpgradeableRequirementsUpsellHelper(IUpgradeable upgradable, string? hardCurrencyId, IUserSavedData userSavedData, IEntityResolver resolver)
    {
        this.upgradable = upgradable;
        this.resolver = resolver;
        // Without standard content the hard currency and both multipliers stay null, so anything
        // missing gets an infinite price.
        if (resolver.Resolve<IContent>(userSavedData.contentInstanceId) is not IStandardContent content) return;

        softCurrencyRateMultiplier = content.softCurrencyMissingResourcesMultiplier;
        upgradeableCurrencyRateMultiplier = content.upgradeableCurrencyMissingResourcesMultiplier;
        if (!string.IsNullOrEmpty(hardCurrencyId)) HardCurrency = resolver.Resolve<ICurrency>(hardCurrencyId);

        const string isNull = "MissingResourcesMultiplier is null in UpgradeableRequirementsUpsellHelper.Constructor.";
        if (softCurrencyRateMultiplier is null) NerithLog.LogError("SoftCurrency" + isNull);
        if (upgradeableCurrencyRateMultiplier is null) NerithLog.LogError("UpgradeableCurrency" + isNull);
    }

    public ICurrency? HardCurrency { get; }

    /// <summary>Infinite when something that is missing has no price.</summary>
    public double CalculateHardCurrencyExchange()
    {
        if (upgradable.isMaxLevel || upgradable.GetLevelUpgradeData(upgradable.level) is not { } level) return double.PositiveInfinity;
        // Kept in the field so that ProcessUpsell pays exactly the amounts that were priced here.
        exchanges = ExchangesFor(level.upgradeRequirements, resolver, HardCurrency?.instanceId, GetExchangeCost);
        return PriceOf(exchanges);
    }

    /// <summary>Does not look at the balance: compare it with the price first.</summary>
    public void ProcessUpsell(IActionService actionService)
    {
        // Checked for all exchanges before the first is dispatched, so that a requirement without
        // a price cannot leave the others already paid.
        if (double.IsInfinity(PriceOf(exchanges))) return;
        foreach (var exchange in exchanges)
        {
            var action = actionService.Get<MakeExchangeStateAction>();
            action.Initialize(exchange.inputAmount, exchange.outputAmount);
            actionService.Dispatch(action, this);
        }
        upgradable.Upgrade();
    }

    /// <summary>
    /// Rounds up for each requirement by itself: costs of 1.2 and 1.3 become 2 and 2, so 4 in total
    /// and not 3. NaN stands for no price.
    /// </summary>
    double GetExchangeCost(ICurrency requiredCurrency, double requiredAmount) =>
        HardCurrency is not null && GetExchangeRateMultiplier(requiredCurrency) is { } multiplier
            ? Math.Ceiling(multiplier.GetRate(requiredCurrency, HardCurrency) * requiredAmount)
            : double.NaN;

    IExchangeRateMultiplier? GetExchangeRateMultiplier(ICurrency currency) =>
        currency is IUpgradeableCurrency ? upgradeableCurrencyRateMultiplier : softCurrencyRateMultiplier;

    /// <summary>An exchange for each requirement that is not met.</summary>
    internal static Exchange[] ExchangesFor(
        IUpgradeRequirement[] requirements, IEntityResolver resolver, string? hardCurrencyId, Func<ICurrency, double, double> costOf) =>
    [
        .. from requirement in requirements
           let currency = resolver.Resolve<ICurrency>(requirement.requirementId)
           let missing = requirement.requiredAmount - (currency?.Get() ?? 0)
           where missing > 0
           select new Exchange(new(hardCurrencyId, currency is null ? double.NaN : costOf(currency, missing)), new(requirement.requirementId, missing)),
    ];

    /// <summary>
    /// NaN fails the comparison with 0, as does a negative cost, and counts as infinite; costs of 8
    /// and NaN therefore give infinity. With no exchanges the sum is 0.
    /// </summary>
    internal static double PriceOf(Exchange[] exchanges) =>
        exchanges.Sum(exchange => exchange.inputAmount.currencyAmount is >= 0 and var cost ? cost : double.PositiveInfinity);
}
