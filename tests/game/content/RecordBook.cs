using System.Collections;
using Engine.Core;
using Vantor.Tools;

namespace Tests.Content;

/// <summary>An authored record, and where it belongs.</summary>
/// <param name="Content">Id of the content that loads it; empty for what all contents share.</param>
sealed record Entry(Asset File, IStaticData Data, string Content)
{
    public string Id => Data.id;

    /// <summary>Reports a problem at the line where the word first stands in the record.</summary>
    public ContentProblem Problem(string word, string text) => ContentCheck.At(File, word, $"{Id}: {text}");
    public ContentProblem Problem(string text) => Problem(Id, text);
}

/// <summary>All authored records of the running host, as the rules look at them.</summary>
sealed class RecordBook
{
    readonly ILookup<string, Entry> byId;

    public RecordBook()
    {
        Databases = Assets.LoadAll<SimpleEntitiesDatabase>("records");
        var places = Databases.SelectMany(d => d.staticData.OfType<IStaticData>().Select(data => (data, Content: d.contentDataAsset?.id ?? "")))
            .ToLookup(place => place.data, place => place.Content);
        // Themes are only names to this kind of database, and have no list in it.
        Files = [.. Assets.LoadAll<IGuidReferenceableAsset<IStaticData>>("records")
            .Select(asset => ((Asset)asset, asset.data, asset.data is IEventThemeData ? 1 : places[asset.data].Count()))];
        All = [.. Files.Where(file => file.Places > 0).Select(file => new Entry(file.Asset, file.Data, places[file.Data].FirstOrDefault("")))];
        byId = All.ToLookup(entry => entry.Id);
    }

    public SimpleEntitiesDatabase[] Databases { get; }
    /// <summary>Every record file, with the number of databases' lists that hold it.</summary>
    public (Asset Asset, IStaticData Data, int Places)[] Files { get; }
    public Entry[] All { get; }

    public IEnumerable<(Entry Entry, T Data)> Of<T>() where T : class, IStaticData =>
        All.Where(entry => entry.Data is T).Select(entry => (entry, (T)entry.Data));

    /// <summary>All records of a type that are loaded together with an entry: those of its own content and those that all share.</summary>
    public IEnumerable<T> Beside<T>(Entry entry) where T : class, IStaticData =>
        Of<T>().Where(other => other.Entry.Content == "" || other.Entry.Content == entry.Content).Select(other => other.Data);

    public T? Find<T>(string? id) where T : class, IStaticData => byId[id ?? ""].Select(entry => entry.Data).OfType<T>().FirstOrDefault();

    /// <summary>The ids that a record names in its marked fields, with the kinds that may bear them.</summary>
    public static IEnumerable<(string Id, Type Kind)> Names(object? part)
    {
        if (part is null or string or EngineObject || part.GetType().IsPrimitive || part.GetType().IsEnum) yield break;
        if (part is IEnumerable list)
        {
            foreach (var name in list.Cast<object?>().SelectMany(Names)) yield return name;
            yield break;
        }
        foreach (var field in DataFields.Of(part.GetType()))
            if (field.Mark<GuidReferenceAttribute>() is not { } mark)
                foreach (var name in Names(field.Get(part))) yield return name;
            else
                foreach (var id in field.Get(part) is string one ? [one] : (IEnumerable<string>?)field.Get(part) ?? [])
                    if (!string.IsNullOrEmpty(id)) yield return (id, mark.types[0]);
    }

    /// <summary>A rule's own words for a kind of record: "IGeneratorData" is "generator".</summary>
    public static string Word(Type kind) =>
        string.Concat(kind.Name[1..^"Data".Length].Select((c, i) => char.IsUpper(c) ? (i > 0 ? " " : "") + char.ToLowerInvariant(c) : c.ToString()));
}
