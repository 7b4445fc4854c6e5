/*
 * Checks the formulas through which bonuses act, and the bonus entries that feed them. A formula
 * is text, with words parted by blanks; the words are "base", signs, numbers, functions and ids of
 * modifier groups. Each_word_is_known looks at the words one by one, and Each_can_be_worked_out
 * then tests the order of those formulas whose words are all known, so that a misspelt word gives
 * one problem and not two. For this, Reader runs the game's own parser and looks at what it made.
 * The other rules guard group names, targets and amounts.
 */
using System.Text.RegularExpressions;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Content.Rules;

/// <summary>How bonuses reach what they change.</summary>
static partial class FormulaRules
{
    const string PetPayout = "shrd_group_collector_payout_product", PetSpeed = "shrd_group_collector_speed_product";

    /// <summary>
    /// Each of these types needs exactly one record. The rule compares the exact type, so a derived
    /// class wouldn't count for its base.
    /// </summary>
    static readonly Type[] kinds =
    [
        typeof(GeneratorPayoutModifierFormulaData), typeof(GeneratorSpeedModifierFormulaData), typeof(GeneratorUnitCostModifierFormulaData),
        typeof(CollectorPayoutModifierFormulaData), typeof(CollectorSpeedModifierFormulaData), typeof(AscensionPowerModifierFormulaData),
    ];

    /// <summary>
    /// A number is digits with an optional fraction, such as 2 or 0.5. Neither ".5" nor "-2" is one
    /// word; a minus has to stand alone.
    /// </summary>
    [GeneratedRegex(@"^([-+*/%(),]|min|max|pow|log|\d+(\.\d+)?)$")] private static partial Regex Sign { get; }

    /// <summary>
    /// If none is found, there is no record to blame, so the problem goes to the shared database.
    /// If there are several, it goes to the second.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_kind_stands_once(RecordBook book) =>
        from kind in kinds
        let same = book.Of<IModifierFormulaData>().Where(formula => formula.Data.GetType() == kind).ToList()
        where same.Count != 1
        select same.Count == 0
            ? ContentCheck.At(book.Databases.First(d => d.contentDataAsset is null), "_modifierFormulaData", $"there is no {kind.Name}")
            : same[1].Entry.Problem("another formula of this kind stands before it");

    /// <summary>A formula has one blank between words, "base" first, and functions as "max ( a , b )".</summary>
    public static IEnumerable<ContentProblem> Each_word_is_known(RecordBook book) =>
        from formula in book.Of<IModifierFormulaData>()
        let groups = book.Of<IModifierGroupData>().Select(bonus => bonus.Data.id).ToList()
        from word in formula.Data.formula.Split(' ').Select((text, place) => (Text: text, Place: place))
        let fault = FaultOf(word.Text, word.Place, groups)
        where fault is not null
        select formula.Entry.Problem(formula.Data.formula, fault);

    /// <summary>
    /// The first place is judged before anything else, so an empty formula, which splits into one
    /// empty word, is told to begin with "base". Further on, an empty word comes from a doubled
    /// blank: "base *  2" splits into "base", "*", "" and "2".
    /// </summary>
    static string? FaultOf(string word, int place, List<string> groups)
    {
        if (place == 0) return word == "base" ? null : "a formula begins with \"base\"";
        if (IsKnown(word, groups)) return null;
        return word == "" ? "words stand apart by one blank" : $"no modifier group \"{word}\"{ContentProblem.Suggest(word, groups)}";
    }

    /// <summary>
    /// Group ids must match exactly, upper and lower case included.
    /// </summary>
    static bool IsKnown(string word, List<string> groups) => word == "base" || Sign.IsMatch(word) || groups.Contains(word);

    /// <summary>The game would take what it can't work out for 0, and the rooms would pay nothing.</summary>
    public static IEnumerable<ContentProblem> Each_can_be_worked_out(RecordBook book) =>
        from formula in book.Of<IModifierFormulaData>()
        let groups = book.Of<IModifierGroupData>().Select(bonus => bonus.Data).ToArray()
        where formula.Data.formula.Split(' ').All(word => IsKnown(word, [.. groups.Select(bonus => bonus.id)])) && !new Reader().CanWorkOut(formula.Data.formula, groups)
        select formula.Entry.Problem(formula.Data.formula, $"\"{formula.Data.formula}\" can't be worked out: a sign, a value or a parenthesis is missing or too many");

