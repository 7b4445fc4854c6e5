/*
 * Compares the ids written in code with the authored content, in both directions: the constants in
 * ContentIds must name a record or a story, and other source files may not spell out such ids.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine.Core;
using StorySequence;

namespace Tests.Content.Rules;

/// <summary>Rules for the ids that code names by itself.</summary>
static partial class IdRules
{
    /// <summary>
    /// Relative to Root and with forward slashes, as paths are compared with it below. The name
    /// hides System.IO.File in this class, hence the full name there.
    /// </summary>
    const string File = "framework/contracts/progression/ContentIds.cs";
    static readonly string[] layers = ["app", "clients", "engine", "framework", "game", "platform", "studio"];

    /// <summary>
    /// The quotes belong to the match, so an id counts only where it begins and ends the literal.
    /// </summary>
    [GeneratedRegex("\"(mg|shrd)_\\w+\"|\"ev-\\w+\"|\"EP[0-9X]{3}_\\w+\"")] private static partial Regex Id { get; }

    static string Root => Path.GetDirectoryName(GameTest.ContentOfGame)!;

    /// <summary>
    /// Reads the public static fields by reflection; each has to hold a string, or the cast throws.
    /// </summary>
    public static IEnumerable<ContentProblem> Ids_in_code_exist(RecordBook book)
    {
        var stories = Assets.LoadAll<StorySequenceScript>("stories").Select(story => story.Name).ToHashSet();
        return from field in typeof(ContentIds).GetFields(BindingFlags.Public | BindingFlags.Static)
               let id = (string)field.GetValue(null)!
               where book.Find<IStaticData>(id) is null && !stories.Contains(id)
               select new ContentProblem(File, 0, 0, $"{field.Name}: there is no record or story \"{id}\"");
    }

    public static IEnumerable<ContentProblem> Code_names_ids_in_one_place(RecordBook book) =>
        from layer in layers
        from path in Directory.EnumerateFiles(Path.Combine(Root, layer), "*.cs", SearchOption.AllDirectories)
        let name = Path.GetRelativePath(Root, path).Replace('\\', '/')
        where name != File
        from line in System.IO.File.ReadLines(path).Select((text, place) => (Text: text, Number: place + 1))
        from Match id in Id.Matches(line.Text)
        select new ContentProblem(name, line.Number, 0, $"{id.Value} belongs into {File}, or into a field that the scene fills");
}
