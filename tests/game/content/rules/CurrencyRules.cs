/*
 * Checks the authored currencies and cards against what the game reads from them: tags, the form
 * of ids, rarity, costs, bonuses, chapters and introductions. A card is a record of type
 * IUpgradeableCurrencyData, and any other currency is a plain one. Every rule takes the whole
 * RecordBook and yields a problem for each breach, placed at the record at fault where there is
 * one. The tags are the starting point: FormOfId picks the id's pattern by them, and several rules
 * use them to choose their cards. The rules don't depend on each other's order, but a wrong tag
 * can show up in more than one of them.
 */
using System.Text.RegularExpressions;
using Engine.Core;
using Nerith.CharacterIntroduction;

namespace Tests.Content.Rules;

/// <summary>Currencies and cards.</summary>
static partial class CurrencyRules
{
    /// <summary>
    /// Room, Crew, Pet and Costume exclude each other. Prize is no fifth kind but an addition to
    /// Crew, which is why A_card_has_one_kind leaves it out of its count.
    /// </summary>
    internal const string Room = "shrd_tag_generator", Crew = "shrd_tag_associate", Pet = "shrd_tag_collector", Prize = "shrd_tag_prize_char", Costume = "shrd_tag_costume";
    const string Ascension = "shrd_group_ascension_product";

    /// <summary>
    /// "costume" counts as a rarity of its own here. Each word is put behind "shrd_rarity_" to get
    /// the id of the record that must exist.
    /// </summary>
    static readonly string[] rarities = ["common", "uncommon", "rare", "epic", "legendary", "costume"];

    /// <summary>
    /// The patterns are anchored at both ends and want exactly two digits: "mg_card_generator07"
    /// fits, "mg_card_generator7" and "mg_card_generator007" don't. Cards for rooms, crew and pets
    /// may belong to the main game or to an outing, hence the choice of prefix.
    /// </summary>
    [GeneratedRegex(@"^(mg|ev-\w+)_card_generator\d\d$")] private static partial Regex RoomCard { get; }
    [GeneratedRegex(@"^(mg|ev-\w+)_worker_\d\d$")] private static partial Regex CrewCard { get; }
    [GeneratedRegex(@"^(mg|ev-\w+)_upgradeable_col_\d\d$")] private static partial Regex PetCard { get; }
    /// <summary>
    /// Prizes have only the shared prefix, so an outing can't have a prize card under its own.
    /// </summary>
    [GeneratedRegex(@"^shrd_prize_\d\d$")] private static partial Regex PrizeCard { get; }
    /// <summary>
    /// Costumes exist only under the prefix of the main game.
    /// </summary>
    [GeneratedRegex(@"^mg_workercostume_\d\d$")] private static partial Regex CostumeCard { get; }

    /// <summary>
    /// The type makes a card, not its tags or its id. That way a card with wrong tags still comes
    /// before the rules that look for them.
    /// </summary>
    static IEnumerable<(Entry Entry, IUpgradeableCurrencyData Data)> Cards(RecordBook book) => book.Of<IUpgradeableCurrencyData>();

    /// <summary>The header, prices and rewards look for them by their tag.</summary>
    public static IEnumerable<ContentProblem> Each_content_has_one_game_soft_and_hard_currency(RecordBook book) =>
        from content in book.Of<IContentData>()
        from kind in new[] { "game", "soft", "hard" }
        let found = book.Beside<ICurrencyData>(content.Entry).Where(c => c.tagIds.Contains("shrd_tag_currency_" + kind)).ToList()
        where found.Count != 1
        select content.Entry.Problem($"{found.Count} currencies have the tag \"shrd_tag_currency_{kind}\"; there must be one{string.Concat(found.Select(c => ", " + c.id))}");

    /// <summary>Effects and counters are chosen by these words.</summary>
    public static IEnumerable<ContentProblem> A_plain_currency_tells_its_kind_by_its_id(RecordBook book) =>
        from currency in book.Of<ICurrencyData>()
        where currency.Data is not IUpgradeableCurrencyData
        from kind in new[] { "game", "soft", "hard" }
        let isOne = currency.Data.tagIds.Contains("shrd_tag_currency_" + kind)
        where currency.Data.id.Contains(kind, StringComparison.Ordinal) != isOne
        select currency.Entry.Problem(isOne ? $"its id must have \"{kind}\" in it" : $"its id has \"{kind}\" in it, and would be taken for that currency");

