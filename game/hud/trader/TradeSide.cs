/*
 * Hides its displays, then picks one by the kind of the currency and lets it fill itself in. The
 * side stays empty when the id is null, can't be resolved, or belongs to a card of no known kind.
 */
using Engine.Core;

namespace Nerith;

/// <summary>A side of a swap, shown on the one of four displays that fits the thing.</summary>
public class TradeSide : Component, IInjectable
{
    [Data] TradeCurrencyDisplay currencyDisplay;
    [Data] TradeCharacterDisplay characterDisplay;
    [Data] TradeGeneratorDisplay generatorDisplay;
    [Data] TradeCollectorDisplay collectorDisplay;

    IEntityResolver _entityResolver;

    public void Inject(IResolver resolver) => _entityResolver = resolver.Resolve<IEntityResolver>();

    public void Show(CurrencyAmount amount)
    {
        // Inactive children are included, and hiding comes before the early return, so nothing of
        // an earlier swap stays in sight.
        foreach (var display in InChildren<TradeCurrencyDisplayBase>(inactive: true)) display.Hide();
        if (amount.currencyId is null || !_entityResolver.CanResolve<ICurrency>(amount.currencyId)) return;
        // Currencies that can't be upgraded are sorted out first; the card kinds are then tried in
        // order, and the first match wins.
        TradeCurrencyDisplayBase? fitting = _entityResolver.Resolve<ICurrency>(amount.currencyId) switch
        {
            not IUpgradeableCurrency => currencyDisplay,
            IUpgradeableCurrency card when card.IsCharacter() => characterDisplay,
            IUpgradeableCurrency card when card.IsGenerator() => generatorDisplay,
            IUpgradeableCurrency card when card.IsCollector() => collectorDisplay,
            _ => null,
        };
        fitting?.Show(amount);
    }
}
