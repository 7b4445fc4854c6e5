using System.Text.Json;
using System.Xml;

namespace Engine.Core;

/// <summary>Finds, reads and keeps the assets of one folder of content.</summary>
sealed class AssetStore
{
    /// <summary>Reads one sort of asset. An asset that refers to others is handed out before they are read, as they may refer back.</summary>
    sealed record Kind(Type Type, Func<AssetFile, Action<object>, object?> Read);

    sealed class Entry(AssetFile file, string ending)
    {
        List<Kind>? kinds;

        public AssetFile File => file;
        public string Ending => ending;
        public List<Kind> Kinds => kinds ??= KindsOf(ending);
        /// <summary>The assets read from the file, by kind. For a file that can't be read it is null, so that it is tried only once.</summary>
        public Dictionary<Type, object?> Read { get; } = [];
    }

    static readonly Dictionary<string, List<Kind>> registered = new()
    {
        [".xml"] = [new(typeof(SceneFile), (file, _) => SceneFile.Read(file))],
        [".txt"] = [new(typeof(TextAsset), (file, _) => new TextAsset(file.ReadText()))],
        [".json"] = [new(typeof(TextAsset), (file, _) => new TextAsset(file.ReadText()))],
    };

    readonly Dictionary<string, List<Entry>> byPath = [];
    readonly List<Entry> inOrder;
    readonly Func<IEnumerable<AssetStore>> others;

    /// <param name="files">Names from the root, with ending, and how to read them.</param>
    /// <param name="others">Searched for what isn't here.</param>
    internal AssetStore(IEnumerable<(string Name, Func<Stream> Open)> files, Func<IEnumerable<AssetStore>>? others = null)
    {
        this.others = others ?? (() => []);
        foreach (var (name, open) in files.OrderBy(f => f.Name, StringComparer.Ordinal))
            if (!RecordSheet.Is(name))
                Add(name, name, open);
            else
                AddSheet(name, open);
        inOrder = [.. byPath.Values.SelectMany(e => e)];
    }

    /// <param name="file">The real file, for messages: a sheet holds many records.</param>
    void Add(string name, string file, Func<Stream> open)
    {
        var start = name.LastIndexOf('/') + 1;
        var dot = name.IndexOf('.', start);
        // Hidden files, and notes for people.
        if (dot <= start || name.EndsWith(".md", StringComparison.Ordinal))
            return;
        var (path, ending) = (name[..dot], name[dot..]);
        if (!byPath.TryGetValue(path, out var same))
            byPath[path] = same = [];
        if (same.Exists(e => e.Ending == ending))
            ContentProblem.Report(file, 0, 0, $"\"{name[start..^".json".Length]}\" stands here twice");
        else
            same.Add(new Entry(new AssetFile(path, file, this, open), ending));
    }

    void AddSheet(string name, Func<Stream> open)
    {
        try
        {
            foreach (var (record, openRecord) in RecordSheet.Read(name, open()))
                Add(record, name, openRecord);
        }
        catch (Exception e)
        {
            Report(name, e);
        }
    }

    static void Report(string file, Exception e)
    {
        var (line, column) = e switch
        {
            XmlException x => (x.LineNumber, x.LinePosition),
            JsonException j => ((int)(j.LineNumber ?? -1) + 1, (int)(j.BytePositionInLine ?? -1) + 1),
            _ => (0, 0),
        };
        ContentProblem.Report(file, line, column, e is XmlException or JsonException or IOException or InvalidDataException ? e.Message : $"{e.GetType().Name}: {e.Message}");
    }

