using System.IO.Compression;
using System.Security.Cryptography;

namespace Engine.Core;

/// <summary>Content that comes apart from the program: a folder, or one file packed as zip.</summary>
/// <remarks>"bundle.json" names each file with its SHA-256, and the bundles that it needs. A file that differs is refused.</remarks>
public sealed class Bundle
{
    internal const string ContentsFile = "bundle.json";
    /// <summary>Bytes of a bundle, packed or not. The whole game has an eighth of that.</summary>
    internal const int Largest = 256 << 20;

    internal sealed class Contents
    {
        public string name = "";
        public List<string> dependencies = [];
        public SortedDictionary<string, string> files = new(StringComparer.Ordinal);
    }

    static readonly List<Bundle> open = [];
    /// <summary>The assets of each bundle, by its hash: an asset exists once, however often its bundle is opened again.</summary>
    static readonly Dictionary<UInt128, AssetStore> stores = [];

    readonly Contents contents;

    Bundle(byte[] json, Func<string, byte[]> read)
    {
        contents = RecordJson.Read<Contents>(System.Text.Encoding.UTF8.GetString(json))!;
        foreach (var refused in contents.files.Keys.Where(f => !IsSafe(f)))
            Log.Error($"The bundle {Name} names a file outside itself, \"{refused}\"; it is left out.");
        Hash = HashOf(json);
        Store = stores[Hash] = stores.GetValueOrDefault(Hash) ?? new AssetStore(contents.files.Where(f => IsSafe(f.Key)).Select(f => (f.Key, new Func<Stream>(() =>
        {
            var bytes = read(f.Key);
            return Convert.ToHexStringLower(SHA256.HashData(bytes)) == f.Value ? new MemoryStream(bytes)
                : throw new InvalidDataException($"it is not the file that the bundle {Name} was packed with");
        }))), () => AllDependencies().Select(b => b.Store).Append(Assets.BuiltIn));
        open.Add(this);
    }

    /// <summary>As the manifest lists it.</summary>
    public string Name => contents.name;

    /// <summary>Changes with anything in the bundle.</summary>
    public UInt128 Hash { get; }

    internal AssetStore Store { get; }

    public static IReadOnlyList<Bundle> Loaded => open;

    /// <summary>Null when the bundle can't be opened, with an error in the log unless the file is missing.</summary>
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

    /// <summary>Opens a packed bundle that is whole and has that hash. Null, with a warning in the log, for any other file.</summary>
    public static Bundle? Open(string file, UInt128 hash)
    {
        try
        {
            var packed = File.ReadAllBytes(file);
            Verify(packed, hash);
            Interlude.Allow();
            return Open(packed);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The bundle {file} can't be opened: {e.Message}");
            return null;
        }
    }

    internal static Bundle Open(byte[] packed)
    {
        var archive = new ZipArchive(new MemoryStream(packed));
        return new Bundle(Read(archive, ContentsFile), name => Read(archive, name));
    }

    static byte[] Read(ZipArchive archive, string name)
    {
        // Pictures are read by worker threads; the archive serves one at a time.
        lock (archive)
        {
            var entry = archive.GetEntry(name) ?? throw new InvalidDataException($"no {name} in the bundle");
            using var stream = entry.Open();
            return ReadAtMost(stream, entry.Length);
        }
    }

    /// <summary>A few bytes can unpack to more than any memory holds, whatever they say of their length.</summary>
    static byte[] ReadAtMost(Stream stream, long length)
    {
        const int usual = 1 << 20;
        var bytes = new byte[Math.Min(length, usual)];
        var read = 0;
        while (true)
        {
            read += stream.ReadAtLeast(bytes.AsSpan(read), bytes.Length - read, throwOnEndOfStream: false);
            if (read < bytes.Length) break;
            if (read == length)
            {
                if (stream.ReadByte() >= 0) throw new InvalidDataException("it is longer than it says");
                break;
            }
            Array.Resize(ref bytes, (int)Math.Min(length, 2L * read));
        }
        Array.Resize(ref bytes, read);
        return bytes;
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> unless the list of contents has the hash, and every file the one in that list.</summary>
    /// <param name="hash">A number below 2^32 is a version, which says nothing of the contents.</param>
    internal static void Verify(byte[] packed, UInt128 hash)
    {
        using var archive = new ZipArchive(new MemoryStream(packed));
        if (archive.Entries.Sum(entry => (decimal)entry.Length) > Largest) throw new InvalidDataException("it is far too large");
        var list = Read(archive, ContentsFile);
        if (hash > uint.MaxValue && HashOf(list) != hash) throw new InvalidDataException("it is not the bundle that the manifest lists");
        foreach (var (name, expected) in ReadContents(list).files)
            if (!IsSafe(name)) throw new InvalidDataException($"it names a file outside itself, \"{name}\"");
            else if (Convert.ToHexStringLower(SHA256.HashData(Read(archive, name))) != expected)
                throw new InvalidDataException($"{name} is not the file that it was packed with");
    }

    static Contents ReadContents(byte[] list)
    {
        try
        {
            return RecordJson.Read<Contents>(System.Text.Encoding.UTF8.GetString(list)) ?? throw new InvalidDataException("its list of contents is empty");
        }
        catch (System.Text.Json.JsonException e)
        {
            throw new InvalidDataException("its list of contents can't be read", e);
        }
    }

    /// <summary>Loads an asset by its file name in any case, or by its path in the bundle.</summary>
    public T? Load<T>(string name) where T : class => (T?)Store.LoadNamed(typeof(T), name);

    public T[] LoadAll<T>() where T : class => [.. Store.LoadAll(typeof(T)).Cast<T>()];

    /// <param name="withObjects">Destroys what was loaded from it; otherwise that stays usable.</param>
    public void Unload(bool withObjects)
    {
        if (open.Remove(this) && withObjects && !open.Exists(twin => twin.Store == Store))
            Store.End();
    }

    public static void UnloadAll(bool withObjects)
    {
        foreach (var bundle in open.ToList())
            bundle.Unload(withObjects);
        if (!withObjects) return;
        foreach (var store in stores.Values) store.End();
        stores.Clear();
    }

    /// <summary>The open bundles that this one needs, near ones first.</summary>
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

    /// <summary>The hash of a whole bundle: its list of contents names all files by their own hashes.</summary>
    internal static UInt128 HashOf(byte[] contents) => System.Buffers.Binary.BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(contents));

    internal static string[] DependenciesOf(string folder) =>
        [.. RecordJson.Read<Contents>(File.ReadAllText(Path.Combine(folder, ContentsFile)))!.dependencies];

    internal static IEnumerable<string> FoldersBelow(string root) =>
        Directory.Exists(root) ? Directory.EnumerateFiles(root, ContentsFile, SearchOption.AllDirectories).Select(f => Path.GetDirectoryName(f)!) : [];

    /// <summary>Whether a path stays below the folder that it is joined to.</summary>
    public static bool IsSafe(string path) =>
        path.Length > 0 && !path.Contains('\\') && !path.Contains(':') && !path.Contains('\0') && path.Split('/').All(p => p is not ("" or "." or ".."));
}
