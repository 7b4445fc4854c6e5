namespace Engine.Core;

/// <summary>Something read from a content file and shared by all who name its path.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>From the content root, without ending; empty for one made by code.</summary>
    public string Path { get; internal set; } = "";

    /// <summary>Frees what the asset holds outside managed memory.</summary>
    protected virtual void HandleDestroy() { }

    /// <summary>A private copy, which may be changed.</summary>
    internal Asset Copy()
    {
        var copy = (Asset)Activator.CreateInstance(GetType(), nonPublic: true)!;
        copy.Name = Name;
        DataFields.Copy(this, copy);
        return copy;
    }

    private protected sealed override void End()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        HandleDestroy();
    }
}

/// <summary>An authored record, written as "name.Class.json".</summary>
public abstract class DataAsset : Asset
{
}

/// <summary>A plain text file.</summary>
public sealed class TextAsset(string text) : Asset
{
    public string Text { get; } = text;
}

/// <summary>Built-in records of a marked class load before the first start hook.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PreloadAttribute : Attribute
{
}

public static class Assets
{
    /// <summary>Null, without a log line, when there is none: callers write their own. A prototype is loaded as SceneObject or component.</summary>
    public static T? Load<T>(string path) where T : class => throw new NotImplementedException();
    internal static object? Load(Type type, string path) => throw new NotImplementedException();
    public static T[] LoadAll<T>(string folder) where T : class => throw new NotImplementedException();
    public static T[] Loaded<T>() where T : class => throw new NotImplementedException();

    /// <summary>Teaches the content reader one kind of file. The host does it for each part of the engine.</summary>
    /// <param name="ending">With its dot, such as ".svg".</param>
    public static void Register<T>(string ending, Func<AssetFile, T> read) where T : Asset => throw new NotImplementedException();
}

/// <summary>One file of the content, wherever it lies. Safe to read from a worker thread.</summary>
public sealed class AssetFile(string path, Func<Stream> open)
{
    public string Path { get; } = path;
    public Stream Open() => open();
}
