/*
 * Extends the shared obtained-currency panel with a collector's payout icon and a progress bar
 * towards its upgrade. The collector service, resolved in Inject, must be there before a currency
 * is configured.
 */
using Engine.Core;
using Engine.Drawing;
using Nerith.Collectors;

namespace Nerith;

/// <summary>Introduces a clockwork pet that has moved in.</summary>
public class CollectorObtainedPanel : CurrencyObtainedPanel
{
    [Data] LevelProgressBar _levelProgressBar;

    ICollectorService _collectorService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _collectorService = resolver.Resolve<ICollectorService>();
    }

    public override void ConfigureUpgradeableCurrencyObtained(IUpgradeableCurrency currency)
    {
        base.ConfigureUpgradeableCurrencyObtained(currency);
        SetProgressBar(currency);
    }

    protected virtual ICollectorEntity? GetCollectorEntityForCurrency(IUpgradeableCurrency currency) =>
        _collectorService.GetCollectorEntityForCurrency(currency.instanceId);

    /// <summary>
    /// The icon is that of what the collector pays out; without a collector the lookup gets a null
    /// id.
    /// </summary>
    protected override Sprite? GetInfluenceSprite(IUpgradeableCurrency currency) =>
        UIDatabaseContainer.Instance!.GetSpecificRewardSprite(GetCollectorEntityForCurrency(currency)?.payoutEntity.instanceId);

    /// <summary>
    /// Holding 3 with an upgrade cost of 10 passes 0, 3 and 10. The cost is asked for in the
    /// currency's own id.
    /// </summary>
    protected virtual void SetProgressBar(IUpgradeableCurrency currency) =>
        _levelProgressBar.ConfigureProgressBar(0, (int)currency.Get(), (int)currency.GetCostForUpgrade(currency.currencyData.id));
}
