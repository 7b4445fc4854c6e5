namespace Engine.Core;

/// <summary>Finds every mistake in a folder of content before a player does.</summary>
public static class ContentCheck
{
    /// <summary>Reads all scene files, records and other assets, those of bundles in the folder too.</summary>
    /// <remarks>A host must run: its parts know the kinds of files, its options the assemblies.</remarks>
    public static IReadOnlyList<ContentProblem> Read(string folder)
    {
        return Strictly(() =>
        {
            var main = AssetStore.OfFolder(folder);
            var bundles = new Dictionary<string, AssetStore>();
            foreach (var bundle in Bundle.FoldersBelow(folder))
                bundles[bundle.Replace('\\', '/')] = AssetStore.OfFolder(bundle, () => Bundle.DependenciesOf(bundle)
                    .SelectMany(name => bundles.Where(b => b.Key.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase)).Select(b => b.Value)).Append(main));
            var stores = bundles.Values.Prepend(main).ToList();
            stores.ForEach(s => s.ReadAll());
            foreach (var scene in stores.SelectMany(s => s.Loaded).OfType<SceneFile>().ToList())
                scene.Try(whole: !scene.IsIncluded);
            stores.ForEach(s => s.End());
        });
    }

    /// <summary>Reads a scene that lies outside the running content, such as a preview. It may leave references open.</summary>
    public static IReadOnlyList<ContentProblem> ReadScene(string file) => Strictly(() => Assets.ReadScene(file)?.Try(whole: false));

    static List<ContentProblem> Strictly(Action read)
    {
        SceneRules.AreChecked = true;
        try
        {
            // A mistake in an included file is found again in each file that includes it.
            return [.. ContentProblem.Gather(read).Distinct()];
        }
        finally
        {
            SceneRules.AreChecked = false;
        }
    }

    /// <summary>A mistake that a rule of the game finds in a loaded record, at the line where the word first stands.</summary>
    public static ContentProblem At(Asset asset, string word, string text) =>
        At(Assets.Stores.Select(s => s.FileOf(asset)).FirstOrDefault(f => f is not null), asset.Path, word, text);

    internal static ContentProblem At(SceneFile scene, string word, string text) => At(scene.Source, scene.Source.Path, word, text);

    static ContentProblem At(AssetFile? file, string path, string word, string text)
    {
        var lines = file?.ReadText().Split('\n') ?? [];
        var line = Array.FindIndex(lines, l => l.Contains($"\"{word}\"", StringComparison.Ordinal));
        if (line < 0)
            line = Array.FindIndex(lines, l => l.Contains(word, StringComparison.Ordinal));
        // A word that the record takes from another. Those of a sheet have blanks before them.
        if (line < 0 && Array.FindIndex(lines, l => !string.IsNullOrWhiteSpace(l)) is > 0 and var start)
            line = start;
        return new(file?.FullName ?? path, line + 1, 0, text);
    }
}
