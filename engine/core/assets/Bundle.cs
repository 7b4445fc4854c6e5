using System.IO.Compression;
using System.Security.Cryptography;

namespace Engine.Core;

/// <summary>Content that comes apart from the program: a folder, or one file packed as zip.</summary>
/// <remarks>"bundle.json" names each file with its SHA-256, and the bundles that it needs. A file that differs is refused.</remarks>
public sealed class Bundle
{
    internal const string ContentsFile = "bundle.json";

    sealed class Contents
    {
        public string name = "";
        public List<string> dependencies = [];
        public SortedDictionary<string, string> files = new(StringComparer.Ordinal);
    }

    static readonly List<Bundle> open = [];

    readonly Contents contents;

    Bundle(byte[] json, Func<string, byte[]> read)
    {
        contents = RecordJson.Read<Contents>(System.Text.Encoding.UTF8.GetString(json))!;
        foreach (var refused in contents.files.Keys.Where(f => !IsSafe(f)))
            Log.Error($"The bundle {Name} names a file outside itself, \"{refused}\"; it is left out.");
        Store = new AssetStore(contents.files.Where(f => IsSafe(f.Key)).Select(f => (f.Key, new Func<Stream>(() =>
        {
            var bytes = read(f.Key);
            return Convert.ToHexStringLower(SHA256.HashData(bytes)) == f.Value ? new MemoryStream(bytes)
                : throw new InvalidDataException($"it is not the file that the bundle {Name} was packed with");
        }))), () => AllDependencies().Select(b => b.Store).Append(Assets.BuiltIn));
        open.Add(this);
    }

    /// <summary>As the manifest lists it.</summary>
    public string Name => contents.name;

    internal AssetStore Store { get; }

    public static IReadOnlyList<Bundle> Loaded => open;

    /// <summary>Null, with an error in the log unless the file is missing, when it can't be opened.</summary>
    public static Bundle? Open(string path)
    {
        try
        {
            if (File.Exists(path))
                return Open(File.ReadAllBytes(path));
            var root = Path.GetFullPath(path);
            return File.Exists(Path.Combine(root, ContentsFile))
                ? new Bundle(File.ReadAllBytes(Path.Combine(root, ContentsFile)), file => File.ReadAllBytes(Path.Combine(root, file))) : null;
        }
        catch (Exception e)
        {
            Log.Error($"The bundle {path} can't be opened: {e.Message}");
            return null;
        }
    }

    internal static Bundle Open(byte[] packed)
    {
        var archive = new ZipArchive(new MemoryStream(packed));
        byte[] Read(string name)
        {
            // Pictures are read by worker threads; the archive serves one at a time.
            lock (archive)
            {
                using var stream = (archive.GetEntry(name) ?? throw new FileNotFoundException($"no {name} in the bundle")).Open();
                using var bytes = new MemoryStream();
                stream.CopyTo(bytes);
                return bytes.ToArray();
            }
        }
        return new Bundle(Read(ContentsFile), Read);
    }

    /// <summary>By file name in any case, or by its path in the bundle.</summary>
    public T? Load<T>(string name) where T : class => (T?)Store.LoadNamed(typeof(T), name);

    public T[] LoadAll<T>() where T : class => [.. Store.LoadAll(typeof(T)).Cast<T>()];

    /// <param name="withObjects">Destroys what was loaded from it; otherwise that stays usable.</param>
    public void Unload(bool withObjects)
    {
        if (open.Remove(this) && withObjects)
            Store.End();
    }

    public static void UnloadAll(bool withObjects)
    {
        foreach (var bundle in open.ToList())
            bundle.Unload(withObjects);
    }

    /// <summary>Those that are open, near ones first.</summary>
    IEnumerable<Bundle> AllDependencies()
    {
        var found = new List<Bundle> { this };
        for (var i = 0; i < found.Count; i++)
            foreach (var name in found[i].contents.dependencies)
                if (open.Find(b => b.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } bundle && !found.Contains(bundle))
                    found.Add(bundle);
        return found.Skip(1);
    }

    /// <summary>Writes the contents of a bundle's folder when the game's content is built. The dependencies that stand there are kept.</summary>
    /// <param name="name">The folder's own, unless given.</param>
    public static void Pack(string folder, string? name = null)
    {
        var list = Path.Combine(folder, ContentsFile);
        var contents = File.Exists(list) ? RecordJson.Read<Contents>(File.ReadAllText(list))! : new Contents();
        contents.name = name ?? Path.GetFileName(Path.GetFullPath(folder).TrimEnd(Path.DirectorySeparatorChar));
        contents.files.Clear();
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(folder, file).Replace('\\', '/') is var inside && inside != ContentsFile)
                contents.files[inside] = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file)));
        File.WriteAllText(list, RecordJson.Write(contents, indented: true) + "\n");
    }

    /// <summary>Stands for the whole of a bundle: its list of contents names all files by their hashes.</summary>
    internal static UInt128 HashOf(byte[] packed)
    {
        using var archive = new ZipArchive(new MemoryStream(packed));
        using var list = archive.GetEntry(ContentsFile)?.Open() ?? throw new InvalidDataException("this is no bundle");
        return HashOf(list);
    }

    internal static UInt128 HashOf(Stream contents) => System.Buffers.Binary.BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(contents));

    internal static string[] DependenciesOf(string folder) =>
        [.. RecordJson.Read<Contents>(File.ReadAllText(Path.Combine(folder, ContentsFile)))!.dependencies];

    internal static IEnumerable<string> FoldersBelow(string root) =>
        Directory.Exists(root) ? Directory.EnumerateFiles(root, ContentsFile, SearchOption.AllDirectories).Select(f => Path.GetDirectoryName(f)!) : [];

    /// <summary>Stays below the folder that it is joined to.</summary>
    internal static bool IsSafe(string path) =>
        path.Length > 0 && !path.Contains('\\') && !path.Contains(':') && !path.Contains('\0') && path.Split('/').All(p => p is not ("" or "." or ".."));
}