    /// <summary>The icon of a flying reward is chosen by the first word that fits.</summary>
    public static IEnumerable<ContentProblem> A_card_tells_its_kind_by_its_id(RecordBook book) =>
        from card in Cards(book)
        let form = FormOfId(card.Data.tagIds)
        where !form.IsMatch(card.Data.id)
        select card.Entry.Problem($"with its tags, its id must be like {form.ToString().Trim('^', '$')}");

    /// <summary>
    /// Gives the id pattern for a set of tags by the first tag that fits. The caller reports an id
    /// that doesn't match, and shows the pattern without its anchors as a hint.
    /// </summary>
    static Regex FormOfId(string[] tags)
    {
        // Must come before Crew: a prize card has both tags, and would otherwise be held to the
        // pattern of ordinary crew.
        if (tags.Contains(Prize)) return PrizeCard;
        if (tags.Contains(Crew)) return CrewCard;
        if (tags.Contains(Pet)) return PetCard;
        // A card with none of the tags is measured as a room card. That it lacks a kind is told by
        // A_card_has_one_kind.
        return tags.Contains(Costume) ? CostumeCard : RoomCard;
    }

    /// <summary>
    /// The "and" binds closer than the "or", so there are two ways to fail: a number of kinds other
    /// than one, or Prize without Crew. Crew with Prize counts 1 and passes; Pet with Prize also
    /// counts 1, but is reported by the second test.
    /// </summary>
    public static IEnumerable<ContentProblem> A_card_has_one_kind(RecordBook book) =>
        from card in Cards(book)
        let kinds = card.Data.tagIds.Count(tag => tag is Room or Crew or Pet or Costume)
        where kinds != 1 || card.Data.tagIds.Contains(Prize) && !card.Data.tagIds.Contains(Crew)
        select card.Entry.Problem("_tagIds", $"it has {kinds} of the tags {Room}, {Crew}, {Pet}, {Costume}; it needs one, and {Prize} goes with {Crew}");

    /// <summary>Figures are looked up by a part of their name.</summary>
    public static IEnumerable<ContentProblem> No_crew_id_is_a_part_of_another(RecordBook book) =>
        from card in Cards(book)
        where card.Data.tagIds.Contains(Crew)
        from other in book.All
        where other.Id != card.Data.id && other.Id.Contains(card.Data.id, StringComparison.Ordinal)
        select other.Problem($"it contains \"{card.Data.id}\", and would get that one's figure");

    /// <summary>
    /// Joins two checks. A missing rarity has no record to point at, so it is reported at the first
    /// database without a content, the one that all share; that database has to exist, or First
    /// throws. The second check finds cards whose rarity was left empty.
    /// </summary>
    public static IEnumerable<ContentProblem> The_six_rarities_are_there_and_each_card_has_one(RecordBook book) =>
        (from rarity in rarities
         where book.Find<IRarityData>("shrd_rarity_" + rarity) is null
         select ContentCheck.At(book.Databases.First(d => d.contentDataAsset is null), "_tagData", $"there is no rarity \"shrd_rarity_{rarity}\", which frames look for"))
        .Concat(from card in Cards(book)
                where card.Data.rarityId == ""
                select card.Entry.Problem("a card needs a \"_rarityId\""));

    /// <summary>Swaps and missing amounts are priced by it. Glints are never exchanged.</summary>
    public static IEnumerable<ContentProblem> What_can_be_exchanged_has_a_value(RecordBook book) =>
        from currency in book.Of<ICurrencyData>()
        where !currency.Data.tagIds.Contains("shrd_tag_currency_game")
        where currency.Data.customExchangeValue <= 0 && !(book.Find<IRarityData>(currency.Data.rarityId)?.defaultExchangeValue > 0)
        select currency.Entry.Problem("it needs a \"_customExchangeValue\" above 0, or a rarity that has one");

