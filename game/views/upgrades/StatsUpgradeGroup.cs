/*
 * Fills the rows of effects for a card, matching each by its modGroupId. Configure sends
 * collectors one way and other cards another: the first takes payout and duration from the
 * collector entity, the second reads the card's modifier amounts. Inject must come before a
 * collector is shown.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.Collectors;

namespace Nerith;

/// <summary>The effects of a card, with a row for each modifier group. Rows that the card has nothing for are hidden.</summary>
public class StatsUpgradeGroup : Component, IInjectable
{
    /// <summary>The row of this group takes the card's own picture of what it improves.</summary>
    [Data] string ascensionGroupId = "";
    /// <summary>If left empty, all rows below this object are used.</summary>
    [Data] List<StatsUpgradeDisplay> stats = [];
    [Data] Image[] gameCurrencyIcons = [];

    ICollectorService _collectorService;

    public void Inject(IResolver resolver) => _collectorService = resolver.Resolve<ICollectorService>();

    public void Configure(IUpgradeableCurrency currency, bool showUpgradedValue)
    {
        // Gathered once, inactive rows included, because rows hidden for one card may be needed
        // for the next.
        if (stats.Count == 0) stats.AddRange(InChildren<StatsUpgradeDisplay>(inactive: true));
        gameCurrencyIcons.ShowCurrency(NerithIdManager.GameCurrencyId);
        // At the highest level the next value equals the present one, and the row then shows no
        // arrow.
        var showNext = showUpgradedValue && !currency.isMaxLevel;
        if (currency.IsGenerator() || !currency.IsCollector()) ConfigureForCharacter(currency, showNext);
        else ConfigureForCollector(_collectorService.GetCollectorEntityForCurrency(currency.instanceId), currency, showNext);
    }

    void ConfigureForCharacter(IUpgradeableCurrency currency, bool showNext)
    {
        var influence = UIDatabaseContainer.Instance?.GetUpgradeableCurrencyUIData(currency.staticDataId)?.AlternativeInfluenceSprite;
        foreach (var row in stats)
        {
            row.Describe(currency);
            var current = currency.GetCurrentModifierData(row.modGroupId);
            var next = showNext ? currency.GetNextModifierData(row.modGroupId) : current;
            // A present value of 0 hides the row, even if the next level would bring something.
            row.UpdateDisplay(current != 0, current, next, row.modGroupId == ascensionGroupId ? influence : null);
        }
    }

    void ConfigureForCollector(ICollectorEntity? collector, IUpgradeableCurrency currency, bool showNext)
    {
        foreach (var row in stats) row.Object.SetActive(false);
        if (collector is null) return;

        // With 200 from GetPayoutAmount(false) and a next modifier of 1.5 this gives 300. If the
        // card lacks the payout group the product is 0, and UpdateDisplay then shows the present
        // amount, as it takes the larger.
        var nextPayout = showNext ? collector.GetPayoutAmount(false) * currency.GetNextModifierData(ContentIds.CollectorPayout) : collector.payoutAmount;
        RowOf(ContentIds.CollectorPayout)?.UpdateDisplay(true, collector.payoutAmount, nextPayout,
            UIDatabaseContainer.Instance?.GetSpecificRewardSprite(collector.payoutEntity.instanceId));

        // The default is 1 because the modifier is a factor: 60000 times 0.8 gives 48000, and
        // without the group the duration stays whole. The times go in as text, so a smaller next
        // value is kept.
        var nextTime = showNext ? (long)(collector.GetDuration(false) * currency.GetNextModifierData(ContentIds.CollectorSpeed, 1)) : collector.duration;
        RowOf(ContentIds.CollectorSpeed)?.UpdateDisplay(true, Utils.TimeFormat.TimerOutput(collector.duration), Utils.TimeFormat.TimerOutput(nextTime));
    }

    StatsUpgradeDisplay? RowOf(string groupId) => stats.Find(row => row.modGroupId == groupId);
}
