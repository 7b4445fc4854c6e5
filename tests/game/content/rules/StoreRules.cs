/*
 * Checks that the store can show, name, price and deliver what it sells, and that its shelf has
 * enough of the right cards in each stage. Items, pools and stages come from the RecordBook, texts
 * from Terms, and products with their prices from Assets. The tags and ids in the constants tie
 * several rules together: an item's first tag decides its section, and the order of item ids
 * decides which nap the lesson points at. The last rule asks RoomRules for the keeper of a room.
 */
using Engine.Core;
using Nerith.Implementation;
using Platform;

namespace Tests.Content.Rules;

/// <summary>Rules for the store's items and the pools of the cards on its shelf.</summary>
static class StoreRules
{
    /// <summary>
    /// Section is only a prefix, completed with a kind such as "nap" to make an item's tag. NapTag
    /// belongs to the currency that a nap item pays, not to the item.
    /// </summary>
    const string Section = "shrd_tag_store_", NapTag = "shrd_tag_nap", LessonNap = "shrd_currency_timeskip_tier2";

    /// <summary>An item under the tag of another kind is never shown. A jar is named by its first tag.</summary>
    public static IEnumerable<ContentProblem> An_item_names_its_section_first(RecordBook book) =>
        from item in book.Of<IStorePurchaseData>()
        let sections = item.Data switch
        {
            IIapStorePurchaseData => new[] { "drops", "deal" },
            ICurrencyStorePurchaseData pack => [book.Find<ITimeSkipCurrencyData>(pack.Reward.currencyId) is null ? "nuts" : "nap"],
            ICrateStorePurchaseData => ["crate"],
            _ => ["card"],
        }
        where !sections.Any(section => item.Data.tagIds.FirstOrDefault() == Section + section)
        select item.Entry.Problem("_tagIds", $"its first tag must be \"{Section}{string.Join($"\" or \"{Section}", sections)}\"");

    /// <summary>
    /// Casts that don't fit the item give null, which the pattern skips, so only the amounts it
    /// really has are tested. A cost of 2.5, a reward of 0 and a currency without a record are all
    /// reported. An item with a bad cost and a bad reward yields two problems.
    /// </summary>
    public static IEnumerable<ContentProblem> Prices_and_packs_are_whole_amounts(RecordBook book) =>
        from item in book.Of<IStorePurchaseData>()
        from amount in new[] { (item.Data as ICurrencyCostStorePurchaseData)?.Cost, (item.Data as ICurrencyStorePurchaseData)?.Reward, (item.Data as IIapStorePurchaseData)?.Reward }
        where amount is { } some && (!(some.currencyAmount > 0) || !double.IsInteger(some.currencyAmount) || book.Find<ICurrencyData>(some.currencyId) is null)
        select item.Entry.Problem($"{amount!.Value.currencyAmount} \"{amount.Value.currencyId}\" is no whole amount of a currency above 0");

    /// <summary>
    /// An item without a name term of its own falls back to one made from its id; the blurb goes by
    /// the id in either case. Each missing text is a problem of its own.
    /// </summary>
    public static IEnumerable<ContentProblem> Items_have_a_name_and_a_blurb(RecordBook book) =>
        from item in book.Of<IStorePurchaseData>()
        where item.Data is not IUpgradeableStorePurchaseData
        from term in new[] { item.Data.NameTerm() ?? "Purchases/Name/" + item.Data.id, "Purchases/Description/" + item.Data.id }
        where Terms.Translate(term) is null
        select item.Entry.Problem($"there is no text \"{term}\"");

    public static IEnumerable<ContentProblem> A_pack_for_money_is_in_the_shop(RecordBook book)
    {
        // Loaded once, when the method is called. Inside the query below, the same calls would be
        // repeated for the packs.
        var (catalogue, listing) = (Assets.LoadAll<IAPItem>("products"), Assets.Load<ShopListing>(ShopListing.File));
        // A pack needs two links: a product with its friendly name, and a price in the listing
        // under that product's store id. If there is no listing, the lookup gives null and every
        // pack is reported.
        return from pack in book.Of<IIapStorePurchaseData>()
               where !catalogue.Any(product => product.friendlyID == pack.Data.IapName && listing?.Find(product.GetStoreID()) is not null)
               select pack.Entry.Problem("_iapName", $"\"{pack.Data.IapName}\" needs a product in \"products\" with a price in \"{ShopListing.File}\"");
    }

    /// <summary>Taking a nap removes all that the item pays, and its tile hears only of currencies with that first tag.</summary>
    public static IEnumerable<ContentProblem> A_nap_is_sold_singly(RecordBook book) =>
        from item in book.Of<ICurrencyStorePurchaseData>()
        let nap = book.Find<ITimeSkipCurrencyData>(item.Data.Reward.currencyId)
        where nap is not null && (item.Data.Reward.currencyAmount != 1 || nap.tagIds is not [NapTag, ..] || !(nap.secondsToSkip > 0))
        select item.Entry.Problem("_reward", $"it must pay exactly 1 nap, which lasts a while and has \"{NapTag}\" as its first tag");

    /// <summary>The lesson gives that nap, and points at the second tile.</summary>
    public static IEnumerable<ContentProblem> The_second_nap_is_the_lessons(RecordBook book) =>
        from item in book.Of<ICurrencyStorePurchaseData>().Where(item => item.Data.tagIds.Contains(Section + "nap")).OrderBy(item => item.Data.id, StringComparer.Ordinal).Skip(1).Take(1)
        where item.Data.Reward.currencyId != LessonNap
        select item.Entry.Problem("_reward", $"the second nap in the order of ids must be \"{LessonNap}\"");

    /// <summary>
    /// Cards that aren't found or have no rarity are dropped before the count. A pool with cards of
    /// two rarities needs one item tagged with the first and one tagged with the second; none and
    /// two are both reported. Only the items that Beside gives for the pool's entry are counted.
    /// </summary>
    public static IEnumerable<ContentProblem> One_item_sells_each_rarity_of_a_pool(RecordBook book) =>
        from pool in book.Of<IUpgradeableCurrencyPoolData>()
        from rarity in pool.Data.CurrencyIds.Select(id => book.Find<IUpgradeableCurrencyData>(id)?.rarityId).OfType<string>().Distinct()
        let items = book.Beside<IUpgradeableStorePurchaseData>(pool.Entry).Count(item => item.tagIds.Contains(rarity))
        where items != 1
        select pool.Entry.Problem($"{items} items of the store sell its cards of \"{rarity}\", and not one");

    /// <summary>
    /// Available cards add up in the order of the content's stages: for the third, those of the
    /// first three count. Intersect drops duplicates, so a card named twice counts once. The
    /// negated comparison matters: without a pool the count is null, and a plain "less than" would
    /// be false and let the stage pass.
    /// </summary>
    public static IEnumerable<ContentProblem> A_stage_has_three_cards_to_sell(RecordBook book) =>
        from content in book.Of<IContentData>()
        let stages = content.Data.stageIds.Select(id => book.Of<LumaroomStageData>().FirstOrDefault(stage => stage.Data.id == id)).Where(stage => stage.Data is not null).ToList()
        from stage in stages.Index()
        let known = stages.Take(stage.Index + 1).SelectMany(earlier => earlier.Data.availableCurrencyIds)
        where !(book.Find<IUpgradeableCurrencyPoolData>(stage.Item.Data.CurrencyPoolId)?.CurrencyIds.Intersect(known).Count() >= UpgradeableStorePurchasePanel.MAX_ITEMS)
        select stage.Item.Entry.Problem("its \"_currencyPoolId\" must name a pool with three cards or more that are available by then");

    /// <summary>Players improve a room and its keeper with cards from there, for as long as the room is open.</summary>
    public static IEnumerable<ContentProblem> A_shelf_has_the_cards_of_its_rooms_and_their_keepers(RecordBook book) =>
        from stage in book.Of<LumaroomStageData>()
        let pool = book.Of<IUpgradeableCurrencyPoolData>().FirstOrDefault(pool => pool.Data.id == stage.Data.CurrencyPoolId)
        where pool.Data is not null
        from room in stage.Data.generatorEntityIds
        from card in new[] { book.Find<IGeneratorData>(room)?.associatedUpgradeableCurrencyIds.FirstOrDefault(), RoomRules.KeeperOf(book, room) }
        where card is not null && !pool.Data.CurrencyIds.Contains(card)
        select pool.Entry.Problem($"it lacks \"{card}\", which \"{room}\" needs in {stage.Data.id}");
}