    /// <summary>Own cards first, then Nuts. The last level is never paid, but screens read it.</summary>
    public static IEnumerable<ContentProblem> Each_level_costs_own_cards_and_nuts(RecordBook book) =>
        from card in Cards(book)
        from level in card.Data.upgradeLevelDatas.Select((data, number) => (data.upgradeRequirements, Number: number)).DefaultIfEmpty(([], 0))
        where !(level.upgradeRequirements is [{ requiredAmount: > 0 } own, { requiredAmount: > 0 } nuts] && own.requirementId == card.Data.id
            && book.Find<ICurrencyData>(nuts.requirementId)?.tagIds.Contains("shrd_tag_currency_soft") == true)
        select card.Entry.Problem("_upgradeLevelDatas", $"level {level.Number} must cost its own cards first, then Nuts, both above 0");

    /// <summary>
    /// Amounts are matched to levels by their place. A card with ten levels needs ten amounts in
    /// every one of its entries, so a level added to the card means one more amount in each.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_level_has_its_bonus(RecordBook book) =>
        from card in Cards(book)
        from entry in card.Data.modifierDatas
        where entry.amounts.Length != card.Data.upgradeLevelDatas.Length
        select card.Entry.Problem("_amounts", $"{entry.amounts.Length} amounts for {card.Data.upgradeLevelDatas.Length} levels");

    /// <summary>The first entry decides the card's icon, its section and which room rings.</summary>
    public static IEnumerable<ContentProblem> A_card_aims_at_its_room_first(RecordBook book) =>
        from card in Cards(book)
        where card.Data.tagIds.Contains(Room) || card.Data.tagIds.Contains(Crew)
        let rooms = from room in book.Of<IGeneratorEntityData>()
                    let balance = book.Find<IGeneratorBalanceData>(room.Data.balanceDataId)
                    let data = book.Find<IGeneratorData>(room.Data.dataId)
                    where data?.associatedUpgradeableCurrencyIds.FirstOrDefault() == card.Data.id
                        || balance?.upgradeableCurrencyAutomationRequirements.FirstOrDefault()?.upgradeableCurrencyId == card.Data.id
                    select room.Data.id
        let first = card.Data.modifierDatas.FirstOrDefault()
        where first is null || rooms.FirstOrDefault() is { } own && first.modifiableId != own
        select card.Entry.Problem("_upgradeableCurrencyModifierDatas", $"its first entry must be for \"{rooms.FirstOrDefault()}\"");

    /// <summary>
    /// FindIndex gives -1 if no entry has the group, which is allowed, and 1 for the second entry.
    /// So 0, or 2 and above, is reported. The first place has to stay free on room and crew cards,
    /// because A_card_aims_at_its_room_first claims it for their room.
    /// </summary>
    public static IEnumerable<ContentProblem> The_power_of_the_tapping_game_comes_second(RecordBook book) =>
        from card in Cards(book)
        where Array.FindIndex(card.Data.modifierDatas, entry => entry.modifierGroupId == Ascension) is not (-1 or 1)
        select card.Entry.Problem(Ascension, "the tapping game takes its power from the second entry");

    /// <summary>
    /// One stage is enough, and it may belong to any content: the search isn't narrowed to the
    /// content of the card.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_card_can_be_had_in_some_chapter(RecordBook book) =>
        from card in Cards(book)
        where !book.Of<IStageData>().Any(stage => stage.Data.availableCurrencyIds.Contains(card.Data.id))
        select card.Entry.Problem("no chapter lists it in \"_availableCurrencyIds\"");

    /// <summary>Who isn't in the list comes aboard without a word, nor a card to show them.</summary>
    public static IEnumerable<ContentProblem> Whoever_comes_aboard_is_introduced(RecordBook book)
    {
        // An entry without a story counts as if it weren't there, so adding someone to the list
        // isn't enough; the entry must also have a sequence to play. All the lists under "stories"
        // are put together.
        var told = Assets.LoadAll<CharacterIntroductionSequenceData>("stories").SelectMany(list => list.characterIntroductionContainers)
            .Where(entry => entry.storySequenceToPlay != null).Select(entry => entry._currencyId).ToHashSet();
        // Room cards are left out, as they bring nobody aboard. Crew, prizes, pets and costumes
        // all need an introduction.
        return from card in Cards(book)
               where !card.Data.tagIds.Contains(Room) && !told.Contains(card.Data.id)
               select card.Entry.Problem("it has no story in \"stories/introductions.CharacterIntroductionSequenceData.json\"");
    }
}
