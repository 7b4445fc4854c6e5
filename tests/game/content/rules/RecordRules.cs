/*
 * Checks what holds for records whatever their kind: that databases list them once, that ids are
 * unique and can name files, that the names they use can be found, and that shared records and
 * those of one content are kept apart. The rules are independent queries over the RecordBook, each
 * yielding its problems lazily. An entry with an empty Content is shared by all contents, and
 * several rules turn on that. Where records clash, the first is accepted and the later ones are
 * reported.
 */
using System.Text.RegularExpressions;
using Engine.Core;

namespace Tests.Content.Rules;

/// <summary>Rules for records of every kind.</summary>
static partial class RecordRules
{
    /// <summary>
    /// Needs at least one character, so an empty id is refused too.
    /// </summary>
    [GeneratedRegex("^[A-Za-z0-9_-]+$")] private static partial Regex FileName { get; }

    /// <summary>
    /// Places must be exactly 1. The message tells a record that was forgotten, at 0, from one that
    /// is listed more than once.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_is_in_one_list_of_one_database(RecordBook book) =>
        from file in book.Files
        where file.Places != 1
        select ContentCheck.At(file.Asset, file.Data.id, $"{file.Data.id}: {(file.Places == 0 ? "no database lists it" : "it is loaded twice")}");

    /// <summary>
    /// Databases without a content form a group of their own, in which one is allowed as well. Of
    /// three for the same content, the second and third are reported.
    /// </summary>
    public static IEnumerable<ContentProblem> Each_content_has_one_database(RecordBook book) =>
        from same in book.Databases.GroupBy(d => d.contentDataAsset?.id ?? "")
        from database in same.Skip(1)
        select ContentCheck.At(database, same.Key, same.Key == "" ? "there is another database without a content" : $"\"{same.Key}\" has another database");

    /// <summary>Only a room's or pet's two records share an id: screens, cards and jobs compare either of them.</summary>
    public static IEnumerable<ContentProblem> Ids_are_unique(RecordBook book) =>
        from same in book.All.GroupBy(entry => entry.Id)
        where same.Count() > 1 && !(same.Count() == 2 && same.Any(e => e.Data is IBaseCollectorData) && same.Any(e => e.Data is IBaseCollectorEntityData))
        from entry in same.Skip(1)
        select entry.Problem("another record has this id");

    /// <summary>
    /// Ids_are_unique lets just such a pair share an id, and other rules find one record by the id
    /// of the other, which works only while both are the same.
    /// </summary>
    public static IEnumerable<ContentProblem> A_producer_bears_one_id(RecordBook book) =>
        from producer in book.Of<IBaseCollectorEntityData>()
        where producer.Data.dataId != producer.Data.id
        select producer.Entry.Problem(producer.Data.dataId, $"its other record is named \"{producer.Data.dataId}\", and must have the same id");

    /// <summary>Saves are files named by ids, also where case doesn't count.</summary>
    public static IEnumerable<ContentProblem> Ids_can_name_files(RecordBook book) =>
        book.All.Where(entry => !FileName.IsMatch(entry.Id)).Select(entry => entry.Problem("an id has letters, digits, _ and - only"))
            .Concat(from same in book.All.DistinctBy(entry => entry.Id).GroupBy(entry => entry.Id.ToLowerInvariant())
                    from entry in same.Skip(1)
                    select entry.Problem($"it differs from \"{same.First().Id}\" by case only"));

    /// <summary>Shared records may name those of one content, which are there when it counts. Others see their own content and the shared ones.</summary>
    public static IEnumerable<ContentProblem> What_a_record_names_is_there(RecordBook book) =>
        from entry in book.All
        from name in RecordBook.Names(entry.Data).Distinct()
        let known = book.All.Where(other => name.Kind.IsInstanceOfType(other.Data) && (other.Content == "" || entry.Content == "" || other.Content == entry.Content))
        where !known.Any(other => other.Id == name.Id)
        select entry.Problem(name.Id, $"no {RecordBook.Word(name.Kind)} \"{name.Id}\"{ContentProblem.Suggest(name.Id, known.Select(other => other.Id))}");

    /// <summary>Shared records load before any content is known; what a content keeps must end with it.</summary>
    public static IEnumerable<ContentProblem> What_is_saved_belongs_to_its_content(RecordBook book) =>
        from saved in book.Of<ISavedDataProvider>()
        where saved.Data.isContentSpecific == (saved.Entry.Content == "")
        select saved.Entry.Problem($"\"_isContentSpecific\" must be {(saved.Entry.Content == "" ? "false: all contents share it" : "true: it belongs to one content")}");

    /// <summary>
    /// Records of these kinds are reported as soon as they belong to one content. Currencies are so
    /// only if they bear the tag for hard currency or for prizes; others may stay with their
    /// content.
    /// </summary>
    public static IEnumerable<ContentProblem> These_are_shared(RecordBook book) =>
        from entry in book.All
        where entry.Content != "" && (entry.Data is ITagData or IModifierGroupData or IModifierFormulaData or IEventSettingsData or IEventThemeData
            || entry.Data is ICurrencyData currency && (currency.tagIds.Contains("shrd_tag_currency_hard") || currency.tagIds.Contains(CurrencyRules.Prize)))
        select entry.Problem("it belongs to the shared records");

    /// <summary>
    /// What_a_record_names_is_there lets a shared record name something of a single content.
    /// Rewards are held to more here, since a shared one can be paid where that content isn't
    /// loaded. A name that no record bears is left to that other rule.
    /// </summary>
    public static IEnumerable<ContentProblem> Shared_rewards_pay_what_is_shared(RecordBook book) =>
        from reward in book.Of<IRewardData>()
        where reward.Entry.Content == ""
        from name in RecordBook.Names(reward.Data)
        where book.All.Any(other => other.Id == name.Id && other.Content != "")
        select reward.Entry.Problem(name.Id, $"every content loads it, but only one has \"{name.Id}\"");
}
