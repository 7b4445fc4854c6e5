using System.Reflection;

namespace Engine.Core;

/// <summary>Built-in records of a marked class load before the first start hook.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PreloadAttribute : Attribute
{
}

/// <summary>The content that came with the program.</summary>
public static class Assets
{
    internal static string Root { get; private set; } = "";

    internal static AssetStore BuiltIn { get; private set; } = new([]);

    /// <param name="with">Assemblies whose classes content may name, beside the engine's own.</param>
    internal static void Open(string folder, IEnumerable<Assembly> with)
    {
        ClassNames.Use(with);
        Root = Path.GetFullPath(folder);
        BuiltIn = AssetStore.OfFolder(folder);
    }

    /// <summary>Comes once every part of the engine has registered its files.</summary>
    internal static void Preload() => BuiltIn.Preload();

    /// <summary>Ends all built-in assets and, for a preview, finds the files anew.</summary>
    internal static void Reload()
    {
        var former = BuiltIn;
        BuiltIn = Root.Length > 0 ? AssetStore.OfFolder(Root) : new([]);
        former.End();
        Terms.Forget();
    }

    internal static void Close()
    {
        Root = "";
        Bundle.UnloadAll(withObjects: true);
        Reload();
        Terms.Reset();
    }

    /// <summary>A scene that lies anywhere, but takes what it names from the content.</summary>
    internal static SceneFile? ReadScene(string file) =>
        (SceneFile?)new AssetStore([(file.Replace('\\', '/'), () => File.OpenRead(file))], () => [BuiltIn]).LoadAll(typeof(SceneFile)).FirstOrDefault();

    internal static IEnumerable<AssetStore> Stores => Bundle.Loaded.Select(b => b.Store).Prepend(BuiltIn);

    /// <summary>Null, without a log line, when there is none: callers write their own. A prototype is loaded as SceneObject or component.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    internal static object? Load(Type type, string path) => BuiltIn.Load(type, path);

    /// <summary>All assets of a type in a folder and below it, in order of their paths.</summary>
    public static T[] LoadAll<T>(string folder) where T : class => [.. BuiltIn.LoadAll(typeof(T), folder).Cast<T>()];

    /// <summary>All assets of a type that are in memory, those of bundles too.</summary>
    public static T[] Loaded<T>() where T : class =>
        [.. Bundle.Loaded.Select(b => b.Store).Prepend(BuiltIn).SelectMany(s => s.Loaded).OfType<T>()];

    /// <summary>Teaches the content reader one kind of file. Several kinds may share an ending: the wanted type decides.</summary>
    /// <param name="ending">With its dot, such as ".svg".</param>
    public static void Register<T>(string ending, Func<AssetFile, T> read) where T : Asset => AssetStore.Register(ending, typeof(T), read);
}
