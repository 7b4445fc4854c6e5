using Files = System.IO.Path;

namespace Engine.Core;

/// <summary>All bundles of one release, as the asset "assetbundlemanifest" of a bundle of its own.</summary>
public sealed class BundleManifest : DataAsset
{
    public const string AssetName = "assetbundlemanifest";
    internal const string FileName = $"{AssetName}.{nameof(BundleManifest)}.json";

    internal sealed class Entry
    {
        public string name = "", hash = "";
        public string[] dependencies = [];
    }

    [Data] internal Entry[] bundles = [];

    public IReadOnlyList<string> Names => Array.ConvertAll(bundles, b => b.name);

    /// <summary>0 for a bundle that is not listed.</summary>
    public UInt128 Hash(string name) => Find(name) is { } bundle ? UInt128.Parse(bundle.hash, System.Globalization.NumberStyles.HexNumber) : 0;

    public IReadOnlyList<string> DirectDependencies(string name) => Find(name)?.dependencies ?? [];

    /// <summary>With those of its dependencies, each once, near ones first.</summary>
    public IReadOnlyList<string> AllDependencies(string name)
    {
        var found = new List<string> { name };
        for (var i = 0; i < found.Count; i++)
            found.AddRange(DirectDependencies(found[i]).Where(d => !found.Contains(d, StringComparer.OrdinalIgnoreCase)).ToList());
        return found[1..];
    }

    Entry? Find(string name) => Array.Find(bundles, b => b.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Packs every bundle below a folder, each named by its path there, and writes their manifest as one more.</summary>
    /// <param name="name">Of the manifest's own bundle.</param>
    public static void Pack(string root, string name)
    {
        var target = Files.Combine(root, name);
        var manifest = new BundleManifest
        {
            bundles = [.. Bundle.FoldersBelow(root).Where(f => f != target).Order(StringComparer.Ordinal).Select(folder =>
            {
                var bundle = Files.GetRelativePath(root, folder).Replace('\\', '/');
                Bundle.Pack(folder, bundle);
                var contents = File.ReadAllBytes(Files.Combine(folder, Bundle.ContentsFile));
                return new Entry { name = bundle, hash = Bundle.HashOf(contents).ToString("x32"), dependencies = Bundle.DependenciesOf(folder) };
            })],
        };
        Directory.CreateDirectory(target);
        File.WriteAllText(Files.Combine(target, FileName), RecordJson.Write(manifest, indented: true) + "\n");
        Bundle.Pack(target, name);
    }
}
