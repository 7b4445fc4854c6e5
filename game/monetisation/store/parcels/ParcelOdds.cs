namespace Nerith;

/// <summary>The chance that a parcel holds something of one kind, and the most that it can be.</summary>
public readonly record struct ParcelOdds(double Chance, double Most)
{
    /// <summary>As the parcel would be drawn now: an item that has nothing to pay gives its share to the others of its slot.</summary>
    /// <returns>By the rarity's id for cards, by the currency's own id for all else.</returns>
    public static Dictionary<string, ParcelOdds> Of(IGachaReward parcel, IRewardService rewardService, ICurrencyService currencyService)
    {
        var currencies = currencyService.GetAllCurrencies();
        Dictionary<string, ParcelOdds> odds = [];
        foreach (var slot in parcel.gachaRewardData.gachaSlots)
        {
            var outcomes =
                from item in Drawable(slot, rewardService)
                let kinds = currencies.Where(currency => GachaRewardUtilities.CanPay(item.Reward, currency)).Select(KindOf).ToList()
                from kind in kinds.CountBy(kind => kind)
                group new ParcelOdds(item.Chance * kind.Value / kinds.Count, GachaRewardUtilities.MostOf(item.Reward)) by kind.Key;
            foreach (var kind in outcomes)
            {
                var before = odds.GetValueOrDefault(kind.Key);
                odds[kind.Key] = new(1 - (1 - before.Chance) * (1 - kind.Sum(item => item.Chance)), before.Most + kind.Max(item => item.Most));
            }
        }
        return odds;
    }

    public static string KindOf(ICurrency currency) => currency is IUpgradeableCurrency ? currency.currencyData.rarityId ?? "" : currency.staticDataId;

    static IEnumerable<(IReward Reward, double Chance)> Drawable(IGachaSlot slot, IRewardService rewardService)
    {
        var items = Able(ignoreFallback: true) is [_, ..] meant ? meant : Able(ignoreFallback: false);
        double total = items.Sum(item => item.randomWeight);
        // When all weigh nothing, the first is taken.
        return total > 0 ? items.Where(item => item.randomWeight > 0).Select(item => (Paying(item), item.randomWeight / total)) : items.Take(1).Select(item => (Paying(item), 1.0));

        IGachaItem[] Able(bool ignoreFallback) => Array.FindAll(slot.gachaItems, item => rewardService.GetReward<IReward>(item.rewardId)?.CanClaim(ignoreFallback) == true);

        IReward Paying(IGachaItem item)
        {
            var reward = rewardService.GetReward<IReward>(item.rewardId)!;
            return reward.rewardData is IFallbackRewardData draw && !reward.CanClaim(ignoreFallback: true) ? rewardService.GetReward<IReward>(draw.fallbackRewardId)! : reward;
        }
    }
}
