namespace Engine.Core;

/// <summary>Something read from a content file and shared by all who name its path.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>From the content root, without ending; empty for one made by code.</summary>
    public string Path { get; internal set; } = "";

    /// <summary>Frees what the asset holds outside managed memory.</summary>
    protected virtual void HandleDestroy() { }

    /// <summary>A private copy, which may be changed.</summary>
    internal virtual Asset Copy()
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

/// <summary>A plain text file, or a JSON file that names no class.</summary>
public sealed class TextAsset(string text) : Asset
{
    public string Text { get; } = text;
}
