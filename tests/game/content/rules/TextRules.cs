/*
 * Checks the text tables against the records and pictures that need them. The rules take the
 * record book and return problems as lazy queries, so nothing is looked up until the result is
 * enumerated. Rules that need a text build its term from a fixed prefix and a record id, and ask
 * Terms.Translate for it. Rules that look for leftovers, duplicates or bad picture tags walk the
 * table rows through Rows instead.
 */
using System.Text.RegularExpressions;
using Engine.Core;
using Engine.Drawing;

namespace Tests.Content.Rules;

/// <summary>Each record needs a name. An outing looks under a prefix of its own first, and then finds these.</summary>
static partial class TextRules
{
    /// <summary>
    /// Group 1 holds what stands between the equals sign and the next closing bracket:
    /// "&lt;sprite=coin&gt; 5" gives "coin". A tag with nothing in it does not match.
    /// </summary>
    [GeneratedRegex("<sprite=([^>]+)>")] private static partial Regex Picture { get; }

    /// <summary>
    /// A term counts as missing when its translation is null. The entry travels with the term so
    /// that the problem points at the record and not at a text table.
    /// </summary>
    static IEnumerable<ContentProblem> Missing(IEnumerable<(Entry Entry, string Term)> wanted) =>
        from want in wanted
        where Terms.Translate(want.Term) is null
        select want.Entry.Problem($"there is no text \"{want.Term}\"");

    /// <summary>
    /// The kinds are joined in one test, so a record that fits two of them is still reported once.
    /// </summary>
    public static IEnumerable<ContentProblem> Currencies_rooms_and_rarities_have_names(RecordBook book) =>
        Missing(from entry in book.All
                where entry.Data is ICurrencyData or IGeneratorEntityData or ICollectorEntityData or IRarityData or IGachaRewardData
                select (entry, "BalanceData/Name/" + entry.Id));

    public static IEnumerable<ContentProblem> Plain_currencies_have_a_picture_for_texts(RecordBook book) =>
        Missing(from currency in book.Of<ICurrencyData>()
                where currency.Data is not IUpgradeableCurrencyData
                select (currency.Entry, "BalanceData/SpriteName/" + currency.Data.id));

    /// <summary>
    /// A stage "x" needs two terms, UI/EpisodeTitle/x and UI/EpisodeDescription/x, and each is
    /// reported by itself.
    /// </summary>
    public static IEnumerable<ContentProblem> Jobs_and_chapters_have_texts(RecordBook book) =>
        Missing((from goal in book.Of<IGoalData>() select (goal.Entry, "BalanceData/GoalDescription/" + goal.Data.id))
            .Concat(from stage in book.Of<IStageData>()
                    from kind in new[] { "EpisodeTitle", "EpisodeDescription" }
                    select (stage.Entry, $"UI/{kind}/{stage.Data.id}")));

    /// <summary>Jobs that take any room, pet or card speak of these.</summary>
    public static IEnumerable<ContentProblem> Any_has_a_name_and_a_picture(RecordBook book) =>
        from id in new[] { "generator_any", "collector_any", "upgradeable_currency_any" }
        from kind in new[] { "Name", "SpriteName" }
        where Terms.Translate($"BalanceData/{kind}/{id}") is null
        select new ContentProblem("texts/records.terms.csv", 0, 0, $"there is no text \"BalanceData/{kind}/{id}\"");

    /// <summary>
    /// The texts of a row are joined so that one pass finds the tags in all its columns. A bad tag
    /// that stands in two columns is therefore reported twice.
    /// </summary>
    public static IEnumerable<ContentProblem> Pictures_in_texts_exist(RecordBook book) =>
        from row in Rows()
        from Match picture in Picture.Matches(string.Join(' ', row.Texts))
        where Assets.Load<Sprite>(picture.Groups[1].Value) is null
        select ContentCheck.At(row.Table, row.Term, $"{row.Term}: there is no picture \"{picture.Groups[1].Value}\"");

    /// <summary>No text is left from a record that is gone.</summary>
    public static IEnumerable<ContentProblem> Each_job_text_has_its_job(RecordBook book) =>
        from row in Rows()
        where row.Term.StartsWith("BalanceData/GoalDescription/", StringComparison.Ordinal)
        let id = row.Term[(row.Term.LastIndexOf('/') + 1)..]
        where book.Find<IGoalData>(id) is null
        select ContentCheck.At(row.Table, row.Term, $"{row.Term}: there is no job \"{id}\"{ContentProblem.Suggest(id, book.Of<IGoalData>().Select(goal => goal.Data.id))}");

    /// <summary>The table that is read last would win, unseen.</summary>
    public static IEnumerable<ContentProblem> No_term_stands_in_two_tables(RecordBook book) =>
        from row in Rows()
        group row.Table by row.Term into tables
        from later in tables.Distinct().Skip(1)
        select ContentCheck.At(later, tables.Key, $"{tables.Key}: {tables.First().Path} has this term too");

    /// <summary>
    /// The first cell of a row is the term and the rest are its texts, so a row must have at least
    /// one cell. Rows come table by table in load order, which the search for duplicates relies on
    /// to tell the first table from the later ones.
    /// </summary>
    static IEnumerable<(TermTable Table, string Term, string[] Texts)> Rows() =>
        Assets.LoadAll<TermTable>("").SelectMany(table => table.Rows.Select(row => (table, row[0], row[1..])));
}