    /// <summary>All files of a folder but those of bundles in it.</summary>
    internal static AssetStore OfFolder(string folder, Func<IEnumerable<AssetStore>>? others = null)
    {
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories) : [];
        var bundles = files.Where(f => Path.GetFileName(f) == Bundle.ContentsFile).Select(f => f[..^Bundle.ContentsFile.Length]).ToList();
        return new(files
            .Where(f => !f.EndsWith(".manifest", StringComparison.Ordinal) && !f.EndsWith(".md", StringComparison.Ordinal) && Path.GetFileName(f) != Bundle.ContentsFile
                && !bundles.Exists(b => b.Length > folder.Length + 1 && f.StartsWith(b, StringComparison.Ordinal)))
            .Select(f => (Path.GetRelativePath(folder, f).Replace('\\', '/'), new Func<Stream>(() => File.OpenRead(f)))), others);
    }

    internal static void Register(string ending, Type type, Func<AssetFile, object?> read)
    {
        if (!registered.TryGetValue(ending, out var kinds))
            registered[ending] = kinds = [];
        kinds.RemoveAll(k => k.Type == type);
        kinds.Add(new Kind(type, (file, _) => read(file)));
    }

    static List<Kind> KindsOf(string ending) =>
        registered.TryGetValue(ending, out var kinds) ? kinds
        : RecordClass(ending, out _) is { } type ? [new Kind(type, (file, keep) => ReadRecord(type, file, keep))] : [];

    static Type? RecordClass(string ending, out string problem)
    {
        problem = $"nothing reads files with the ending \"{ending}\"";
        return ending.EndsWith(".json", StringComparison.Ordinal) && ending.Length > 6
            ? ClassNames.Find(ending[1..^5], typeof(Asset), out problem) : null;
    }

    static object ReadRecord(Type type, AssetFile file, Action<object> keep)
    {
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        keep(record);
        RecordJson.Fill(record, file);
        return record;
    }

    internal object? Load(Type type, string path)
    {
        if (path.IndexOf('#') is > 0 and var mark)
            return (Load(typeof(AssetSet), path[..mark]) as AssetSet)?.Member(path[(mark + 1)..]) is { } member && type.IsInstanceOfType(member)
                ? member : null;
        if (Find(type, path) is var (own, ownKind))
            return Get(own, ownKind, type);
        foreach (var store in others())
            if (store.Find(type, path) is var (entry, kind))
                return Get(entry, kind, type);
        return null;
    }

    /// <summary>All assets of that type below a folder, here or else in the first of the others that has any.</summary>
    internal IEnumerable<object> LoadFolder(Type type, string folder) =>
        others().Prepend(this).Select(s => s.LoadAll(type, folder).ToList()).FirstOrDefault(found => found.Count > 0) ?? [];

    /// <summary>Tells whether there is such a file, without reading it unless a member of it is meant.</summary>
    internal bool Has(Type type, string path) =>
        path.Contains('#') ? Load(type, path) is not null : others().Prepend(this).Any(s => s.Find(type, path) is not null);

    /// <summary>The file itself, for who reads more of it than the asset.</summary>
    internal AssetFile? FileAt(Type type, string path) =>
        others().Prepend(this).Select(s => s.Find(type, path)?.Item1.File).FirstOrDefault(f => f is not null);

    internal string Suggest(Type type, string path) => ContentProblem.Suggest(path,
        others().Prepend(this).SelectMany(s => s.inOrder).Where(e => Match(e, type) is not null).Select(e => e.File.Path));

    /// <summary>Finds an asset by its path, or by its file name alone, in any case.</summary>
    internal object? LoadNamed(Type type, string name)
    {
        foreach (var entry in inOrder)
            if ((name.Equals(Path.GetFileName(entry.File.Path), StringComparison.OrdinalIgnoreCase) || name.Equals(entry.File.Path, StringComparison.OrdinalIgnoreCase))
                && Match(entry, type) is { } kind)
                return Get(entry, kind, type);
        return null;
    }

    (Entry, Kind)? Find(Type type, string path)
    {
        if (byPath.TryGetValue(path, out var same))
            foreach (var entry in same)
                if (Match(entry, type) is { } kind)
                    return (entry, kind);
        return null;
    }

    /// <summary>All assets of that type below a folder, in order of their names.</summary>
    internal IEnumerable<object> LoadAll(Type type, string folder = "")
    {
        var start = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        foreach (var entry in inOrder)
            if ((entry.File.Path.StartsWith(start, StringComparison.Ordinal) || entry.File.Path == folder)
                && Match(entry, type) is { } kind && Get(entry, kind, type) is { } found)
                yield return found;
    }

    internal IEnumerable<object> Loaded => inOrder.SelectMany(e => e.Read.Values).Where(a => a.IsAlive())!;

    /// <summary>The file that an asset was read from, if it is one of these.</summary>
    internal AssetFile? FileOf(Asset asset) =>
        byPath.GetValueOrDefault(asset.Path)?.Find(e => e.Read.ContainsValue(asset))?.File;

    /// <summary>Reads the records that must be there before anybody asks for them.</summary>
    internal void Preload()
    {
        foreach (var entry in inOrder)
            if (!registered.ContainsKey(entry.Ending) && entry.Kinds is [var kind] && kind.Type.IsDefined(typeof(PreloadAttribute), true))
                Read(entry, kind);
    }

    /// <summary>Reads every file, so that each mistake is reported.</summary>
    internal void ReadAll()
    {
        foreach (var entry in inOrder)
        {
            foreach (var kind in entry.Kinds)
                Read(entry, kind);
            if (entry.Kinds.Count == 0)
            {
                RecordClass(entry.Ending, out var problem);
                entry.File.Report(0, 0, problem);
            }
        }
    }

    /// <summary>Destroys all that was read.</summary>
    internal void End()
    {
        foreach (var read in Loaded.ToList())
            if (read is SceneFile scene)
                scene.End();
            else
                EngineObject.DestroyNow((Asset)read);
    }

    static Kind? Match(Entry entry, Type type)
    {
        foreach (var kind in entry.Kinds)
            if (type.IsAssignableFrom(kind.Type)
                || kind.Type == typeof(SceneFile) && (type == typeof(SceneObject) || type.IsInterface || typeof(Component).IsAssignableFrom(type)))
                return kind;
        return null;
    }

    static object? Get(Entry entry, Kind kind, Type type) => Read(entry, kind) switch
    {
        SceneFile scene when type == typeof(SceneObject) => scene.Prototype,
        SceneFile scene when type != typeof(SceneFile) => scene.Prototype?.Get(type),
        var asset => asset,
    };

    static object? Read(Entry entry, Kind kind)
    {
        if (entry.Read.TryGetValue(kind.Type, out var present) && (present is null || present.IsAlive()))
            return present;
        Interlude.Allow();
        void Keep(object? read)
        {
            // A member of a set keeps its own name, also where it stands for the whole file.
            if (read is Asset asset && !asset.Path.Contains('#'))
            {
                asset.Path = entry.File.Path;
                asset.Name = Path.GetFileName(entry.File.Path);
            }
            entry.Read[kind.Type] = read;
        }
        Keep(null);
        try
        {
            // A long row of files, each of which needs the next one, would end the program.
            System.Runtime.CompilerServices.RuntimeHelpers.EnsureSufficientExecutionStack();
            Keep(kind.Read(entry.File, Keep));
        }
        catch (Exception e)
        {
            Keep(null);
            Report(entry.File.FullName, e);
        }
        return entry.Read[kind.Type];
    }
}