    /// <summary>
    /// Listens in on the game's parser. Parse gives a number even for a broken formula, so its
    /// result tells nothing; the tokens in postfix order, caught on their way, do.
    /// </summary>
    sealed class Reader : ModifierFormulaParser
    {
        IToken[] words = [];

        /// <summary>
        /// A null from the parser becomes an empty list. It holds no value, so CanWorkOut refuses
        /// the formula.
        /// </summary>
        protected override IToken[]? GetRPNResult(string formula) => words = base.GetRPNResult(formula) ?? [];

        public bool CanWorkOut(string formula, IModifierGroupData[] groups)
        {
            // Called only so that GetRPNResult fills the words; the result is dropped.
            Parse(formula, [], groups, 1, 0);
            // Each operator makes one value of the two before it.
            var values = 0;
            // Parentheses are gone in postfix order, so they are counted in the text. The running
            // count must stay above 0 and end at 1. "base * 2" becomes base, 2, * and counts 1, 2,
            // 1, which is right. "base *" falls to 0 at the sign, and "base 2" ends at 2 because a
            // sign is missing.
            return formula.AsSpan().Count('(') == formula.AsSpan().Count(')')
                && Array.TrueForAll(words, word => (values += word is OperatorToken ? -1 : 1) > 0) && values == 1;
        }
    }

    /// <summary>
    /// The word may stand anywhere in the id and in any case: a group with "baseline" in its id is
    /// reported as well.
    /// </summary>
    public static IEnumerable<ContentProblem> No_group_is_taken_for_the_base(RecordBook book) =>
        from bonus in book.Of<IModifierGroupData>()
        where bonus.Data.id.Contains("base", StringComparison.OrdinalIgnoreCase)
        select bonus.Entry.Problem("formulas would read it as \"base\"");

    /// <summary>The pets' screens look for these two.</summary>
    public static IEnumerable<ContentProblem> Pets_have_their_own_groups(RecordBook book) =>
        from formula in book.Of<IModifierFormulaData>()
        let bonus = formula.Data is CollectorPayoutModifierFormulaData ? PetPayout : formula.Data is CollectorSpeedModifierFormulaData ? PetSpeed : null
        where bonus != null && formula.Data.formula != $"base * {bonus}"
        select formula.Entry.Problem(formula.Data.formula, $"it must be \"base * {bonus}\"");

    /// <summary>A card that reaches a room with one entry brings all its entries along, whatever their groups.</summary>
    public static IEnumerable<ContentProblem> One_source_has_one_target(RecordBook book) =>
        from source in book.Of<IModifierDataCollection>()
        where source.Data.modifierDatas.Select(entry => entry.affectAll ? "" : entry.modifiableId).Distinct().Count() > 1
        select source.Entry.Problem("its entries have different targets, and each would reach all of them");

    /// <summary>Players read the first entry of a card or room, and its group decides which sign stands beside it.</summary>
    public static IEnumerable<ContentProblem> A_shown_bonus_is_payout_or_speed(RecordBook book) =>
        from source in book.Of<IModifierDataCollection>()
        let bonus = source.Data.modifierDatas.FirstOrDefault()?.modifierGroupId
        where bonus != null && !bonus.Contains("payout", StringComparison.Ordinal) && !bonus.Contains("speed", StringComparison.Ordinal)
        select source.Entry.Problem(bonus, $"the bonus shown is that of \"{bonus}\", whose id has neither \"payout\" nor \"speed\"");

    /// <summary>
    /// An entry without amounts is a fault too. 1.5 fails because its floor is 1, and 0 fails
    /// because it is below 1.
    /// </summary>
    public static IEnumerable<ContentProblem> Bonuses_are_whole_numbers(RecordBook book) =>
        from source in book.Of<IModifierDataCollection>()
        from entry in source.Data.modifierDatas
        where entry.amounts.Length == 0 || entry.amounts.Any(amount => amount < 1 || amount != Math.Floor(amount))
        select source.Entry.Problem("_amounts", $"the amounts {string.Join(", ", entry.amounts)} must be whole: screens cut off the rest");
}
