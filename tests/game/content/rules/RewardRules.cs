/*
 * Finds reward, parcel, chapter-end, swap and post bag records whose numbers or references would
 * leave a player with nothing, or with something a parcel must not hold. Each rule walks the
 * records of one interface, follows ids through the RecordBook where it needs to, and selects a
 * ContentProblem on the entry at fault. An empty result means that the rule is kept. The rules
 * share no state and don't call each other, so their order doesn't matter. They are deferred
 * queries: the filters run only while the caller enumerates the result.
 */
using Engine.Core;

namespace Tests.Content.Rules;

/// <summary>Rewards, parcels, swaps.</summary>
static class RewardRules
{
    /// <summary>
    /// A range of one amount is allowed: 5 to 5 passes, while 0 to 5 and 5 to 4 are reported.
    /// </summary>
    public static IEnumerable<ContentProblem> Amounts_lie_in_a_range(RecordBook book) =>
        from reward in book.Of<IRangeRewardData>()
        where !(reward.Data.min > 0 && reward.Data.max >= reward.Data.min)
        select reward.Entry.Problem("_min", $"{reward.Data.min} to {reward.Data.max} is no range of amounts above 0");

    /// <summary>Otherwise a player who has the card gets nothing.</summary>
    public static IEnumerable<ContentProblem> A_known_card_still_pays(RecordBook book) =>
        from reward in book.Of<ICurrencyUnlockRewardData>()
        where !(reward.Data.fallbackMin > 0 && reward.Data.fallbackMax >= reward.Data.fallbackMin)
        select reward.Entry.Problem("_fallbackMin", "\"_fallbackMin\" and \"_fallbackMax\" must be a range above 0");

    /// <summary>
    /// The type test fails for null as well, so an id that leads nowhere and one that leads to
    /// another kind of reward are reported alike. A draw can't stand in for a draw unless it also
    /// pays a currency.
    /// </summary>
    public static IEnumerable<ContentProblem> A_draw_has_a_substitute(RecordBook book) =>
        from draw in book.Of<IFallbackRewardData>()
        where book.Find<IRewardData>(draw.Data.fallbackRewardId) is not ICurrencyRewardData
        select draw.Entry.Problem("_fallbackRewardId", "it needs a \"_fallbackRewardId\" that pays an amount of one currency when there is no such card");

    /// <summary>The odds are told by rarity.</summary>
    public static IEnumerable<ContentProblem> A_draw_names_a_rarity(RecordBook book) =>
        from draw in book.Of<ITagRewardData>()
        where !draw.Data.tagConsumerData.targetAll || !draw.Data.tagConsumerData.targetTagIds.Any(tag => book.Find<IRarityData>(tag) != null)
        select draw.Entry.Problem("_tagConsumerData", "it must target all of its tags, a rarity among them");

    /// <summary>
    /// An item is caught in three ways: its currency has the game's own tag, its currency is
    /// legendary, or it is a draw that targets the legendary rarity. The comparisons with true turn
    /// a missing currency or another kind of reward into no match. Weights aren't looked at, so an
    /// item with weight 0 is reported too.
    /// </summary>
    public static IEnumerable<ContentProblem> Parcels_hold_no_glints_and_no_legends(RecordBook book) =>
        from crate in book.Of<IGachaRewardData>()
        from item in crate.Data.gachaSlots.SelectMany(slot => slot.gachaItems)
        let reward = book.Find<IRewardData>(item.rewardId)
        let currency = book.Find<ICurrencyData>((reward as ICurrencyRewardData)?.currencyId)
        where currency?.tagIds.Contains("shrd_tag_currency_game") == true || currency?.rarityId == "shrd_rarity_legendary"
            || (reward as ITagRewardData)?.tagConsumerData.targetTagIds.Contains("shrd_rarity_legendary") == true
        select crate.Entry.Problem(item.rewardId, $"\"{item.rewardId}\" pays the game's own currency or a legendary card");

    /// <summary>A single slot that can't pay would empty the whole parcel.</summary>
    public static IEnumerable<ContentProblem> Each_slot_of_a_parcel_can_always_pay(RecordBook book) =>
        from crate in book.Of<IGachaRewardData>()
        from slot in crate.Data.gachaSlots.Select((slot, number) => (slot.gachaItems, Number: number + 1)).DefaultIfEmpty(([], 1))
        where !slot.gachaItems.Any(item => item.randomWeight > 0 && book.Find<IRewardData>(item.rewardId) is ICurrencyRewardData)
        select crate.Entry.Problem("_gachaSlots", $"slot {slot.Number} needs an amount of one currency, with a weight above 0, beside its draws");

    /// <summary>
    /// The list pattern asks for a first score of 0 and at least one more; the zip then compares
    /// each score with the next. For 0, 10, 10 the pairs are (0, 10) and (10, 10), and the second
    /// is reported because equal scores don't rise.
    /// </summary>
    public static IEnumerable<ContentProblem> The_end_of_a_chapter_pays_by_rising_scores(RecordBook book) =>
        from end in book.Of<IAscensionRewardData>()
        let scores = end.Data.ascensionRewardGroups.Select(bonus => bonus.ascensionScoreRequired).ToList()
        where scores is not [0, _, ..] || scores.Zip(scores.Skip(1)).Any(pair => pair.First >= pair.Second)
        select end.Entry.Problem("_ascensionRewardGroups", $"the scores {string.Join(", ", scores)} must rise from 0, and be two at least");

    /// <summary>
    /// The cooldown counts only where swaps are listed, so content with no trade ids passes with a
    /// cooldown of 0. Outings are checked as well, since nothing filters them out here.
    /// </summary>
    public static IEnumerable<ContentProblem> Swaps_are_offered(RecordBook book) =>
        from content in book.Of<IStandardContentData>()
        where content.Data.tradeDataIds.Length > 0 && content.Data.tradeCooldownDuration <= 0
        select content.Entry.Problem("_tradeCooldownDuration", "without a \"_tradeCooldownDuration\" above 0 no swap is offered");

    /// <summary>
    /// One problem covers all three causes, so a swap that lacks both tags and amount is still
    /// reported once.
    /// </summary>
    public static IEnumerable<ContentProblem> A_swap_names_what_it_takes_and_gives(RecordBook book) =>
        from trade in book.Of<ITradeData>()
        where trade.Data.inputCurrencyTagIds.Length == 0 || trade.Data.outputCurrencyTagIds.Length == 0 || trade.Data.inputAmount <= 0
        select trade.Entry.Problem("it needs tags for both sides and an \"_inputAmount\" above 0");

    /// <summary>A chapter that isn't in the list would open it at once. In the first three its place in the store is closed.</summary>
    public static IEnumerable<ContentProblem> The_post_bag_opens_in_the_fourth_chapter_or_later(RecordBook book) =>
        from trunk in book.Of<ITimerTrunkData>()
        where !book.Beside<IContentData>(trunk.Entry).Any(content => Array.IndexOf(content.stageIds, trunk.Data.unlockStageId) >= (content is IEventContentData ? 0 : 3))
        select trunk.Entry.Problem("_unlockStageId", $"\"{trunk.Data.unlockStageId}\" is not played, or is one of the first three chapters");
}
