namespace Engine.Core;

/// <summary>A file of the content, be it in a folder or in a bundle. Safe to read from a worker thread.</summary>
public sealed class AssetFile(string path, Func<Stream> open)
{
    AssetStore? store;

    internal AssetFile(string path, string fullName, AssetStore store, Func<Stream> open) : this(path, open)
    {
        this.store = store;
        FullName = fullName;
    }

    /// <summary>From the content root, without ending.</summary>
    public string Path { get; } = path;

    /// <summary>With its ending, as messages name it.</summary>
    public string FullName { get; } = path;

    public Stream Open() => open();

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }

    /// <summary>Loads an asset that this file names: the one beside the file itself, else the one in the built-in content.</summary>
    public T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    internal object? Load(Type type, string path) => store is null ? Assets.Load(type, path) : store.Load(type, path);
    internal IEnumerable<object> LoadFolder(Type type, string folder) => store?.LoadFolder(type, folder) ?? [];
    internal AssetFile? Find(Type type, string path) => store?.FileAt(type, path);
    internal bool Has(Type type, string path) => store is null ? Assets.Load(type, path) is not null : store.Has(type, path);
    internal string Suggest(Type type, string path) => store?.Suggest(type, path) ?? "";

    /// <summary>Reports a picture that does not exist.</summary>
    internal void CheckPicture(string path, int line = 0, int column = 0)
    {
        if (!Has(typeof(Asset), path)) Report(line, column, $"no picture \"{path}\"{Suggest(typeof(Asset), path)}");
    }

    /// <summary>Logs a mistake in this file, or hands it to the content check.</summary>
    public void Report(int line, int column, string text) => ContentProblem.Report(FullName, line, column, text);
}
