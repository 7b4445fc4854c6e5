/*
 * Checks rooms with their balance, cards, keepers and marks, so that a room can be bought,
 * entrusted and rewarded as its screens expect. The rules start from the room, its balance or its
 * sequence of marks and reach the others by id through the RecordBook. KeeperOf gets a room's
 * balance from StageRules and is also used by the shelf rule in StoreRules, so a change to it
 * affects both classes.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Content.Rules;

static class RoomRules
{
    /// <summary>
    /// The bonus rule has this in an inner clause, so there it is called again for each room.
    /// </summary>
    static IEnumerable<(Entry Entry, IGeneratorBalanceData Data)> Balances(RecordBook book) => book.Of<IGeneratorBalanceData>();

    /// <summary>The card of whoever the room can be entrusted to.</summary>
    internal static string? KeeperOf(RecordBook book, string room) =>
        StageRules.BalanceOf(book, room)?.upgradeableCurrencyAutomationRequirements.FirstOrDefault()?.upgradeableCurrencyId;

    /// <summary>
    /// MIN_DURATION is taken off first, so a duration equal to it gives 0 and is reported. The four
    /// values are tested one by one, and a record can yield four problems. The negated comparison
    /// would catch a NaN too.
    /// </summary>
    public static IEnumerable<ContentProblem> Prices_payouts_and_rounds_are_above_0(RecordBook book) =>
        from balance in Balances(book)
        from value in new[] { ("_baseGeneratorUnitCost", balance.Data.baseGeneratorUnitCost), ("_basePayoutAmount", balance.Data.basePayoutAmount),
            ("_baseDurationInSeconds", balance.Data.baseDuration - BaseCollectorBalanceData.MIN_DURATION), ("_rampingCoefficient", balance.Data.rampingCoefficient) }
        where !(value.Item2 > 0)
        select balance.Entry.Problem(value.Item1, $"\"{value.Item1}\" must be above 0");

    /// <summary>Buying the room gives its card, and the room's screen shows the first.</summary>
    public static IEnumerable<ContentProblem> A_room_has_its_card_first(RecordBook book) =>
        from room in book.Of<IGeneratorData>()
        let card = book.Find<IUpgradeableCurrencyData>(room.Data.associatedUpgradeableCurrencyIds.FirstOrDefault())
        where card?.tagIds.Contains(CurrencyRules.Room) != true || card.modifierDatas.FirstOrDefault()?.modifiableId != room.Data.id
        select room.Entry.Problem("_associatedCurrencyIds", "it must begin with the room's own card");

    /// <summary>
    /// KeeperOf reads only the first requirement: with none the room has no keeper, and a second
    /// one would go unnoticed there.
    /// </summary>
    public static IEnumerable<ContentProblem> One_member_of_the_crew_is_asked_for(RecordBook book) =>
        from balance in Balances(book)
        let count = balance.Data.upgradeableCurrencyAutomationRequirements.Length
        where count != 1
        select balance.Entry.Problem("_upgradeableCurrencyAutomationRequirements", $"{count} cards are needed to entrust it, but the screen shows exactly one");

    /// <summary>
    /// Going through all entries finds the keeper's own entry, and the problem is put there instead
    /// of on the room. A keeper id without a record matches nothing and isn't reported here.
    /// </summary>
    public static IEnumerable<ContentProblem> A_keeper_answers_when_the_room_is_entrusted(RecordBook book) =>
        from room in book.Of<IGeneratorEntityData>()
        from keeper in book.All
        where keeper.Id == KeeperOf(book, room.Data.id)
        let term = "UI/GeneratorAutomatePanel/Line/" + keeper.Id
        where Terms.Translate(term) is null
        select keeper.Problem($"there is no text \"{term}\", said when \"{room.Data.id}\" is entrusted");

    /// <summary>
    /// The 1 put in front makes the first mark start at 2 or more. Marks at 10, 25, 25 give the
    /// pairs (1, 10), (10, 25) and (25, 25), and the last is reported. A mark that isn't found
    /// counts as 0 units, so it is reported as well, and the mark after it is compared with 0.
    /// </summary>
    public static IEnumerable<ContentProblem> Marks_rise(RecordBook book) =>
        from marks in book.Of<IGeneratorUnitTargetSequenceData>()
        let units = marks.Data.generatorUnitTargetIds.Select(id => (Id: id, Units: book.Find<IGeneratorUnitTargetData>(id)?.generatorUnitAmount ?? 0)).ToList()
        from pair in units.Prepend(("", 1)).Zip(units, (before, mark) => (Before: before.Item2, mark.Id, mark.Units))
        where pair.Units <= pair.Before
        select marks.Entry.Problem(pair.Id, $"\"{pair.Id}\" is at {pair.Units} units, but the one before it at {pair.Before}");

    /// <summary>The first amount is never used. Pop-ups divide each by the one before.</summary>
    public static IEnumerable<ContentProblem> A_room_has_a_bonus_for_each_mark(RecordBook book) =>
        from room in book.Of<IGeneratorEntityData>()
        let marks = book.Find<IGeneratorUnitTargetSequenceData>(room.Data.unitTargetSequenceId)?.generatorUnitTargetIds.Length
        from balance in Balances(book)
        where balance.Data.id == room.Data.balanceDataId && marks != null
        where balance.Data.modifierDatas is not [{ amounts: [1, ..] amounts } own] || amounts.Length != marks + 1 || own.modifiableId != room.Data.id
        select balance.Entry.Problem("_modifierDatas", $"it needs one entry for \"{room.Data.id}\", with 1 and then an amount for each of the {marks} marks");
}
