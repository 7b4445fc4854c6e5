/*
 * Works out, from a parcel's slots, the figures and cards that the store's views and panels show.
 * An amount is the largest payment in each slot, summed over the slots; cards are found by asking
 * every reward of a slot about every upgradeable currency. CanPay and MostOf hold the rules for
 * the kinds of reward, and ParcelOdds uses both, so a change to them alters the odds shown as well
 * as the maxima.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Works out the most that a parcel can hold, and which cards.</summary>
public static class GachaRewardUtilities
{
    /// <summary>Each slot pays one item, so the largest of each slot counts.</summary>
    public static double GetPotentialMaxCurrency(string? currencyId, IGachaRewardData rewardData, IRewardService rewardService) =>
        rewardData.gachaSlots.Sum(slot => RewardsOf(slot, rewardService).OfType<ICurrencyReward>()
            .Where(reward => reward.currencyRewardData.currencyId == currencyId).Select(MostOf).DefaultIfEmpty().Max());

    /// <summary>
    /// A slot that can't pay the currency adds 0: one slot with rewards of up to 100 or up to 250,
    /// and another without any, give 250.
    /// </summary>
    public static double GetPotentialMaxGameCurrency(IGachaRewardData rewardData, IRewardService rewardService) =>
        GetPotentialMaxCurrency(NerithIdManager.GameCurrencyId, rewardData, rewardService);

    public static double GetPotentialMaxVessium(IGachaRewardData rewardData, IRewardService rewardService) =>
        GetPotentialMaxCurrency(NerithIdManager.SoftCurrencyId, rewardData, rewardService);

    public static double GetPotentialMaxZerrium(IGachaRewardData rewardData, IRewardService rewardService) =>
        GetPotentialMaxCurrency(NerithIdManager.HardCurrencyId, rewardData, rewardService);

    public static List<IUpgradeableCurrency> GetPotentialUpgradeableCurrencies(IGachaRewardData? rewardData, IRewardService rewardService,
        ICurrencyService currencyService) => GetPotentialUpgradeableCurrencies(rewardData, rewardService, currencyService, out _);

    /// <param name="potentialMax">The most cards of one opening, as things stand.</param>
    /// <returns>Each available card that it can pay as things stand, once.</returns>
    public static List<IUpgradeableCurrency> GetPotentialUpgradeableCurrencies(IGachaRewardData? rewardData, IRewardService rewardService,
        ICurrencyService currencyService, out double potentialMax)
    {
        // Null data is only reported; the loop below then runs over nothing, and the result is an
        // empty list with a maximum of 0.
        if (rewardData is null) NerithLog.LogToExternalCrashAnalytics("Reward data is null");
        var all = currencyService.GetAllCurrencies<IUpgradeableCurrency>();
        List<IUpgradeableCurrency> cards = [];
        potentialMax = 0;
        foreach (var slot in rewardData?.gachaSlots ?? [])
        {
            // The largest reward of the slot that pays some card. Slots with up to 10 or 20 cards
            // and with up to 5 give 20 + 5 = 25. A reward that pays no card is left out, or its
            // amount of another currency would be counted as cards.
            var most = 0.0;
            foreach (var reward in RewardsOf(slot, rewardService))
            {
                var paid = Array.FindAll(all, card => CanPay(reward, card));
                if (paid.Length > 0) most = Math.Max(most, MostOf(reward));
                cards.AddRange(paid);
            }
            potentialMax += most;
        }
        // Several rewards can pay the same card, so repeats are dropped here.
        return [.. cards.Distinct().Where(card => card.available)];
    }

    /// <summary>A draw is asked itself, so that what is promised and what is drawn can't differ.</summary>
    public static bool CanPay(IReward reward, ICurrency currency) => reward switch
    {
        ICurrencyReward plain => plain.currencyRewardData.currencyId == currency.staticDataId,
        RandomObtainedCurrencyReward draw => draw.IsCurrencyValid(currency),
        RandomUnobtainedCurrencyReward draw => draw.IsCurrencyValid(currency),
        _ => false,
    };

    /// <summary>
    /// An unlock may pay its fallback instead, so the larger maximum counts: max 1 with fallbackMax
    /// 20 gives 20. The unlock case must stay first, since data that is also a range would
    /// otherwise lose its fallback. Data of another kind gives 0.
    /// </summary>
    public static double MostOf(IReward reward) => reward.rewardData switch
    {
        ICurrencyUnlockRewardData unlock => Math.Max(unlock.max, unlock.fallbackMax),
        IRangeRewardData range => range.max,
        _ => 0,
    };

    /// <summary>
    /// An item whose reward comes back as null is dropped by OfType, so callers get no nulls.
    /// </summary>
    static IEnumerable<IReward> RewardsOf(IGachaSlot slot, IRewardService rewardService) =>
        slot.gachaItems.Select(item => rewardService.GetReward<IReward>(item.rewardId)).OfType<IReward>();
}
