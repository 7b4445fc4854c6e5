/*
 * Works out what the missing resources for an upgrade cost in the hard currency, and whether the
 * player can pay that. FindExchangeData gathers the two rates and the hard currency during
 * loading, and ForgetExchangeData drops them at cleanup. HasExchangeData guards the rest:
 * FindExchanges and GetExchangeCost use these fields without testing for null.
 * HandleMissingResourcesExchange is the entry for a key press and passes the exchanges on to
 * ShowRequirementsPanel.
 */
using Engine.Core;
using Vantor.Tools;

namespace Nerith;

// Prices in the hard currency what the next level still lacks.
partial class NerithUpgradeableCurrencyViewBase<T>
{
    [Data] protected CanvasMissingResourcesDialog? _missingResourcesDialog;

    /// <summary>
    /// Both stay null when the content is not an IStandardContent, and HasExchangeData is then
    /// false.
    /// </summary>
    protected IExchangeRateMultiplier? _softCurrencyRateMutiplier, _upgradeableCurrencyRateMutiplier;
    protected ICurrency? _hardCurrency;

    void FindExchangeData(IStandardContent content)
    {
        _softCurrencyRateMutiplier = content.softCurrencyMissingResourcesMultiplier;
        _upgradeableCurrencyRateMutiplier = content.upgradeableCurrencyMissingResourcesMultiplier;
        // A missing id or rate is logged but does not stop the loading; the card still shows, only
        // without an exchange.
        if (string.IsNullOrEmpty(NerithIdManager.HardCurrencyId))
            NerithLog.LogError("Missing Resources Exchange will not be available as no Hard Currency id has been specified", LogLevel.Warning);
        else _hardCurrency = _entityResolver.Resolve<ICurrency>(NerithIdManager.HardCurrencyId);

        const string isNull = "MissingResourcesMultiplier is null in NerithUpgradeableCurrencyViewBase.InitializeEntities.";
        if (_softCurrencyRateMutiplier is null) NerithLog.LogError("SoftCurrency" + isNull);
        if (_upgradeableCurrencyRateMutiplier is null) NerithLog.LogError("UpgradeableCurrency" + isNull);
    }

    void ForgetExchangeData()
    {
        _softCurrencyRateMutiplier = _upgradeableCurrencyRateMutiplier = null;
        _hardCurrency = null;
    }

    protected virtual void ForEachUpgradeRequirement(Action<IUpgradeRequirement>? action)
    {
        if (action is not null) Array.ForEach(GetUpgradeRequirements, action);
    }

    /// <summary>Lists the requirements for developers.</summary>
    protected virtual string GetUpdateRequirements()
    {
        var text = $"Requirements:Id: {Entity.modifierDataCollection.id}\n";
        ForEachUpgradeRequirement(requirement =>
        {
            var (currency, needed) = (_entityResolver.Resolve<ICurrency>(requirement.requirementId)!, requirement.requiredAmount);
            // The comparison takes the exact amounts, not the rounded text: 9.9 held of 10 needed
            // gives N.
            text += $"\n{currency.currencyData.id}: {NumberFormatter.FormatDouble(currency.Get(), roundDown: true)} / "
                + $"{NumberFormatter.FormatDouble(needed)} {(currency.Get() >= needed ? "Y" : "N")}";
        });
        return text;
    }

    protected virtual bool HasExchangeData() =>
        _softCurrencyRateMutiplier is not null && _upgradeableCurrencyRateMutiplier is not null && _hardCurrency is not null
        && Entity.GetLevelUpgradeData(Entity.level) is not null && Entity.obtained;

    /// <summary>
    /// A required currency that is itself a card has its own rate; whatever else is required uses
    /// the soft currency's.
    /// </summary>
    protected virtual IExchangeRateMultiplier? GetExchangeRateMultiplier(ICurrency currency) =>
        currency is IUpgradeableCurrency ? _upgradeableCurrencyRateMutiplier : _softCurrencyRateMutiplier;

    /// <summary>
    /// Rounds up to whole units of the hard currency, so a fraction is never given away: a rate of
    /// 0.25 for 10 missing gives 2.5, and so 3. Call it only when HasExchangeData holds, because
    /// the rate is used without a null test.
    /// </summary>
    protected virtual double GetExchangeCost(ICurrency hardCurrency, ICurrency requiredCurrency, double requiredAmount) =>
        Math.Ceiling(GetExchangeRateMultiplier(requiredCurrency)!.GetRate(requiredCurrency, hardCurrency) * requiredAmount);

    Exchange[] FindExchanges() => UpgradeableRequirementsUpsellHelper.ExchangesFor(
        GetUpgradeRequirements, _entityResolver, _hardCurrency!.instanceId, (currency, missing) => GetExchangeCost(_hardCurrency, currency, missing));

    /// <summary>
    /// The order matters: HasExchangeData must come first, because FindExchanges reads
    /// _hardCurrency.
    /// </summary>
    protected virtual bool CanExchange() => HasExchangeData() && UpgradeableRequirementsUpsellHelper.PriceOf(FindExchanges()) <= _hardCurrency!.Get();

    protected virtual void HandleMissingResourcesExchange()
    {
        if (!CanExchange()) return;
        if (_missingResourcesDialog == null) NerithLog.LogError("Missing Resource Dialogue not available");
        else ShowRequirementsPanel(Entity, FindExchanges());
    }

    /// <summary>
    /// Receives the exchanges after the price was found payable. The base version shows nothing; a
    /// subclass overrides it.
    /// </summary>
    protected virtual void ShowRequirementsPanel(IUpgradeableCurrency currency, Exchange[] exchanges) { }
}
