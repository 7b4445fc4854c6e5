using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Files = System.IO.Path;

namespace Engine.Core;

/// <summary>The plan by which folders of the content go into bundles. A file keeps its path there, so authors need not know of bundles.</summary>
public sealed class BundlePlan : DataAsset
{
    /// <summary>Folder below the content, with a folder of packed bundles for each platform.</summary>
    public const string OutputFolder = "AssetBundles";
    const string PlanFile = $"bundles.{nameof(BundlePlan)}.json";

    public sealed class Entry
    {
        public string name = "";
        public string[] folders = [];
        /// <summary>The bundles whose files its own may name.</summary>
        public string[] dependencies = [];
    }

    public Entry[] bundles = [];

    public static string FolderIn(string contentFolder) => Files.Combine(contentFolder, OutputFolder);

    /// <summary>Reads the plan of a content folder; null when it has none. Needs no running program.</summary>
    public static BundlePlan? Of(string contentFolder) =>
        Files.Combine(contentFolder, PlanFile) is var file && File.Exists(file) ? RecordJson.Read<BundlePlan>(File.ReadAllText(file)) : null;

    /// <summary>The name of the bundle that holds an asset; null for one that is built in.</summary>
    public string? BundleOf(string path) =>
        Array.Find(bundles, bundle => bundle.folders.Any(folder => path.StartsWith(folder + "/", StringComparison.Ordinal)))?.name;

    /// <summary>Brings the packed bundles and their manifest up to date. Only those are written that differ.</summary>
    /// <returns>How many were written.</returns>
    public int Pack(string contentFolder, string target, string manifestName)
    {
        var written = 0;
        var manifest = new BundleManifest
        {
            bundles = Array.ConvertAll(bundles, bundle => new BundleManifest.Entry
            {
                name = bundle.name,
                hash = PackOne(bundle.name, bundle.dependencies, FilesOf(bundle, contentFolder)).ToString("x32"),
                dependencies = bundle.dependencies,
            }),
        };
        PackOne(manifestName, [], new() { [BundleManifest.FileName] = Encoding.UTF8.GetBytes(RecordJson.Write(manifest)) });
        return written;

        UInt128 PackOne(string name, string[] dependencies, Dictionary<string, byte[]> files)
        {
            if (!Bundle.IsSafe(name)) throw new InvalidDataException($"\"{name}\" is no name of a bundle");
            var contents = new Bundle.Contents { name = name, dependencies = [.. dependencies] };
            foreach (var (path, bytes) in files) contents.files[path] = Convert.ToHexStringLower(SHA256.HashData(bytes));
            var hash = Bundle.HashOf(files[Bundle.ContentsFile] = Encoding.UTF8.GetBytes(RecordJson.Write(contents)));
            var file = Files.Combine(target, name);
            if (IsCurrent(file, hash)) return hash;
            Write(file, files);
            written++;
            return hash;
        }
    }

    static Dictionary<string, byte[]> FilesOf(Entry bundle, string contentFolder) => bundle.folders
        .Select(folder => Files.Combine(contentFolder, folder)).Where(Directory.Exists)
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .Where(file => !file.EndsWith(".md", StringComparison.Ordinal) && !Files.GetFileName(file).StartsWith('.'))
        .ToDictionary(file => Files.GetRelativePath(contentFolder, file).Replace('\\', '/'), File.ReadAllBytes);

    static bool IsCurrent(string file, UInt128 hash)
    {
        if (!File.Exists(file)) return false;
        try
        {
            Bundle.Verify(File.ReadAllBytes(file), hash);
            return true;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    static void Write(string file, Dictionary<string, byte[]> files)
    {
        Directory.CreateDirectory(Files.GetDirectoryName(file)!);
        // Another program may read it, or pack it, at this moment.
        var draft = $"{file}-{Environment.ProcessId}";
        using (var archive = new ZipArchive(File.Create(draft), ZipArchiveMode.Create))
            foreach (var (name, bytes) in files.OrderBy(f => f.Key, StringComparer.Ordinal))
            {
                using var entry = archive.CreateEntry(name, CompressionLevel.Fastest).Open();
                entry.Write(bytes);
            }
        File.Move(draft, file, overwrite: true);
    }
}
